namespace TeeSurge.Builder;

/// <summary>
/// The output holds <c>builtin/</c>, which ships with the game, and <c>packs/F/N/</c>, the assets of the content pack "F/N".
/// A source folder <c>packs/F/N/</c> puts its files into that pack; a pack has no folders inside.
/// </summary>
static class Packs
{
    /// <param name="folder">Where built-in files of that kind lie, with "/" at its end.</param>
    public static string Place(string path, string folder = "")
    {
        if (!path.StartsWith("packs/")) return "builtin/" + folder + path;
        var parts = path.Split('/');
        if (parts.Length < 4) throw new SourceError(path, 0, "a pack is a folder of two levels, packs/GROUP/NAME/");
        return $"packs/{parts[1]}/{parts[2]}/{parts[^1]}";
    }
}
