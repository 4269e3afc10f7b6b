namespace TeeSurge;

/// <summary>What clans may do and what it costs: buttons and editors ask here, and the server does.</summary>
public static class ClanRules
{
    /// <summary>Gems for founding a clan.</summary>
    public const int cFounding = 100;
    public const int cShortestName = 2, cLongestName = 15, cLongestIntroduction = 50;
    /// <summary>Letters in a line of the chat.</summary>
    public const int cLongestLine = 249;
    /// <summary>The lowest division whose golfers may found one.</summary>
    public const int cFoundingLeague = 1002;

    /// <summary>How many choices an emblem has: shape and colour of the icon, shape and colour of the ground.</summary>
    public static IReadOnlyList<int> aEmblemChoices { get; } = [12, 10, 8, 10];

    /// <summary>The text of the rule that a name breaks; none for a good one.</summary>
    /// <param name="pWord">The forbidden word.</param>
    public static string? NameFault(string pName, out string pWord)
    {
        pWord = "";
        if (pName.Length < cShortestName) return "ClanName_Rule_Min";
        return pName.Length > cLongestName ? "ClanName_Rule_Max" : TextFault(pName, "Clan_Create_Name_Rule_Forbidden", out pWord);
    }

    /// <inheritdoc cref="NameFault"/>
    public static string? IntroductionFault(string pText, out string pWord)
    {
        pWord = "";
        return pText.Length > cLongestIntroduction ? "Clan_Introduce_Rule_Limit" : TextFault(pText, "Clan_Create_Introduce_Rule_Forbidden", out pWord);
    }

    static string? TextFault(string pText, string pForbidden, out string pWord) =>
        ForbiddenSpecTable.get.HasForbiddenText(pText, out pWord) ? pForbidden
        : pText.Contains("  ") || pText.StartsWith(' ') || pText.EndsWith(' ') || pText.Contains(',') ? "ClanName_Rule_Special"
        : pText != "" && !NameLetters.AreReadable(pText) ? "ClanName_Rule_Unseen" : null;

    public static bool IsEmblem(params ReadOnlySpan<int> pPieces)
    {
        for (var i = 0; i < pPieces.Length; i++)
            if (pPieces[i] < 1 || pPieces[i] > aEmblemChoices[i]) return false;
        return pPieces.Length == aEmblemChoices.Count;
    }

    /// <summary>Whoever has left the lowest league may found a clan.</summary>
    /// <param name="pDivision">The golfer's highest.</param>
    public static bool CanFound(int pDivision) => pDivision >= cFoundingLeague;

    /// <summary>In a round of a battle.</summary>
    public const int cHoles = 18;
    /// <summary>A hole that nobody has played counts as many strokes above par; the total of a clan that didn't play at all.</summary>
    public const int cUnplayed = 2, cNoTotal = 9999;
    const int cPricesOfPlays = 10, cPricesOfOpenings = 9;

    static int Value(string pName) => ClanBattleMatchSpecTable.get.GetValue(pName);

    /// <summary>Gems for one more hole of a battle's round. It stays at the highest price.</summary>
    /// <param name="pPaidPlays">So far in this round.</param>
    public static int PlayCost(int pPaidPlays)
    {
        var top = Math.Max(0, Value("AdditionalPlayMaxCount") - 1);
        return Value($"AdditionalPlayCost_{Math.Min(Math.Min(pPaidPlays, top) + 1, cPricesOfPlays)}");
    }

    /// <summary>Coins for a look at one more result of the other clan; the first ones are free.</summary>
    /// <param name="pOpened">So far in this round.</param>
    public static long OpenCost(int pDivision, int pOpened)
    {
        var count = pOpened - Value("ScoreOpenCount") + 1;
        return count < 1 ? 0 : ClanBattleScoreOpenSpecTable.get.GetOpenCost(pDivision, Math.Min(count, cPricesOfOpenings));
    }

    /// <summary>A hole that begins in the last minute of its round would end after it, and not count.</summary>
    public static bool IsTooLate(DateTime pNow, DateTime pRoundEnd) => pNow >= pRoundEnd.AddMinutes(-1);

    /// <summary>What a round came to; none for a hole that nobody has played.</summary>
    public static int Total(IReadOnlyList<int?> pHoles) => pHoles.All(hole => hole == null) ? cNoTotal : pHoles.Sum(hole => hole ?? cUnplayed);

    /// <summary>What a round's end brings each golfer who has played in it.</summary>
    public static int RoundPoints(GameNetworkProtocol.ClanBattleRound.RESULT pResult, int pTotal) => pResult switch
    {
        GameNetworkProtocol.ClanBattleRound.RESULT.WIN => Value("RoundWinClanPoint") + Math.Max(0, -pTotal) * Value("RoundWinAddClanPoint"),
        GameNetworkProtocol.ClanBattleRound.RESULT.DRAW => Value("RoundDrawClanPoint"),
        GameNetworkProtocol.ClanBattleRound.RESULT.LOSE => Value("RoundLoseClanPoint"),
        _ => 0,
    };

    /// <summary>The bag for a place in the battle: its grade stands in the table, its tour is the golfer's highest.</summary>
    public static GolfBoxSpec? BattleBag(int pBox, int pTour) => GolfBoxSpecTable.get.GetSpec(pBox) is not { } row ? null : GolfBoxSpecTable.get.GetSpec(row.aBoxRating, pTour) ?? row;
}
