namespace TeeSurge;

/// <summary>What the stage takes out of its course's packs.</summary>
public partial class AssetBundleMgr
{
    static readonly HashSet<string> sOpen = [];

    /// <summary>A course, built into the scene.</summary>
    public Node? LoadMap(string pPath, string pName) => Find("layouts/", pName + ".xml", pPath) is { } file ? Layouts.Create(file["layouts/".Length..^".xml".Length]) : null;

    public Material? LoadMat(string pPath, string pName)
    {
        if (Find("layouts/", pName + ".xml", pPath) is not { } file) return null;
        return Assets.Load<Material>(file["layouts/".Length..^".xml".Length]);
    }

    public Texture? LoadBallCubeTexture(string pPath, string pName) => Find("", pName + ".tex", pPath) is { } file ? Assets.Load<Texture>(file[..^".tex".Length]) : null;

    /// <summary>A ball's model, as a template.</summary>
    public Node? LoadBall(int pCode) => Layouts.Template($"Balls/{pCode}");

    /// <summary>Tours 1 and 2 ship with the game; the packs of the others are opened when they are needed.</summary>
    static string? Find(string pStart, string pFile, string pPack)
    {
        string? Look() => Assets.List(pStart).FirstOrDefault(f => ("/" + f).EndsWith("/" + pFile, StringComparison.OrdinalIgnoreCase));
        if (Look() is { } known) return known;
        var folder = Path.Combine(AppContext.GetData("ContentRoot") as string ?? "", "packs", pPack);
        if (!Directory.Exists(folder) || !sOpen.Add(pPack)) return null;
        Assets.AddSource(new PackFolder(folder));
        return Look();
    }
}
