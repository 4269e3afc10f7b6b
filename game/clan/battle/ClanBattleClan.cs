namespace TeeSurge;

/// <summary>A clan by name, flag and emblem.</summary>
public class ClanNameNationEmblemItem : Component
{
    [Optional] public Text? vName;
    [Optional] public NationFlag? vFlag;
    [Optional] public ClanEmblemIcon? vEmblem;

    public void Set(string pName, string? pIcon, int[] pEmblem)
    {
        if (vName) vName.Value = pName;
        if (vFlag) vFlag.SetFlag(pIcon);
        if (vEmblem) vEmblem.Init(pEmblem);
    }

    public void Set(ClanInfoData? pClan)
    {
        if (pClan != null) Set(pClan.aClanName, pClan.aNationIconName, pClan.aEmblemValues);
    }

    /// <summary>The player's own clan.</summary>
    public static ClanInfoData? aMine => GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData;
    public static ClanInfoData? Of(GameNetworkProtocol.Clan? pClan) => pClan == null ? null : new(pClan);
}

/// <summary>A clan with its total of a round, or its result on a hole.</summary>
public sealed class ClanHoleSelectAccScore : ClanNameNationEmblemItem
{
    const string cNone = "9999";

    public Text vScore = null!;

    public void SetMinusScore(string? pScore) => vScore.Value = string.IsNullOrEmpty(pScore) || pScore == cNone ? "-" : Signed(pScore);
    public void SetQuestionScore(string? pScore) => vScore.Value = string.IsNullOrEmpty(pScore) || pScore == cNone ? "?" : Signed(pScore);

    /// <summary>What is above par says so.</summary>
    public static string Signed(string pScore) => int.TryParse(pScore, out var score) && score > 0 ? $"+{score}" : pScore;
}
