/*
 * Puts sample offers into the session's shop data, so that the offer screens have something to
 * show. Fill loads the spec tables if they are empty, then replaces the lists of each kind with
 * new objects timed from the server's present time; what those lists held before is gone.
 */
namespace TeeSurge;

/// <summary>Offers of all kinds for whoever looks at the screens: long ones, one that ends soon, one that was bought.</summary>
static class OfferSamples
{
    public static void Fill()
    {
        // Has to come first: the helpers below read their rows from these tables and count on
        // finding them.
        if (ShopSpecialOffersSpecTable.get.aSpecs.Count == 0 && TableSource.aAssetFolder is { } assets) GameStart.LoadServerTables(assets);
        var (shop, now) = (GameUserData.main.aShopData, TimeUtil.ServerUtcNow);
        ShopDataSpecialOffer Offer(int id, double hoursLeft, int state = 2)
        {
            var row = ShopSpecialOffersSpecTable.get.GetSpec(id)!;
            // The start is set back so that start plus active hours lies hoursLeft from now. With
            // 48 active hours and 9.2 left, it is 38.8 hours ago.
            return new() { aSpecialOfferID = id, aType = row.aType, aTypeCheck = row.aTypeCheck, aShard = row.aShard, aGolfBagID = row.aGolfBagMin, aOfferDate = now.AddHours(hoursLeft - row.aActiveTime), aActiveTime = row.aActiveTime, aActive = 1, aState = state };
        }
        // The type is the id without its last two digits: 102 gives 1, 404 gives 4.
        ShopDataSpecialHot Hot(int id) => new() { aHotOfferId = id, aHotType = id / 100, aGolfBagID = ShopSpecialHotSpecTable.get.GetSpec(id)!.aGolfBagId, aOfferDate = now, aActiveTime = 7200, aActive = 1, aState = 2 };
        shop.aShopSpecialOffersData = new() { aSpecialOffers = [Offer(1202, 0.15), Offer(1205, 9.2)] };
        shop.aShopSpecialOffersTourData = new() { aSpecialOffers = [Offer(3005, 40)] };
        shop.aShopSpecialOffersTourLowData = new() { aSpecialOffers = [Offer(3105, 40, 3)] };
        shop.aShopSpecialPackageData = new() { aSpecialOffers = [Offer(1101, 59)] };
        shop.aShopSpecialHotData = new() { aSpecialOffers = [Hot(102), Hot(404)] };
        shop.aShopSpecialGoldData = new() { aShopSpecialGolds = [new() { aSpecialGoldId = 5, aOfferDate = now.Date, aState = 1 }] };
        // Each aTermUid must match an aUid in the terms below, or the carousel drops the offer.
        // The first stands at 1 of 3 bought, the second at 0 of 1.
        shop.aShopSpecialOffersLimitedData = new() { aShopLimitedTimeOffers = [new() { aTermUid = 1, aPayCount = 1 }, new() { aTermUid = 2 }] };
        shop.aShopLimitedTimeOffersTermData = new()
        {
            aShopLimitedTimeOffersTerm =
            [
                new() { aUid = 1, aEndDate = now.AddDays(2.4), aPayLimitCount = 3, aSelect = 1, aGoodsUids = [2, 0, 0, 0, 0, 0, 0] },
                new() { aUid = 2, aEndDate = now.AddDays(2.4), aPayLimitCount = 1, aSelect = 7, aGoodsUids = [21, 22, 23, 24, 25, 26, 27] },
            ],
        };
    }
}
