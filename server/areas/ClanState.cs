namespace TeeSurge.Server;

/// <summary>One clan with all that belongs to it. Clans of house golfers have them as members.</summary>
public sealed class ClanState
{
    [Key("clan")] public Clan Clan { get; set; } = new();
    [Key("members")] public List<ClanUser> Members { get; set; } = [];
    [Key("requests")] public List<ClanMail> Requests { get; set; } = [];
    [Key("last_request")] public long LastRequest { get; set; }
    [Key("last_chat")] public long LastChat { get; set; }
    [Key("season")] public int Season { get; set; }
    [Key("league")] public List<ClanLeagueUser> League { get; set; } = [];
    /// <summary>The clan battle: the best result of each hole, and who played it.</summary>
    [Key("battle_day")] public DateTime BattleDay { get; set; }
    [Key("battle_round")] public int BattleRound { get; set; }
    [Key("battle_holes")] public List<ClanBattleHoleScoreRanker> BattleHoles { get; set; } = [];
    [Key("battle_open")] public List<int> OpenHoles { get; set; } = [];

    public bool IsHouse => Clan.aMaster < 0;
    public ClanUser? Member(long gsn) => Members.Find(member => member.aGSN == gsn);
}
