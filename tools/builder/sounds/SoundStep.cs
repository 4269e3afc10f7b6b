namespace TeeSurge.Builder;

/// <summary>Makes all sounds of the game from their recipes (<see cref="Recipe"/>, <see cref="Song"/>). The folder of a recipe is the folder of its sounds.</summary>
static class SoundStep
{
    const string cEnding = ".qoa";

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        foreach (var file in folders.Sources("sounds", "*.song"))
            yield return new(folders.Below("sounds", file), [file], to => to.Write(Place(folders, file, Path.GetFileNameWithoutExtension(file)), new Song(file).Render()));
        foreach (var file in folders.Sources("sounds", "*.txt"))
            yield return new(folders.Below("sounds", file), [file], to =>
                Recipe.Read(file).AsParallel().ForAll(r => to.Write(Place(folders, file, r.Name), r.Render())));
    }

    static string Place(BuildFolders folders, string file, string name)
    {
        var path = folders.Below("sounds", file);
        return Packs.Place(path[..(path.LastIndexOf('/') + 1)] + name + cEnding, "sound/");
    }
}
