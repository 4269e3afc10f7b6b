/*
 * Ties the gift subjects together: Register sets up the handlers of each, Login leads to the
 * greeting for a returning golfer, and Lobby lets each subject fill in its share of the packet.
 * The rewards for a review and for the tutorial, the testers' reward and the list of abuse reports
 * are handled here directly.
 */
namespace TeeSurge.Server;

/// <summary>Rewards for videos, feeds, reviews and returning day by day; each subject has its own file.</summary>
public sealed partial class Gifts : Area
{
    const int TutorialGems = 50;
    const int TestCoins = 100_000, TestGems = 10_000, TestBall = 2004, TestClub = 1101, TestCount = 50;
    /// <summary>As a mail's title: the message is a text's key.</summary>
    const string TextKey = "KEY";

    public override void Register()
    {
        RegisterWelcome();
        RegisterPackages();
        RegisterVideos();
        RegisterVisits();
        On<HttpPacketGetReviewGold>((me, packet) =>
        {
            // The flag aReviewed pays once: it is read here and set to 1 below. A repeated request
            // still gets the balance, but no coins.
            if (me.Info.aReviewed == 0) Grants.Give(me, new RewardData(REWARD_TYPE.COIN, 0, packet.vAddCoins = FreeCoins.ForReview));
            (packet.vCoins, packet.vReviewed) = (me.Info.aCoins, me.Info.aReviewed = 1);
        });
        On<HttpPacketTutorialReward>((me, packet) =>
        {
            // Works like the review: only a flag of 0 pays, and it is 1 afterwards.
            if (me.Info.aTutorialReward == 0) Grants.Give(me, new RewardData(REWARD_TYPE.GEM, 0, packet.vAddGem = TutorialGems));
            (me.Info.aTutorialReward, packet.vGems) = (1, me.Info.aGems);
        });
        On<SocketRequestTesterReward>((me, message) =>
        {
            // Without the developer setting the request ends here, with no answer and no error.
            if (!World.Settings.Developer) return;
            // Balls and clubs need an item code, so GOLFBALL gives 50 of 2004; other kinds go with
            // code 0.
            var (code, count) = message.vRewardType switch
            {
                REWARD_TYPE.COIN => (0, TestCoins), REWARD_TYPE.GEM => (0, TestGems), REWARD_TYPE.GOLFBALL => (TestBall, TestCount), REWARD_TYPE.GOLFCLUB => (TestClub, TestCount), _ => (0, TestCount),
            };
            World.Tell(me.Gsn, new SocketResponseTesterReward { vFinalAfterReward = Grants.Give(me, new RewardData(message.vRewardType, code, count)).Final });
        });
        On<HttpPacketAbuseReport>((me, packet) =>
        {
            // Each record is kept once, but a repeated report gets the same answer.
            if (!me.AbuseReports.Contains(packet.vRecordId)) me.AbuseReports.Add(packet.vRecordId);
            packet.vMatchRecodeId = packet.vRecordId;
        });
    }

    public override void Login(Player me, LoginServerData to) => Greet(me);
    public override void NewPlayer(Player me) => me.Welcome = new() { aAssetId = 1 };

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        to.vTutorialRewardAmount = TutorialGems;
        WelcomeLobby(me, to);
        PackagesLobby(me, to);
        VisitsLobby(me, to);
    }
}
