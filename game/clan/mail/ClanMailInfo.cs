using System.Globalization;
using static TeeSurge.GolfPlayerPref;

namespace TeeSurge;

/// <summary>Requests to join and their outcomes, with the clans and players that they name.</summary>
public sealed class ClanMailInfo(List<ClanMail>? pMails, List<Clan>? pClans, List<ClanMailUser>? pUsers)
{
    const string cLatest = "LatestClamMailIdx";

    public List<ClanMail>? aClanMail { get; } = pMails;
    public List<Clan>? aClan { get; } = pClans;
    public List<ClanMailUser>? aClanMailUser { get; } = pUsers;

    /// <summary>The highest number that this golfer has read; the server counts all clans' mails together.</summary>
    static long Latest => long.TryParse(GolfPlayerPref.aAccount?.GetText(cLatest), CultureInfo.InvariantCulture, out var read) ? read : 0;

    public int GetNewMailCount() => aClanMail?.Count(mail => mail.aIdx > Latest) ?? 0;

    public void SaveLatestClanMailIdx()
    {
        if (GetNewMailCount() == 0) return;
        GolfPlayerPref.aAccount?.Set(cLatest, aClanMail!.Max(mail => mail.aIdx).ToString(CultureInfo.InvariantCulture));
        GameUserData.Changed.Raise(); // the badge
    }
}
