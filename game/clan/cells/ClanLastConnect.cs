/*
 * Shows either that a member is connected or how long ago the last login was, in the largest whole
 * unit.
 */
namespace TeeSurge;

/// <summary>When a member was last here, or that he is here now.</summary>
public sealed class ClanLastConnect : Component
{
    const string cDayOverString = "Time_Expression_Connecting_day", cDayUnderString = "Time_Expression_Connecting_hr", cHourUnderString = "Time_Expression_Connecting_min";

    public Node vLastConnect = null!, vNowConnect = null!;
    public Text vLastTime = null!;

    /// <summary>
    /// Expects UTC. 26 hours give 1 day, the rest being dropped; 45 seconds give 0 minutes. A time
    /// in the future also ends as 0 minutes.
    /// </summary>
    public static string Ago(DateTime pThen)
    {
        var span = TimeUtil.UtcNow - pThen;
        return span.Days >= 1 ? Words.Of(cDayOverString, span.Days) : span.Hours >= 1 ? Words.Of(cDayUnderString, span.Hours) : Words.Of(cHourUnderString, Math.Max(0, span.Minutes));
    }

    public void Init(DateTime pLastLogin, bool pConnected)
    {
        vLastTime.Value = Ago(pLastLogin);
        SetConnect(pConnected);
    }

    public void SetConnect(bool pConnected)
    {
        vNowConnect.Show(pConnected);
        vLastConnect.Show(!pConnected);
    }
}
