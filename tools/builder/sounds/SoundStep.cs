namespace TeeSurge.Builder;

/// <summary>Makes sounds from their recipes (<see cref="Recipe"/>) and takes recordings as they are. The folder of a source is the folder of its sounds.</summary>
static class SoundStep
{
    const string cEnding = ".qoa";

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        foreach (var file in folders.Sources("sounds", "*.ogg"))
            yield return new(folders.Below("sounds", file), [file], to => to.Write(Place(folders, file, Path.GetFileName(file)), File.ReadAllBytes(file)));
        foreach (var file in folders.Sources("sounds", "*.txt"))
            yield return new(folders.Below("sounds", file), [file], to =>
                Recipe.Read(file).AsParallel().ForAll(r => to.Write(Place(folders, file, r.Name + cEnding), r.Render())));
    }

    static string Place(BuildFolders folders, string file, string name)
    {
        var path = folders.Below("sounds", file);
        return Packs.Place(path[..(path.LastIndexOf('/') + 1)] + name, "sound/");
    }
}
