/*
 * Finds a picture in memory, on the device or on the network, and hands it to the caller's
 * callback as texture, sprite or both. GetImage and GetMiniMapImg pack their arguments into a
 * Request and run Get, which goes through these places in turn. Reading and decoding run on a
 * worker task while the routine waits from frame to frame; the caches are touched in the routine,
 * not in the task. Pictures without a file are cached as textures under their address, those with
 * a file as sprites under the file's path.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Fetches the pictures that the game doesn't ship. Each request gives one answer.</summary>
public sealed class ImageDownloader : MonoSingleton<ImageDownloader>
{
    /// <summary>On a failure without pictures and with an empty address.</summary>
    public delegate void CallbackFunc(object? pCaller, Texture? pTex, Sprite? pSpr, string pUrl, int pParam);

    /// <summary>
    /// The largest picture is 8 &lt;&lt; 20 = 8,388,608 bytes; a bigger reply makes the download
    /// fail.
    /// </summary>
    const int cMaxCacheCount = 100, cMaxSpriteCacheCount = 20, cLargest = 8 << 20;
    const float cMaxRandomDelaySec = 0.5f;

    static readonly System.Net.Http.HttpClient sHttp = new() { Timeout = TimeSpan.FromSeconds(20), MaxResponseContentBufferSize = cLargest };

    /// <summary>
    /// Keeps the order of adding, which Add relies on to find the oldest entry at index 0.
    /// </summary>
    readonly OrderedDictionary<string, Texture> mTextures = [];
    readonly OrderedDictionary<string, Sprite> mSprites = [];
    /// <summary>
    /// Has no limit and drops nothing, unlike the two caches above.
    /// </summary>
    readonly Dictionary<string, Texture> mFixed = [];

    Texture? mDefaultMine, mDefaultOther;

    public override void Create() => (mDefaultMine, mDefaultOther) = (Default("Prefab/DefaultMyImage"), Default("Prefab/DefaultOtherImage"));

    /// <summary>
    /// Null when the template is missing or has no Picture.
    /// </summary>
    static Texture? Default(string pTemplate) => Layouts.Template(pTemplate) is { } node && node.Get<Picture>() is { } picture ? picture.Texture : null;

    public Texture? GetDefaultMyImage() => mDefaultMine;
    public Texture? GetDefaultOtherImage() => mDefaultOther;

    /// <summary>The content server's address of a picture.</summary>
    public static string GetFullPath(string pFileName) => (GameNetworkManager.sMain is { } network ? network.aCDNUrl : "") + pFileName;

    /// <param name="pFromFile">The picture is kept on the device; else in memory.</param>
    /// <param name="pFixed">It stays in memory for the whole run.</param>
    public void GetImage(object? pCaller, string? pFileName, bool pFromFile, bool pNeedSprite, CallbackFunc? pCallback, int pParam = 0, bool pFixed = false, bool pUseSpriteCache = false)
    {
        // An empty name starts nothing, and the callback isn't called either.
        if (!string.IsNullOrEmpty(pFileName)) Run(Get(new(pCaller, pFileName, pFromFile, pNeedSprite, 0, pCallback, pParam, pFixed, pUseSpriteCache, false)));
    }

    /// <param name="pRandomDelay">Spreads the requests of a long list.</param>
    public void GetMiniMapImg(object? pCaller, string? pFileName, int pVersion, CallbackFunc? pCallback, int pParam = 0, bool pFixed = false, bool pUseSpriteCache = false, bool pRandomDelay = false)
    {
        // Unlike GetImage this always keeps the picture as a file, makes a sprite and can ask for
        // a version.
        if (!string.IsNullOrEmpty(pFileName)) Run(Get(new(pCaller, pFileName, true, true, pVersion, pCallback, pParam, pFixed, pUseSpriteCache, pRandomDelay)));
    }

    /// <summary>
    /// Number of routines in Get that wait for their task right now.
    /// </summary>
    int mLoading;
    /// <summary>Pictures are on their way.</summary>
    public bool aIsLoading => mLoading > 0;

    public void AddFixedCache(string pUrl, Texture pTex) => mFixed.TryAdd(pUrl, pTex);
    public void AddCache(string pUrl, Texture pTex) => Add(mTextures, cMaxCacheCount, pUrl, pTex);
    public void AddSpriteCache(string pImageName, Sprite pSpr) => Add(mSprites, cMaxSpriteCacheCount, pImageName, pSpr);
    public void ClearSpriteCache() => mSprites.Clear();

    /// <summary>The oldest goes, however lately it was used.</summary>
    static void Add<T>(OrderedDictionary<string, T> pCache, int pMost, string pName, T pValue)
    {
        // A name that is already there keeps its first value. With 100 textures in the cache, the
        // next new one pushes out the one that was added first.
        if (pCache.ContainsKey(pName)) return;
        if (pCache.Count >= pMost) pCache.RemoveAt(0);
        pCache.Add(pName, pValue);
    }

    readonly record struct Request(object? Caller, string Url, bool FromFile, bool NeedSprite, int Version, CallbackFunc? Callback, int Param, bool Fixed, bool UseSpriteCache, bool RandomDelay)
    {
        /// <summary>
        /// The address is left out only if both pictures are null; a sprite from the cache comes
        /// without a texture and still counts as success.
        /// </summary>
        public void Answer(Texture? pTexture, Sprite? pSprite) => Callback?.Invoke(Caller, pTexture, pSprite, pTexture == null && pSprite == null ? "" : Url, Param);
    }

    /// <summary>Where the picture of an address is kept; none when its last piece names no file.</summary>
    internal static string? LocalFile(string pUrl)
    {
        // Without a slash LastIndexOf gives -1, so the whole text is the piece. "maps/hole 1.png"
        // becomes "hole1.png"; addresses with the same last piece share one file.
        var piece = pUrl[(pUrl.LastIndexOf('/') + 1)..];
        var name = string.Concat(piece.Where(c => char.IsAsciiLetterOrDigit(c) || c is '.' or '-' or '_'));
        // A name that starts with a dot is refused, which also rules out ".." as a way out of the
        // folder.
        return name == "" || name[0] == '.' ? null : Path.Combine(Host.DataFolder, "pictures", name);
    }

    /// <summary>Pictures come over a safe connection, except from this machine.</summary>
    internal static Uri? Address(string pUrl) =>
        !Uri.TryCreate(pUrl, UriKind.Absolute, out var url) || url.Scheme is not ("http" or "https") ? null
        : url.Scheme == "http" && !url.IsLoopback ? new UriBuilder(url) { Scheme = "https", Port = url.IsDefaultPort ? -1 : url.Port }.Uri : url;

    IEnumerator Get(Request pRequest)
    {
        // Only requests without a file look here. The sprite is made anew for each answer.
        if (!pRequest.FromFile && (mFixed.TryGetValue(pRequest.Url, out var known) || mTextures.TryGetValue(pRequest.Url, out known)))
        {
            pRequest.Answer(known, pRequest.NeedSprite ? ToSprite(known) : null);
            yield break;
        }
        // Waits up to half a second, after the look into memory, so pictures found there come
        // without delay.
        if (pRequest.RandomDelay) yield return Wait.Seconds(Random.Shared.NextSingle() * cMaxRandomDelaySec);

        var file = pRequest.FromFile ? LocalFile(pRequest.Url) : null;
        if (pRequest.FromFile && file == null)
        {
            Fail(pRequest, "names no file");
            yield break;
        }
        if (file != null && pRequest.UseSpriteCache && mSprites.GetValueOrDefault(file) is { } sprite)
        {
            Note("ImageDownloader: skipped by cache");
            pRequest.Answer(null, sprite);
            yield break;
        }
        // Version 0 takes whatever file is there. With 3 noted for the file, a request for 3 reads
        // it from the device and one for 4 downloads it again.
        var isNew = file == null || !File.Exists(file) || pRequest.Version != 0 && Preferences.GetInt(file) != pRequest.Version;
        // The address matters only for a download; a picture already on the device is read without
        // one.
        if (isNew && Address(pRequest.Url) is not { })
        {
            Fail(pRequest, "is no address");
            yield break;
        }
        Note(isNew ? "ImageDownloader:" : "ImageDownloader: skipped");
        var loading = Underway.Count(Task.Run(async () => Png.Read(await (isNew ? Load(pRequest.Url, file) : File.ReadAllBytesAsync(file!)))));
        mLoading++;
        while (!loading.IsCompleted) yield return null;
        // Counted down before the result is looked at, so that a failure doesn't leave aIsLoading
        // true.
        mLoading--;
        if (loading.Exception?.InnerException is { } error)
        {
            // A file that doesn't read would stay for ever.
            if (file != null && error is InvalidDataException or EndOfStreamException) File.Delete(file);
            Fail(pRequest, error.Message);
            yield break;
        }
        if (isNew) Note("Downloaded successfully:");
        var texture = loading.Result;
        // A picture with a file isn't cached as a texture. Its version is noted only now that it
        // has been decoded, so after a failed download the next request tries again.
        if (file == null)
        {
            if (pRequest.Fixed) AddFixedCache(pRequest.Url, texture);
            else AddCache(pRequest.Url, texture);
        }
        else if (isNew && pRequest.Version != 0) Preferences.Set(file, pRequest.Version);
        var made = pRequest.NeedSprite ? ToSprite(texture) : null;
        // Kept even if this request didn't ask for the sprite cache; a later one that does will
        // find it.
        if (file != null && made != null) AddSpriteCache(file, made);
        pRequest.Answer(texture, made);

        void Note(string pWhat) => Logger.Log($"!!! {pWhat} url = {pRequest.Url}, file = {file}");
    }

    static async Task<byte[]> Load(string pUrl, string? pFile)
    {
        // Get has already checked that Address gives a result for this text.
        var picture = await sHttp.GetByteArrayAsync(Address(pUrl)).ConfigureAwait(false);
        if (pFile == null) return picture;
        Directory.CreateDirectory(Path.GetDirectoryName(pFile)!);
        // Two requests of one picture may meet here; each writes a file of its own and then puts it in place.
        var part = $"{pFile}.{Guid.NewGuid():N}";
        await File.WriteAllBytesAsync(part, picture).ConfigureAwait(false);
        OwnFolder.Replace(part, pFile);
        // The bytes go straight on to be decoded, without reading the new file back.
        return picture;
    }

    static void Fail(Request pRequest, string pReason)
    {
        Logger.LogWarning($"!!! getImageCR Error : url = {pRequest.Url}: {pReason}");
        pRequest.Answer(null, null);
    }

    /// <summary>
    /// The sprite covers the whole texture and shares it instead of copying it.
    /// </summary>
    static Sprite ToSprite(Texture pTexture) => new() { Texture = pTexture, Size = new(pTexture.Width, pTexture.Height) };
}
