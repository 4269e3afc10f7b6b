/*
 * Finds clips by name, keeps them in a cache and plays them on the speakers assigned from outside.
 * A request by name goes through LoadSound to Cached, which asks the asset folders or the content
 * packs only when the cache has no live clip. PlayFx and PlayVox then play the clip once, while
 * the exclusive calls occupy the same effect speaker with a clip of their own. OnCreate restores
 * both volumes, which are stored in the preferences as whole percents.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>
/// Each category but AMBIENT has an asset folder in LoadSound; ambient clips come through
/// aPackSound instead.
/// </summary>
public enum SOUND_CATEGORY { COMMON, FE, BE, MALE, FEMALE, AMBIENT, BGM }

/// <summary>Plays all sounds of the game and keeps their volumes.</summary>
public sealed partial class SoundManager : KeptSingleton<SoundManager>
{
    public const string cMasterVolumePrefKey = "MasterVolume", cMusicVolumePrefKey = "MusicVolume";
    public const string cSoundCommonAssetKey = "sound/common/", cSoundFEAssetKey = "sound/fe/", cSoundBEAssetKey = "sound/be/",
        cSoundFemaleAssetKey = "sound/female/", cSoundMaleAssetKey = "sound/male/", cSoundBGMAssetKety = "sound/bgm/";

    const string cNotFound = "Not Found AudioClip!";

    /// <summary>
    /// Shots that LoadPreStageSounds fetches ahead, all from the BE folder.
    /// </summary>
    static readonly string[] sStageSounds =
    [
        "BE_shot_driver", "BE_shot_wood", "BE_shot_fly", "BE_shot_iron_long", "BE_shot_iron_short",
        "BE_shot_iron_lough_01", "BE_shot_iron_lough_02", "BE_shot_iron_lough_03", "BE_shot_bunker_01", "BE_shot_bunker_02", "BE_shot_bunker_03",
        "BE_shot_wedge_01", "BE_shot_wedge_02", "BE_shot_putting_01", "BE_shot_putting_02", "BE_shot_putting_03",
    ];

    public Speaker vBgmAudio = null!, vFxAudio = null!, vUiAudio = null!, vFEFxBgmAudio = null!, vFEMainBgmAudio = null!, vFESecondBgmAudio = null!;
    public float vDefaultMasterVolume = 0.8f, vDefaultMusicVolume = 0.8f, vBGMVolume = 0.5f, vFxOverlapDelay = 0.1f;

    /// <summary>
    /// Without this hook, ambient sounds are found only if they are already cached.
    /// </summary>
    internal static Func<string, Sound?>? aPackSound { get; set; }
    internal static Func<bool>? aFemaleVoice { get; set; }

    /// <summary>
    /// The key is the bare name without its category, so clip names must differ across folders: the
    /// first one loaded answers for all categories.
    /// </summary>
    readonly Dictionary<string, Sound> mAudioClipDictionary = [];
    readonly Dictionary<Sound, float> mFxPlayLogDictionary = [];
    readonly HashSet<string> mReported = [];
    /// <summary>
    /// Static, so a new manager doesn't bring the login sound back; only Loop.Resetting does.
    /// </summary>
    static bool mLoginOnlyOne;

    static SoundManager() => Loop.Resetting += () => mLoginOnlyOne = false;

    public float aMasterVolume { get; private set; }
    public float aMusicVolume { get; private set; }
    public event Action<float>? aOnUpdateMusicVolumeDelegate;

    protected override void OnCreate()
    {
        // Preferences hold 80 for a volume of 0.8. The setter writes the value back, so a default
        // is stored on the first start.
        SetMasterVolume(Preferences.GetInt(cMasterVolumePrefKey, Percent(vDefaultMasterVolume)) * 0.01f);
        SetMusicVolume(Preferences.GetInt(cMusicVolumePrefKey, Percent(vDefaultMusicVolume)) * 0.01f);
    }

    /// <summary>
    /// Going through decimal drops the float's binary noise, so 0.29f gives 29, where cutting a raw
    /// product could give 28. Halves go to the even number: 0.125 becomes 12.
    /// </summary>
    static int Percent(float pVolume) => (int)Math.Round((decimal)pVolume * 100, MidpointRounding.ToEven);

    public void SetMasterVolume(float pVolume)
    {
        aMasterVolume = pVolume;
        Preferences.Set(cMasterVolumePrefKey, Percent(pVolume));
        Speaker.MasterVolume = pVolume;
    }

    /// <summary>
    /// Nothing is made louder here: listeners apply the value. OnCreate already calls this, so
    /// whoever subscribes later must read aMusicVolume first.
    /// </summary>
    public void SetMusicVolume(float pVolume)
    {
        aMusicVolume = pVolume;
        Preferences.Set(cMusicVolumePrefKey, Percent(pVolume));
        aOnUpdateMusicVolumeDelegate?.Invoke(pVolume);
    }

    public Sound? LoadSound(string pName, SOUND_CATEGORY pCategory)
    {
        var folder = pCategory switch
        {
            SOUND_CATEGORY.COMMON => cSoundCommonAssetKey,
            SOUND_CATEGORY.FE => cSoundFEAssetKey,
            SOUND_CATEGORY.BE => cSoundBEAssetKey,
            SOUND_CATEGORY.MALE => cSoundMaleAssetKey,
            SOUND_CATEGORY.FEMALE => cSoundFemaleAssetKey,
            SOUND_CATEGORY.BGM => cSoundBGMAssetKety,
            _ => null,
        };
        // A null loader means that only the cache is asked.
        return Cached(pName, folder == null ? null : () => Assets.Load<Sound>(folder + pName));
    }

    /// <summary>An ambient sound, which comes with the content packs.</summary>
    public Sound? LoadSound(string pName) => Cached(pName, aPackSound == null ? null : () => aPackSound(pName));

    Sound? Cached(string pName, Func<Sound?>? pLoad)
    {
        // A clip of an unloaded pack counts as gone.
        if (mAudioClipDictionary.TryGetValue(pName, out var known) && known) return known;
        // A failed load isn't remembered, so the next request tries again.
        if (pLoad?.Invoke() is not { } clip) return null;
        return mAudioClipDictionary[pName] = clip;
    }

    /// <summary>
    /// Warns once per name, however often the clip is asked for.
    /// </summary>
    Sound? LoadOrWarn(string pName, SOUND_CATEGORY pCategory)
    {
        var clip = LoadSound(pName, pCategory);
        if (!clip && mReported.Add(pName)) Log.Warning($"{cNotFound} {pName}");
        return clip;
    }

    /// <summary>
    /// The clips are thrown away here; what counts is that they are in the cache before the first
    /// shot.
    /// </summary>
    public void LoadPreStageSounds()
    {
        foreach (var name in sStageSounds) LoadSound(name, SOUND_CATEGORY.BE);
    }

    public void PlayFx(string pName, SOUND_CATEGORY pCategory)
    {
        if (LoadOrWarn(pName, pCategory) is { } clip) PlayFx(clip);
    }

    /// <summary>
    /// Doesn't consult the play log. A caller that wants to thin out repeats asks _UpdateFxPlayLog
    /// first.
    /// </summary>
    public void PlayFx(Sound pClip) => vFxAudio.PlayOnce(pClip);

    public void StopFx()
    {
        if (vFxAudio.Playing) vFxAudio.Stop();
    }

    public void PlayExclusiveFx(string pName, SOUND_CATEGORY pCategory, bool pIsLoop) => PlayExclusiveFx(LoadSound(pName, pCategory), pIsLoop);

    /// <summary>Replaces what the effect speaker was playing.</summary>
    public void PlayExclusiveFx(Sound? pClip, bool pIsLoop)
    {
        // With no live clip the speaker is left alone, and what it was playing goes on.
        if (!pClip) return;
        vFxAudio.Clip = pClip;
        vFxAudio.Loop = pIsLoop;
        vFxAudio.Play();
    }

    /// <summary>
    /// Also clears loop and clip, which StopFx leaves as they are.
    /// </summary>
    public void StopExclusiveFx()
    {
        vFxAudio.Loop = false;
        vFxAudio.Stop();
        vFxAudio.Clip = null;
    }

    public bool IsPlayExclusiveFx() => vFxAudio.Playing;

    public void PlayUi(Sound? pClip)
    {
        if (pClip) vUiAudio.PlayOnce(pClip);
    }

    public void PlayOnlyOne_Login()
    {
        if (mLoginOnlyOne) return;
        // Set before playing, so a missing clip uses up the one time too.
        mLoginOnlyOne = true;
        PlayFx("FE_efx_lobby", SOUND_CATEGORY.FE);
    }

    /// <summary>A line of the caddie's voice, in one of several recordings; gives its name.</summary>
    public string PlayVox(int pNumber, int pMaleCount, string pSuffix, int pFemaleCount, float pDelay)
    {
        var female = aFemaleVoice?.Invoke() == true;
        // Next(n) + 1 gives 1 to n: with 3 recordings, 01 to 03. A female count of 0 falls back to
        // the male count, and Max keeps a count of 0 at variant 1.
        var variant = Random.Shared.Next(Math.Max(1, female && pFemaleCount != 0 ? pFemaleCount : pMaleCount)) + 1;
        string Name(char pVoice) => $"VOX_{pVoice}_{pNumber}_{variant:D2}_{pSuffix}";
        // Crowds and fanfares are the same for both voices.
        var (name, category) = female && LoadSound(Name('f'), SOUND_CATEGORY.FEMALE) ? (Name('f'), SOUND_CATEGORY.FEMALE) : (Name('m'), SOUND_CATEGORY.MALE);
        if (pDelay > 0) Run(Later());
        else PlayFx(name, category);
        // Given back at once, also when the line is still waiting for its delay or has no clip.
        return name;

        IEnumerator Later()
        {
            yield return Wait.Seconds(pDelay);
            PlayFx(name, category);
        }
    }

    public string PlayVoxTutorial(string pNumber)
    {
        var name = "VOX_f_tutorial_" + pNumber;
        PlayFx(name, SOUND_CATEGORY.FEMALE);
        return name;
    }

    /// <summary>Whether a clip was last played long enough ago to be played again.</summary>
    public bool _UpdateFxPlayLog(Sound pClip)
    {
        // A refusal doesn't renew the time. With a delay of 0.1, a clip played at 5.00 is refused
        // at 5.05 and let through at 5.12, so steady requests are thinned out, not blocked for
        // good.
        if (mFxPlayLogDictionary.TryGetValue(pClip, out var last) && Clock.SinceSceneLoad - last < vFxOverlapDelay) return false;
        // Asking counts as playing, so call this only when the clip will be played on a yes.
        mFxPlayLogDictionary[pClip] = Clock.SinceSceneLoad;
        return true;
    }
}
