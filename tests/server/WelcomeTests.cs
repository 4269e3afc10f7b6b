using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

public sealed class WelcomeTests : LocalWorld
{
    /// <summary>One gift for each claim; who leaves one behind finds it with the next.</summary>
    [Fact]
    public void ThreeDaysBringThreeGifts()
    {
        Begin();
        List<WelcomeReward> gifts = [];
        void Claim()
        {
            if (Ask(new HttpPacketWelcomeReward()) is { } reply) gifts.Add(Assert.Single(reply.vWelcomeReward));
        }
        Claim();
        Claim();
        Assert.Single(gifts);
        mNow = mNow.AddDays(1);
        Ask(new HttpPacketLobbyInfo());
        mNow = mNow.AddDays(1);
        for (var i = 0; i < 4; i++) Claim();
        Assert.Equal([REWARD_TYPE.COIN, REWARD_TYPE.GEM, REWARD_TYPE.GOLFCLUB], gifts.Select(gift => (REWARD_TYPE)gift.aRewardType));
        // The show of a club needs its cards.
        Assert.NotEmpty(gifts[2].aGolfRewardList!.aRewardList);
        Assert.Contains(gifts[2].aFinalAfterReward!.aGolfClubDic!.aClubDic.Keys, Me.Clubs.aClubDic.ContainsKey);
    }
}
