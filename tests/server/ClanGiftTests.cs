/*
 * Checks the gift that a purchase brings to the other members of a clan, in a world within the
 * test's own process. Each test loads the goods, then a bonus table with a single row, and then
 * calls Mates, which leaves the buyer as the current golfer and returns the friend who receives
 * the gift. The badge is read from the Deal and the gift from the friend's mails, so that both can
 * be compared.
 */
using TeeSurge.Server;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

/// <summary>What the badge on the goods promises the clan is what the others get.</summary>
public sealed class ClanGiftTests : LocalWorld
{
    const long cClan = 1;

    /// <summary>
    /// Replaces the bonus table with one row that names the product for both stores and gives 5
    /// gems; the subkey decides which offer it belongs to.
    /// </summary>
    static void LoadBonus(string product, int subKey) => TableBuilder.LoadServerTable(GolfServerSpecPref.SpecType.SHOP_CLANBONUS,
        $"iosInAppId,androidInAppId,subkey,reward_type,reward_code,reward_count,item_namekey\n{product},{product},{subKey},4,0,5,Common_Gem");

    /// <summary>A friend, and then the buyer, who goes on.</summary>
    Player Mates()
    {
        Begin(name: "friend");
        // The clan has to let people in at once, or both would be left waiting with a request and
        // no gift would reach the friend.
        Do(() => mWorld.Clans.Get(cClan)!.Clan.aJoinType = Clan_Jointype.Auto);
        Assert.NotNull(Ask(new HttpPacketTryClanJoin { vClanId = cClan }));
        // Kept now, because the next Begin makes the buyer the current golfer.
        var friend = Me;
        Begin(name: "buyer");
        Assert.NotNull(Ask(new HttpPacketTryClanJoin { vClanId = cClan }));
        return friend;
    }

    /// <summary>
    /// For the event's package the row must name the offer itself: 1203 fits, 0 and its neighbour
    /// 1204 don't. For the tour's offer it is the other way round, and the row needs 0.
    /// </summary>
    [Theory]
    [InlineData("weekend_package", 1203, 1203, true), InlineData("weekend_package", 1203, 0, false), InlineData("weekend_package", 1203, 1204, false)]
    [InlineData("tour_offer_2", 3002, 0, true), InlineData("tour_offer_2", 3002, 3002, false)]
    public void APackageOfAnEventHasABonusOfItsOwn(string product, int offer, int subKey, bool comes)
    {
        TestTables.LoadSold();
        LoadBonus(product, subKey);
        var friend = Mates();
        Assert.NotNull(Ask(new HttpPacketBuyShopSpecialOffer { vOfferId = offer, vPurchase = new() { vTransactionId = "1", vPurchaseToken = $"{product}:1", vPayId = "1", vUserPayload = $"{offer},0,0" } }));
        // Badge and mail are compared with the same value, so a promise without a gift fails as
        // well as a gift without a promise.
        Assert.Equal((comes, comes), (Deal.Of(DealKind.Offer, offer)!.ClanBonus != null, friend.Mails.Exists(mail => mail.aTitle == "CLAN_BONUS" && mail.aRewardData!.aCount == 5)));
    }

    /// <summary>Purchases cost him nothing.</summary>
    [Fact]
    public void NobodyFillsAnInboxWithGifts()
    {
        TestTables.LoadSold();
        LoadBonus("gem_0", 0);
        var friend = Mates();
        // Gift is called directly and no purchase is made. Of 120 gifts the friend's inbox takes
        // 100.
        for (var i = 0; i < 120; i++) Do(() => mWorld.Area<Clans>().Gift(Me, Deal.Of(DealKind.Gems, 60002)!));
        Assert.Equal(100, friend.Mails.Count(mail => mail.aTitle == "CLAN_BONUS"));
    }

    /// <summary>Both are on the same tour, where coins are worth less than on the first.</summary>
    [Fact]
    public void TheBuyerReadsHowManyCoinsAFriendGets()
    {
        TestTables.LoadSold();
        TableBuilder.LoadServerTable(GolfServerSpecPref.SpecType.SHOP_CLANBONUS, "iosInAppId,androidInAppId,subkey,reward_type,reward_code,reward_count,item_namekey\ngem_0,gem_0,0,3,0,500,Common_Coin");
        var friend = Mates();
        Do(() =>
        {
            // These trophies open the tours up to the seventh, where the 500 coins of the table
            // become 40,000, eighty times as many.
            friend.Accum.aTotalTrophies = 2_700;
            friend.OpenTours();
            mWorld.Area<Clans>().Gift(Me, Deal.Of(DealKind.Gems, 60002)!);
        });
        Assert.Equal((7, 40_000), (friend.HighestTour, friend.Mails.Single(mail => mail.aTitle == "CLAN_BONUS").aRewardData!.aCount));
        LocalizingTable.get.SetLanguage(LocalizingLanguage.English);
        // The source of the texts has to be set before Reload, which reads them through it.
        LocalizingTable.get.aFuncLoadCSVText = name => TableSource.Texts.LoadText(name) ?? "";
        LocalizingTable.get.Reload();
        // The text is made for the friend's tour, and has to name the same 40,000 that lie in his
        // mail.
        Assert.Equal("For your clan: Coins x40,000", Deal.Of(DealKind.Gems, 60002)!.ClanBonus!.GetTooltipRewardText(friend.HighestTour));
    }
}
