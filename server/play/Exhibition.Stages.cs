using System.Collections.Concurrent;

namespace TeeSurge.Server;

public sealed partial class Exhibition
{
    const int EachStage = 2, Best = 80, Most = 100, Tries = 5;

    /// <summary>Holes of championships that somebody wants to see played.</summary>
    readonly ConcurrentQueue<StageSpec> wanted = [];

    /// <summary>Too few people have played a hole of a championship: house golfers show how it goes, each alone.</summary>
    public void Show(int stage)
    {
        if (!World.Settings.Exhibits || ChampionShipStageSpecTable.get.GetSpec(stage) is not { } spec || wanted.Contains(spec)) return;
        wanted.Enqueue(spec);
        Begin();
    }

    void Play(StageSpec stage, Random chance)
    {
        foreach (var golfer in World.HouseGolfers.Group(chance, EachStage, Best, Most))
        {
            if (World.Stopping.IsCancellationRequested) return;
            if (PlayAlone(World.Settings.ContentFolder, stage, golfer, chance) is { } round) World.Do(() => Store(round)).Wait();
        }
    }

    /// <summary>His best of some rounds, since others learn from it: the first birdie, or else the fewest strokes.</summary>
    internal static Round? PlayAlone(string content, StageSpec stage, HouseGolferRow golfer, Random chance)
    {
        if (GolfMapSpecTable.get.GetSpec(stage.GetMapNo) is not { } hole || TourOf(hole) is not (> 0 and var tour)) return null;
        Round? best = null;
        for (var i = 0; i < Tries && !(best?.Room.Golfers[0].Strokes < hole.aPar); i++)
            if (Play(content, new()
                {
                    aChannel = tour, aCourse = stage.aCourses, aHole = stage.aHole, aWeatherType = stage.aWeather, aChampStageID = stage.aStageID, aRandomSeed = chance.Next(1000), aMatchUsers = [HouseGolfer.User(golfer, tour)],
                }, chance, null, out _) is { } round && !(round.Room.Golfers[0].Strokes >= best?.Room.Golfers[0].Strokes)) best = round;
        return best;
    }
}
