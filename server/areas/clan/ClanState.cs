namespace TeeSurge.Server;

/// <summary>One clan with all that belongs to it. Clans of house golfers have them as members.</summary>
public sealed class ClanState
{
    [Key("clan")] public Clan Clan { get; set; } = new();
    [Key("members")] public List<ClanUser> Members { get; set; } = [];
    [Key("requests")] public List<ClanMail> Requests { get; set; } = [];
    [Key("last_request")] public long LastRequest { get; set; }
    [Key("last_chat")] public long LastChat { get; set; }
    /// <summary>The week of the calendar that the points are for; 0 for clans of the time before house clans had names of their own.</summary>
    [Key("week", Need.Quiet)] public int Week { get; set; }
    /// <summary>What persons have earned in this week, and house golfers who left. The others' points follow from the time.</summary>
    [Key("league", Need.Quiet)] public List<ClanLeagueUser> League { get; set; } = [];
    /// <summary>The last weeks, the newest first.</summary>
    [Key("history", Need.Quiet)] public List<ClanLeague> History { get; set; } = [];
    /// <summary>House golfers who have found a person's clan by themselves, and when the next one comes.</summary>
    [Key("guests", Need.Quiet)] public int Guests { get; set; }
    [Key("next_guest", Need.Quiet)] public DateTime NextGuest { get; set; }
    /// <summary>The clan battle of one week, round by round.</summary>
    [Key("battle_week", Need.Quiet)] public int BattleWeek { get; set; }
    [Key("battles", Need.Quiet)] public List<BattleCard> Battles { get; set; } = [];

    public bool IsHouse => Clan.aMaster < 0;
    public bool HasPerson => Members.Exists(member => member.aGSN > 0);
    /// <summary>0 for the lowest.</summary>
    public int Level => (int)Clan.aDivision - (int)eClanDivision.DIVISION_1;
    public ClanUser? Member(long gsn) => Members.Find(member => member.aGSN == gsn);
}
