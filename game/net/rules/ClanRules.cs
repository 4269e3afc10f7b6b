namespace TeeSurge;

/// <summary>What clans may do and what it costs: buttons and editors ask here, and the server does.</summary>
public static class ClanRules
{
    /// <summary>Gems for founding a clan.</summary>
    public const int cFounding = 100;
    public const int cShortestName = 2, cLongestName = 15, cLongestIntroduction = 50;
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
        : pText.Contains("  ") || pText.StartsWith(' ') || pText.EndsWith(' ') || pText.Contains(',') ? "ClanName_Rule_Special" : null;

    public static bool IsEmblem(params ReadOnlySpan<int> pPieces)
    {
        for (var i = 0; i < pPieces.Length; i++)
            if (pPieces[i] < 1 || pPieces[i] > aEmblemChoices[i]) return false;
        return pPieces.Length == aEmblemChoices.Count;
    }

    /// <summary>Whoever has left the lowest league may found a clan.</summary>
    /// <param name="pDivision">The golfer's highest.</param>
    public static bool CanFound(int pDivision) => pDivision >= cFoundingLeague;
}
