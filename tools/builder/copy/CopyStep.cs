using System.Xml;

namespace TeeSurge.Builder;

/// <summary>Files that the game reads as they were written. Their path is their asset path; what lies in packs/ belongs to content packs only.</summary>
static class CopyStep
{
    static readonly (string Folder, string Pattern)[] sKinds = [("layouts", "*.xml"), ("shaders", "*"), ("packs", "*")];

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders) =>
        from kind in sKinds
        from file in folders.Sources(kind.Folder, kind.Pattern)
        let path = folders.Below(kind.Folder, file)
        select new BuildJob(kind.Folder + "/" + path, [file], to => to.Write(kind.Folder == "packs" ? Packs.Place("packs/" + path) : Packs.Place(path, kind.Folder + "/"), Read(file)));

    // What the parts of a layout mean is checked by the game; here only that it can be read at all.
    static byte[] Read(string file)
    {
        var bytes = File.ReadAllBytes(file);
        if (!file.EndsWith(".xml")) return bytes;
        using var reader = XmlReader.Create(new MemoryStream(bytes));
        try { while (reader.Read()) { } }
        catch (XmlException e) { throw new SourceError(file, e.LineNumber, e.Message); }
        return bytes;
    }
}
