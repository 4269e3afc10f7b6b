namespace TeeSurge.Server;

/// <summary>What a purchase brings the others of the clan.</summary>
public sealed partial class Clans
{
    const int FeeOfFirstTour = 100;

    /// <summary>Coins are written for tour 1; who gets them has them in fees of his own.</summary>
    public void Gift(Player buyer, string product)
    {
        if (buyer.Info.aClanId == 0 || ShopClanBonusSpecTable.get.GetSpec(product, 0) is not { } bonus || World.Clans.Peek(buyer.Info.aClanId) is not { } clan) return;
        foreach (var member in clan.Members)
        {
            if (member.aGSN <= 0 || member.aGSN == buyer.Gsn || World.Players.Get(member.aGSN) is not { } other) continue;
            other.Send(new() { aTitle = "CLAN_BONUS", aMessage = $"{buyer.Info.aNickname?.Replace(',', ' ')},{bonus.aItemNameKey}", aRewardData = Fitting(other, new((REWARD_TYPE)bonus.aRewardType, bonus.aRewardCode, bonus.aRewardCount)) }, Now);
        }
    }
}
