using System.Globalization;

namespace TeeSurge.Server;

/// <summary>One stage of a championship.</summary>
public sealed class ChampsStage
{
    [Key("round")] public int Round { get; set; }
    [Key("session")] public int Session { get; set; }
    [Key("start")] public DateTime Start { get; set; }
    [Key("end")] public DateTime End { get; set; }
    [Key("holes")] public int Holes { get; set; }
    [Key("group")] public int Group { get; set; }
    /// <summary>How many of the group go on.</summary>
    [Key("through")] public int Through { get; set; }
}

/// <summary>One player's way through a championship. It knows its stages, so that it comes to its end however late the player looks.</summary>
public sealed class ChampsEntry
{
    const int Season = 1;

    [Key("uid")] public int Uid { get; set; }
    [Key("id")] public int Id { get; set; }
    [Key("division")] public int Division { get; set; }
    [Key("fee", Need.Quiet)] public int Fee { get; set; }
    /// <summary>The present one first.</summary>
    [Key("stages")] public List<ChampsStage> Stages { get; set; } = [];
    [Key("result")] public CHAMPS_RESULT Result { get; set; } = CHAMPS_RESULT.NOT_COMPLETE;
    /// <summary>Strokes beside par, hole by hole, of each round up to the present one.</summary>
    [Key("rounds")] public List<List<int>> Rounds { get; set; } = [];
    /// <summary>Standings of the player in stages that are over.</summary>
    [Key("past")] public List<ChampsScore> Past { get; set; } = [];
    /// <summary>Round and session in which the hole under way was begun.</summary>
    [Key("playing")] public int Playing { get; set; }
    /// <summary>How often the player made each result, as <see cref="ChampsTargets.GetScore"/> counts them.</summary>
    [Key("results")] public List<int> Results { get; set; } = [0, 0, 0, 0, 0, 0, 0];

    public ChampsStage Stage => Stages[0];
    public List<int> Scores => Rounds[^1];
    public int Number => Stage.Round * 10 + Stage.Session;
    public bool IsOver => Stage.Round == ChampsClock.cFinal && Result != CHAMPS_RESULT.NOT_COMPLETE || Stage.Round == ChampsClock.cOpening && Result == CHAMPS_RESULT.FAIL;

    /// <summary>Begins the first of the stages, or the next one.</summary>
    public void Begin()
    {
        Result = CHAMPS_RESULT.NOT_COMPLETE;
        // Without an opening round its place stays empty.
        List<List<int>> rounds = [.. Rounds];
        while (rounds.Count < Stage.Round) rounds.Add([]);
        Rounds = rounds;
    }

    public void GoOn()
    {
        Stages = Stages[1..];
        Begin();
    }

    /// <summary>As it stands now, whatever is played later.</summary>
    public ChampsEntry Copy()
    {
        var copy = (ChampsEntry)MemberwiseClone();
        copy.Past = [.. Past];
        return copy;
    }

    public string Text(int group) => string.Create(CultureInfo.InvariantCulture, $"{Uid},{Season},{Id},{group},{Division},{Stage.Round},{Stage.Session},{(int)Result}");
}
