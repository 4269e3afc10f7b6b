/*
 * Finds a font by its exact name in vFontList; the first match wins and an unknown name gives
 * null.
 */
namespace TeeSurge;

/// <summary>The game's fonts by name.</summary>
public sealed class FontManager : KeptSingleton<FontManager>
{
    public List<Font> vFontList = [];

    public static FontManager? get => main;

    protected override void OnCreate() => Logger.Log("OnCreate() - " + Node.Name);
    public Font? GetFont(string pName) => vFontList.Find(f => f && f.Name == pName);
}
