/*
 * Keeps one battle reply and answers questions about it by round and hole. The getters look
 * entries up in the reply's lists, while the Update methods swap a single round or the list of
 * opened holes without a new reply. While there is no reply, as after ClanMembership.Change, the
 * lookups that go through Known log an error and give null or false.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The last reply about the clan battle. All its screens read it here.</summary>
public partial class ClanMatchData
{
    public static ClanMatchData main { get; private set; } = new();
    /// <summary>
    /// Read main afresh each time: a reset puts a new, empty object in its place, and a kept
    /// reference would still show the old battle.
    /// </summary>
    static ClanMatchData() => Loop.Resetting += () => main = new();

    public HttpPacketClanBattleMainInfo? aClanBattleMainInfo { get; set; }

    public void SetClanMatchData(HttpPacketClanBattleMainInfo reply)
    {
        aClanBattleMainInfo = reply;
        LocalNotificationMgr.instance._SetClanRoundStartNoti();
    }

    public bool aIsAllOpenScore => aClanBattleMainInfo?.vScoreOpenHoles is { Count: ClanRules.cHoles };

    public ClanBattleRound? GetMyClanBattleRound(int round) => Known(aClanBattleMainInfo?.vRoundInfos, nameof(GetMyClanBattleRound))?.Find(info => info.aRound == round);
    public ClanBattleRound? GetOtherClanBattleRound(int round) => Known(aClanBattleMainInfo?.vTargetRoundInfos, nameof(GetOtherClanBattleRound))?.Find(info => info.aRound == round);
    public Clan? GetOtherClan(int round) => GetOtherClanBattleRound(round) is { } other ? aClanBattleMainInfo?.vTargetClanInfos.Find(clan => clan.aID == other.aClanId) : null;
    public ClanBattleHoleScoreRanker? GetRoundBestPlayer(int hole) => Known(aClanBattleMainInfo?.vHoleTopScores, nameof(GetRoundBestPlayer))?.Find(best => best.aHole == hole);
    public bool IsHoleScoreOpened(int hole) => Known(aClanBattleMainInfo?.vScoreOpenHoles, nameof(IsHoleScoreOpened))?.Contains(hole) == true;
    public string? GetMyRoundScore(int round, int hole) => Score(GetMyClanBattleRound(round), hole, nameof(GetMyRoundScore));
    public string? GetOtherRoundScore(int round, int hole) => Score(GetOtherClanBattleRound(round), hole, nameof(GetOtherRoundScore));

    public void UpdateMyClanBattleRound(ClanBattleRound round) =>
        Replace(Known(aClanBattleMainInfo?.vRoundInfos, nameof(UpdateMyClanBattleRound)), round, old => old.aRound == round.aRound);

    /// <summary>
    /// Both round and aTargetClanId must fit, so an entry of the same round with another target
    /// stays as it is.
    /// </summary>
    public void UpdateOtherClanBattleRound(ClanBattleRound round) =>
        Replace(Known(aClanBattleMainInfo?.vTargetRoundInfos, nameof(UpdateOtherClanBattleRound)), round, old => old.aRound == round.aRound && old.aTargetClanId == round.aTargetClanId);

    /// <summary>Those of another round than the reply's are of no use any more.</summary>
    public void UpdateScoreOpenHoles(int round, List<int> holes)
    {
        if (aClanBattleMainInfo is not { } info) Logger.LogError("UpdateScoreOpenHoles data is null!");
        else if (info.vRound == round) info.vScoreOpenHoles = holes;
    }

    static void Replace(List<ClanBattleRound>? list, ClanBattleRound round, Predicate<ClanBattleRound> fits)
    {
        // A missing list yields null and no match yields -1; neither passes the pattern, so
        // entries are replaced but never added.
        if (list?.FindIndex(fits) is >= 0 and var index) list[index] = round;
    }

    static List<T>? Known<T>(List<T>? list, string operation)
    {
        if (list == null) Logger.LogError($"{operation} data is null!");
        return list;
    }

    /// <summary>
    /// Holes count from 1 in a comma-separated text: with "4,3,5" hole 2 gives "3", while 0 or 4
    /// logs an error and gives null. A round without scores gives null and logs nothing.
    /// </summary>
    static string? Score(ClanBattleRound? round, int hole, string operation)
    {
        if (round is not { aScores.Length: > 0 }) return null;
        var scores = round.aScores.Split(',');
        if (hole >= 1 && hole <= scores.Length) return scores[hole - 1];
        Logger.LogError($"{operation} lIdx over!");
        return null;
    }
}
