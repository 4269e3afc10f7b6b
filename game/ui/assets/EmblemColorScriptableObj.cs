/*
 * Turns the numbers stored for a clan emblem into sprites and colours. Each getter looks its
 * number up through Entry, and names then go through Sprite to the one atlas in vEmblemAtlas. A
 * number outside its list gives no sprite, or white for a colour, so callers must expect null from
 * the sprite getters alone.
 */
namespace TeeSurge;

public sealed class EmblemIconName { public string vEmblemName = "", vEmblemFixName = ""; }
public sealed class EmblemIconColorItem { public string vName = ""; public ByteColor vIconColor = Color.White; }
public sealed class EmblemBGName { public string vEmblemBGName = "", vEmblemBGFixName = ""; }
public sealed class EmblemBGColorItem { public string vName = ""; public ByteColor vBGColor = Color.White; }

/// <summary>The pieces and colours of clan emblems. Players' choices count from 1.</summary>
public sealed class EmblemColorScriptableObj
{
    public string vEmblemAtlas = "";
    public List<EmblemIconName> vEmblemNameLists = [];
    public List<EmblemIconColorItem> vIconLists = [];
    public List<EmblemBGName> vEmblemBGNameLists = [];
    public List<EmblemBGColorItem> vBGLists = [];

    /// <summary>
    /// The counts are also the highest valid numbers, because numbering begins at 1.
    /// </summary>
    public int aEmblemNameListCount => vEmblemNameLists.Count;
    public int aIconListCount => vIconLists.Count;
    public int aEmblemBGNameListCount => vEmblemBGNameLists.Count;
    public int aBGListCount => vBGLists.Count;

    public Sprite? GetEmblemIconSprite(int pNumber) => Sprite(Entry(vEmblemNameLists, pNumber)?.vEmblemName);
    public Sprite? GetEmblemIconFixSprite(int pNumber) => Sprite(Entry(vEmblemNameLists, pNumber)?.vEmblemFixName);
    public ByteColor GetEmblemIconColor(int pNumber) => Entry(vIconLists, pNumber)?.vIconColor ?? Color.White;
    public Sprite? GetEmblemBGSprite(int pNumber) => Sprite(Entry(vEmblemBGNameLists, pNumber)?.vEmblemBGName);
    public Sprite? GetEmblemBGFixSprite(int pNumber) => Sprite(Entry(vEmblemBGNameLists, pNumber)?.vEmblemBGFixName);
    public ByteColor GetEmblemBGColor(int pNumber) => Entry(vBGLists, pNumber)?.vBGColor ?? Color.White;

    /// <summary>
    /// Of 5 entries, number 1 reads index 0 and number 5 reads index 4; 0, 6 and a null list give
    /// null.
    /// </summary>
    static T? Entry<T>(List<T>? pList, int pNumber) where T : class => pList != null && pNumber >= 1 && pNumber <= pList.Count ? pList[pNumber - 1] : null;
    /// <summary>
    /// A null name means that Entry found nothing, so the atlas isn't asked.
    /// </summary>
    Sprite? Sprite(string? pName) => pName == null ? null : new SpriteAtlas(vEmblemAtlas).GetSprite(pName);
}
