namespace TeeSurge;

/// <summary>A content pack that lies unpacked in a folder, as the builder leaves it. Its layouts have no folder of their own.</summary>
sealed class PackFolder(string folder) : IAssetSource
{
    const string Layouts = "layouts/";

    public IEnumerable<string> Files => Directory.EnumerateFiles(folder).Select(f => Path.GetFileName(f)).Select(f => f.EndsWith(".xml") ? Layouts + f : f);
    public byte[]? Read(string file) => File.ReadAllBytes(Path.Combine(folder, file.StartsWith(Layouts) ? file[Layouts.Length..] : file));
}
