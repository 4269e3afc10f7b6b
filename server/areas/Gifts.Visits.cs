/*
 * Mails a gem gift on the first feed visit of a calendar day; me.FeedDay both stops a second one
 * and tells the lobby when the last was given.
 */
namespace TeeSurge.Server;

/// <summary>The daily visit to the feeds.</summary>
public sealed partial class Gifts
{
    void RegisterVisits()
    {
        On<HttpPacketFeedReward>((me, _) =>
        {
            if (me.FeedDay.Date == Now.Date) return;
            me.FeedDay = Now;
            me.Send(new() { aTitle = TextKey, aMessage = "Inbox_Gift_Feed", aRewardData = new(REWARD_TYPE.GEM, 0, GameConfig.get.aFreeGemValue) }, Now);
        });
    }

    void VisitsLobby(Player me, HttpPacketLobbyInfo to) => to.vLobbyInfo.aFeedInfo = new() { aRecvDate = me.FeedDay };
}
