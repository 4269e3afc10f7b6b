using System.Globalization;
using System.Xml.Linq;

namespace TeeSurge.Server;

/// <summary>A hole as the ball feels it, and its marked places. It stays in memory as long as somebody plays there.</summary>
public sealed class HoleCourse
{
    static readonly Dictionary<int, WeakReference<Task<HoleCourse>>> loaded = [];

    readonly CourseData data;
    readonly ILookup<string, Vector3> places;

    HoleCourse(string content, int map)
    {
        Map = GolfMapSpecTable.get.GetSpec(map);
        string Find(string file) => Directory.EnumerateFiles(content, file, SearchOption.AllDirectories).FirstOrDefault() ?? throw new FileNotFoundException($"{file} isn't there");
        places = (from node in XDocument.Load(Find($"map_{map}.xml")).Root!.Elements("node")
                  let at = node.Attribute("position")?.Value.Split(',')
                  where at?.Length == 3
                  let p = Array.ConvertAll(at, part => float.Parse(part, CultureInfo.InvariantCulture))
                  select (Name: node.Attribute("name")?.Value ?? "", Place: new Vector3(p[0], p[1], p[2]) + CourseData.Placement)).ToLookup(place => place.Name, place => place.Place);
        data = new(CourseFile.Read(File.ReadAllBytes(Find($"map_{map}.course"))));
    }

    public static Task<HoleCourse> Get(string content, int map)
    {
        lock (loaded)
        {
            if (loaded.TryGetValue(map, out var known) && known.TryGetTarget(out var loading) && !loading.IsFaulted) return loading;
            loading = Task.Run(() => new HoleCourse(content, map));
            loaded[map] = new(loading);
            return loading;
        }
    }

    public GolfMapSpec? Map { get; }
    public Vector3 Cup => places["Pos_Hole"].First();
    /// <summary>Where a putt of the challenge begins, counted from 0.</summary>
    public Vector3 Putt(int place) => places[$"Pos_Putt_{place + 1:D2}"].First();
    public IEnumerable<Vector3> Ways => places.Where(group => group.Key.StartsWith("Path_0", StringComparison.Ordinal)).SelectMany(group => group);

    /// <summary>What bad weather is here: 1 for rain, 2 for snow.</summary>
    public int BadWeather => data.Layers.Theme.HasSnow ? 2 : 1;

    public CourseGround In(int weather) => new(data, weather);

    /// <summary>Where the first ball lies, in a shoot-out or on the tour's tee.</summary>
    public Vector3 Start(int channel, int winningShot)
    {
        if (winningShot > 0) return places[$"Pos_Winning_0{winningShot}"].First();
        var tee = $"{(GolfTourSpec.ETEE_TYPE)(GolfTourSpecTable.get.GetSpec(channel)?.aRuleTee ?? 0)}_Tee";
        return places[places.Contains(tee) ? tee : "Regular_Tee"].First();
    }
}
