using System.Reflection;

// Each figure is a static method "Run" of a class here; `dotnet run -c Release --project bench -- NAME` runs those whose class name contains NAME.
// A number after it, such as "WildShots 1000000", asks for more than the usual amount of whatever is tried.
var wanted = args.FirstOrDefault() ?? "";
if (args.Length > 1) TeeSurge.Bench.WildShots.Count = int.Parse(args[1]);
foreach (var type in Assembly.GetExecutingAssembly().GetTypes().Where(t => t.Namespace == "TeeSurge.Bench").OrderBy(t => t.Name))
{
    var run = type.GetMethod("Run", BindingFlags.Public | BindingFlags.Static, []);
    if (run == null || !type.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)) continue;
    Console.WriteLine($"== {type.Name}");
    run.Invoke(null, null);
}
