using System.Reflection;

// Each figure is a static method "Run" of a class here; `dotnet run -c Release --project bench -- NAME` runs those whose class name contains NAME.
// A number after it, such as "WildShots 1000000", asks for more than the usual amount of whatever is tried.
var wanted = args.FirstOrDefault() ?? "";
if (args.Length > 1) TeeSurge.Bench.WildShots.Count = int.Parse(args[1]);
var figures = Assembly.GetExecutingAssembly().GetTypes().Where(t => t.Namespace == "TeeSurge.Bench").OrderBy(t => t.Name)
    .Select(t => (t.Name, Run: t.GetMethod("Run", BindingFlags.Public | BindingFlags.Static, []))).Where(f => f.Run != null).ToList();
var chosen = figures.FindAll(f => f.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase));
if (chosen.Count == 0) Console.WriteLine($"No figure's name contains \"{wanted}\". There are {string.Join(", ", figures.Select(f => f.Name))}");
foreach (var (name, run) in chosen)
{
    Console.WriteLine($"== {name}");
    run!.Invoke(null, null);
}
