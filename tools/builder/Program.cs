/*
 * The builder's command line: the first argument picks an entry of the table, the rest go to its
 * function, and what that returns is the exit code. Without a known command the usage of all of
 * them goes to the error stream and the code is 2.
 */
using System.Runtime.InteropServices;
using Engine;
using TeeSurge.Builder;

// Command, its arguments, what it does.
(string Name, string Usage, Func<string[], int> Run)[] commands = [
    ("build", "ASSETS OUT   turns the authored assets into what the game loads", Build),
    ("picture", "TEX PNG   writes a built texture as a picture to look at", Picture),
    ("sound", "QOA WAV   writes a built sound so that other programs can play and measure it", a => Engine.Backend.RaylibSounds.Convert(a[0], a[1]) ? 0 : 1),
    ("photo", "PNG JPG   cuts a view of a hole for its tour card", Photo.Cut),
    ("table", "NAME [ASSETS]   prints a table as the game reads it", TableCommands.Print),
    ("table-header", "ROWTYPE FILE   writes a table that has only its header", TableCommands.WriteHeader),
];

foreach (var command in commands)
    if (args.Length > 0 && args[0] == command.Name) return command.Run(args[1..]);
foreach (var command in commands) Console.Error.WriteLine($"Builder {command.Name} {command.Usage}");
return 2;

static int Build(string[] args)
{
    // Build needs both folders as arguments; relative ones count from the current directory.
    var build = new ContentBuild(new(Path.GetFullPath(args[0]), Path.GetFullPath(args[1])), BuildSteps.All);
    var good = build.Run();
    // A SourceError prints its own file and line; other errors get a prefix of the same "error :"
    // form.
    foreach (var error in build.Errors) Console.Error.WriteLine(error is SourceError ? error.ToString() : "Builder : error : " + error.Message);
    return good ? 0 : 1;
}

static int Picture(string[] args)
{
    var texture = TextureFile.Read(File.ReadAllBytes(args[0]));
    // A gray byte is copied into red, green and blue under full alpha: 0x80 becomes 0xff808080.
    // Formats other than these two are refused.
    var pixels = texture.Format == TextureFormat.Rgba8 ? texture.Pixels
        : texture.Format == TextureFormat.Gray8 ? MemoryMarshal.AsBytes([.. texture.Pixels.Select(p => 0xff000000 | p * 0x010101u)]).ToArray()
        : throw new NotSupportedException($"{texture.Format} has no form to look at");
    Png.Write(args[1], texture.Width, texture.Height, pixels);
    return 0;
}
