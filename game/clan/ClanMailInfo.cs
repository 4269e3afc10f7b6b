namespace TeeSurge;

/// <summary>Requests to join and their outcomes, with the clans and players that they name.</summary>
public partial class ClanMailInfo(List<ClanMail>? pMails, List<Clan>? pClans, List<ClanMailUser>? pUsers)
{
    public List<ClanMail>? aClanMail { get; set; } = pMails;
    public List<Clan>? aClan { get; set; } = pClans;
    public List<ClanMailUser>? aClanMailUser { get; set; } = pUsers;

    /// <summary>Remembers which requests the player has seen.</summary>
    public void SaveLatestClanMailIdx() { }
}
