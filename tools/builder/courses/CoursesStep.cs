namespace TeeSurge.Builder;

/// <summary>Grows every described hole. The files of tours 1 and 2 ship with the game, later ones are packs.</summary>
static class CoursesStep
{
    const string Themes = "themes.json";
    const int Seeds = 50, FirstDownloadedCourse = 30;

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        var themes = Path.Combine(folders.Assets, "courses", Themes);
        // The noise, the shapes of props and the file format are the game's.
        var code = folders.Code("common/golf/sim/course");
        var holes = folders.Sources("courses", "*.json").Where(f => Path.GetFileName(f) != Themes).ToArray();
        foreach (var file in holes) yield return new(folders.Below("courses", file), [file, themes, .. code], to => Build(file, themes, to));

        yield return new("grain", [], to => to.Write("builtin/course/grain.tex", GrainTexture.Draw().Write()));
        yield return new("leaves", [], to => to.Write("builtin/course/leaves.tex", LeafTexture.Draw().Write()));
        foreach (var (tour, theme) in SkiesOf(holes, themes))
            foreach (bool bad in new[] { false, true })
                yield return new($"sky {tour} {theme} {bad}", [themes, .. code], to => SkyFiles.Write(to, tour, ReadTheme(themes, theme, themes), bad));
    }

    /// <summary>Which skies the holes of each tour need. Faulty files are reported by their own jobs.</summary>
    static (int Tour, string Theme)[] SkiesOf(string[] holes, string themes)
    {
        var skies = new HashSet<(int, string)>();
        foreach (var file in holes)
        {
            try
            {
                var hole = HoleDescription.Read(file);
                _ = ReadTheme(themes, hole.Theme, file);
                skies.Add((hole.Map / 100, hole.Theme));
            }
            catch (SourceError) { }
        }
        return [.. skies.Order()];
    }

    static void Build(string file, string themes, BuildOutput to)
    {
        var hole = HoleDescription.Read(file);
        var built = Grow(hole, ReadTheme(themes, hole.Theme, file), file);
        int course = hole.Map / 10, tour = course / 10;
        bool shipped = course < FirstDownloadedCourse;
        // A pack has no folders inside.
        string folder = shipped ? $"maps/t{tour}/" : "", root = shipped ? "builtin/" : $"packs/maps/t{tour}_{course}/", data = $"{folder}map_{hole.Map}.course";
        to.Write(root + data, built.File);
        to.Write($"{root}{(shipped ? "layouts/" : "")}{folder}map_{hole.Map}.xml", HoleLayout.Write(hole, data, built.Course, built.Marks));
        to.Write($"cdn/TourMapImg/t{tour}_{course}_{hole.Map % 10}.png", CourseMinimap.Draw(built.Course));
    }

    /// <param name="asking">The file that names it.</param>
    public static CourseTheme ReadTheme(string file, string name, string asking)
    {
        try { return CourseTheme.ReadAll(File.ReadAllBytes(file)).FirstOrDefault(t => t.Name == name) ?? throw new SourceError(asking, 1, $"there is no theme \"{name}\""); }
        catch (Exception e) when (e is InvalidDataException or System.Text.Json.JsonException) { throw new SourceError(file, 1, e.Message); }
    }

    public sealed record BuiltHole(HoleDescription Hole, CourseData Course, IReadOnlyList<HoleMark> Marks, byte[] File);

    /// <summary>Small accidents of the noise go away with the next seed; what stays is a fault of the description.</summary>
    public static BuiltHole Grow(HoleDescription hole, CourseTheme theme, string file)
    {
        string? fault = null;
        for (int i = 0; i < Seeds; i++)
        {
            var next = hole with { Seed = hole.Seed + i };
            fault = HoleChecks.FindEarly(next);
            if (fault != null) continue;
            try
            {
                var grower = new HoleGrower(next, theme);
                var marks = new HoleMarks(grower).Find();
                var bytes = CourseFile.Write(grower.Grow(marks.ConvertAll(m => m.Place)));
                var course = new CourseData(CourseFile.Read(bytes));
                fault = HoleChecks.Find(hole, course, marks);
                if (fault == null) return new(hole, course, marks, bytes);
            }
            catch (InvalidDataException e)
            {
                // Such a fault doesn't depend on the seed.
                throw new SourceError(file, 1, $"hole {hole.Map}: {e.Message}");
            }
        }
        throw new SourceError(file, 1, $"hole {hole.Map}: {fault}");
    }
}
