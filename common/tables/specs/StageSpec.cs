namespace TeeSurge;

/// <summary>A hole of an event and its weather: 0 sun, 1 rain, 2 snow.</summary>
public abstract class StageSpec(StageData pRow)
{
    public int aStageID => pRow.aStageID;
    public int aCourses => pRow.aCourses;
    public int aHole => pRow.aHole;
    public int aWeather => pRow.aWeather;
    public int GetMapNo => GolfMapSpec.GetKey(aCourses, aHole);
}

public abstract class StageTable<Obj, T> : CSVTableSingleton<int, Obj, T>
    where Obj : StageSpec
    where T : StageTable<Obj, T>, new()
{
    public Obj? GetSpec(int pStageID) => Find(pStageID);

    /// <summary>Each map once, where it is met first; unknown stages are left out.</summary>
    protected List<int> MapsOf(IEnumerable<int> pStages) => [.. pStages.Select(Find).OfType<Obj>().Select(s => s.GetMapNo).Distinct()];
}
