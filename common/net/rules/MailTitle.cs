using System.Globalization;

namespace TeeSurge;

/// <summary>A mail's title names its kind and values. The server writes it, the inbox makes a sentence of it.</summary>
public static class MailTitle
{
    /// <summary>The mail's message is the key of a text.</summary>
    public const string cKey = "KEY", cComeback = "COMEBACK", cLeftBehind = "SETTLEQUEST", cClanRoad = "SETTLECLANQUESTGOODS", cBattleRound = "CLANBATTLEROUND";
    /// <summary>The rarest play of a day, and the places of a week.</summary>
    public const string cDailyBest = "DAILYBEST", cWeeklyBest = "WEEKLYBEST";
    /// <summary>Paid for, and delivered late.</summary>
    public const string cBought = "EFFECTUATE";

    public static string Of(string pKind, params ReadOnlySpan<object> pValues)
    {
        List<string> parts = [pKind];
        foreach (var value in pValues) parts.Add(Convert.ToString(value, CultureInfo.InvariantCulture) ?? "");
        return string.Join(',', parts);
    }
}
