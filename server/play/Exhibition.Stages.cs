namespace TeeSurge.Server;

public sealed partial class Exhibition
{
    const int EachStage = 2, Best = 80, Most = 100;

    /// <summary>Too few people have played a hole of a championship: house golfers show how it goes, each alone.</summary>
    /// <param name="entry">Whose championship they play; none leaves their plays out of its list.</param>
    public void Show(int stage, ChampsEntry? entry)
    {
        if (isPlaying || !World.Settings.Exhibits || ChampionShipStageSpecTable.get.GetSpec(stage) is not { } spec) return;
        isPlaying = true;
        var champs = entry == null ? default : (entry.Id, Championship.Channel(entry), entry.Stage.Round, entry.Stage.Session);
        new Thread(() => Play(spec, champs)) { Name = "Exhibition", IsBackground = true, Priority = ThreadPriority.Lowest }.Start();
    }

    void Play(StageSpec stage, (int Id, int Channel, int Round, int Session) champs)
    {
        try
        {
            Random chance = new();
            foreach (var golfer in World.HouseGolfers.Group(chance, EachStage, Best, Most))
            {
                if (World.Stopping.IsCancellationRequested) return;
                if (PlayAlone(World.Settings.ContentFolder, stage, golfer, chance) is not { } round) continue;
                if (champs.Id > 0) (round.Room.Match.aChampID, round.Room.Match.aChannel, round.Room.ChampsRound, round.Room.ChampsSession) = champs;
                World.Do(() => Store(round)).Wait();
            }
        }
        catch (Exception) when (World.Stopping.IsCancellationRequested)
        {
        }
        catch (Exception e)
        {
            ServerLog.Write($"The house golfers can't play stage {stage.aStageID}", e);
        }
        finally
        {
            World.Post(() => isPlaying = false);
        }
    }

    internal static Round? PlayAlone(string content, StageSpec stage, HouseGolferRow golfer, Random chance)
    {
        var tour = GolfMapSpecTable.get.GetSpec(stage.GetMapNo) is { } hole ? TourOf(hole) : 0;
        return tour == 0 ? null : Play(content, new()
        {
            aChannel = tour, aCourse = stage.aCourses, aHole = stage.aHole, aWeatherType = stage.aWeather, aChampStageID = stage.aStageID, aRandomSeed = chance.Next(1000), aMatchUsers = [HouseGolfer.User(golfer, tour)],
        }, chance, null, out _);
    }
}
