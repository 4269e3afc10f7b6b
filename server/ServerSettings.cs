using System.Text.Json;

namespace TeeSurge.Server;

/// <summary>How a server is started. The second group can be set in "server.json" of the data folder and counts for developers only.</summary>
public sealed record ServerSettings
{
    /// <summary>0 for any that is free.</summary>
    public int Port { get; init; } = LocalServer.DefaultPort;
    public string DataFolder { get; init; } = "";
    /// <summary>Where golfers on other machines find the server; none if there are none.</summary>
    public Uri? Public { get; init; }
    /// <summary>Where the players' file lies, if not in the data folder.</summary>
    public string? PlayersFolder { get; init; }
    public string ContentFolder { get; init; } = "";
    public bool Developer { get; init; }
    /// <summary>Ends when its standard input closes, so that it never outlives the game that started it.</summary>
    public bool EndsWithInput { get; init; }

    /// <summary>Time passes as the games on it say.</summary>
    public bool FollowsGames { get; init; }

    /// <summary>Hours that the server's clock runs ahead.</summary>
    public double ClockShift { get; init; }
    /// <summary>Boxes, trainings and seasons take this part of their time.</summary>
    public double WaitFactor { get; init; } = 1;
    /// <summary>Seconds until a golfer who is alone online meets a house golfer; with others there it takes somewhat longer.</summary>
    public double PairAfter { get; init; } = 1.6;
    /// <summary>Seconds that a golfer has for a shot; 0 leaves it to the configuration.</summary>
    public double TurnTime { get; init; }
    /// <summary>Every popup of the lobby is due.</summary>
    public bool Everything { get; init; }
    /// <summary>One mail of each kind lies in every inbox.</summary>
    public bool EveryMail { get; init; }
    public bool Tester { get; init; }
    /// <summary>House golfers play what is worth watching, which is much work for a server that lives for a moment.</summary>
    public bool Exhibits { get; init; } = true;

    public ServerSettings WithFile()
    {
        var path = Path.Combine(DataFolder, "server.json");
        if (!Developer || !File.Exists(path)) return this;
        try
        {
            if (JsonSerializer.Deserialize<ServerSettings>(File.ReadAllText(path)) is not { } file) return this;
            return this with
            {
                ClockShift = file.ClockShift, WaitFactor = file.WaitFactor, PairAfter = file.PairAfter, TurnTime = file.TurnTime,
                Everything = file.Everything, EveryMail = file.EveryMail, Tester = file.Tester, Exhibits = file.Exhibits,
            };
        }
        catch (JsonException e)
        {
            ServerLog.Write($"{path} is left out: {e.Message}");
            return this;
        }
    }
}
