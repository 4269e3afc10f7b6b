using TeeSurge.Builder;

// Command, its arguments, what it does.
(string Name, string Usage, Func<string[], int> Run)[] commands = [
    ("build", "ASSETS OUT   turns the authored assets into what the game loads", Build),
];

foreach (var command in commands)
    if (args.Length > 0 && args[0] == command.Name) return command.Run(args[1..]);
foreach (var command in commands) Console.Error.WriteLine($"Builder {command.Name} {command.Usage}");
return 2;

static int Build(string[] args)
{
    var build = new ContentBuild(new(Path.GetFullPath(args[0]), Path.GetFullPath(args[1])), BuildSteps.All);
    var good = build.Run();
    foreach (var error in build.Errors) Console.Error.WriteLine(error is SourceError ? error.ToString() : "Builder : error : " + error.Message);
    return good ? 0 : 1;
}
