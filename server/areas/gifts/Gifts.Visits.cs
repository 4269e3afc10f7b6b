namespace TeeSurge.Server;

/// <summary>The daily visit to the feeds.</summary>
public sealed partial class Gifts
{
    void RegisterVisits()
    {
        On<HttpPacketFeedReward>((me, _) =>
        {
            if (IsTodayFor(me, me.FeedDay)) return;
            me.FeedDay = Now;
            me.Send(new() { aTitle = TextKey, aMessage = "Inbox_Gift_Feed", aRewardData = new(REWARD_TYPE.GEM, 0, GameConfig.get.aFreeGemValue) }, Now);
        });
    }

    /// <summary>The first visit of each day finds a gift; the longer somebody was away, the larger.</summary>
    void Greet(Player me)
    {
        if (IsToday(me.VisitDay)) return;
        var days = me.VisitDay == default ? 0 : (Now.Date - me.VisitDay.Date).Days;
        me.VisitDay = Now;
        var row = ComebackRewardSpecTable.get.aSpecs.Values.Where(row => row.aDay <= days).MaxBy(row => row.aDay);
        if (row != null) me.Send(new() { aTitle = MailTitle.Of(MailTitle.cComeback), aRewardData = Clans.Fitting(me, new((REWARD_TYPE)row.aItemType, row.aItemCode, row.aItemCount)) }, Now);
    }

    void VisitsLobby(Player me, HttpPacketLobbyInfo to) => to.vLobbyInfo.aFeedInfo = new() { aRecvDate = me.FeedDay };
}
