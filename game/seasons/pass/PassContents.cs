/*
 * Sums up what one line of the pass gives over the whole season, by walking its gifts, adding them
 * up by kind and turning the leading kinds into pictures with texts.
 */
namespace TeeSurge;

/// <summary>All gifts of a line together, the most wanted kinds first.</summary>
/// <param name="Label">Beside its picture.</param>
/// <param name="Name">Where no picture stands beside it.</param>
readonly record struct PassContents(Sprite? Picture, string Label, string Name)
{
    const int cMost = 4;

    public static IReadOnlyList<PassContents> Of(int pSlot)
    {
        var (gems, bags, cards, coins, balls) = (0, 0, 0, 0L, 0);
        foreach (var gift in Gifts(pSlot))
        {
            // A bag counts as one whatever its amount, while the other kinds add up their amounts;
            // gifts of a kind not named here are left out.
            if (gift.IsBag) bags++;
            else if (gift.Type == REWARD_TYPE.GEM) gems += gift.Amount;
            else if (gift.Type == REWARD_TYPE.GOLFCLUB) cards += gift.Amount;
            else if (gift.Type == REWARD_TYPE.COIN) coins += gift.Amount;
            else if (gift.Type == REWARD_TYPE.GOLFBALL) balls += gift.Amount;
        }
        (long Count, string Picture, string Key)[] kinds =
            [(gems, "gem", "PassOffer_Gems"), (bags, "bag_3", "PassOffer_Bags"), (cards, "cards", "PassOffer_Cards"), (balls, "ball", "PassOffer_Balls"), (coins, "coins_1", "PassOffer_Coins")];
        // The order of the array is the ranking. Empty kinds go before the cut to four, so coins
        // drop out when all five kinds occur but move up when, say, balls are missing.
        return [.. kinds.Where(kind => kind.Count > 0).Take(cMost).Select(kind => new PassContents(Assets.Load<Sprite>(kind.Picture),
            kind.Key is "PassOffer_Gems" or "PassOffer_Coins" ? Words.Of(kind.Count) : Words.Of(kind.Key, kind.Count), Words.Of(kind.Key, Words.Of(kind.Count))))];
    }

    static IEnumerable<PassGift> Gifts(int pSlot)
    {
        var pass = NewGolfPassMgr.instance;
        // The old pass keeps its goods by slot, and a missing slot gives an empty line. Tiers are
        // read through Plain, so a doubled pass doesn't raise the sums.
        return pass.aSeasonType == SeasonType.Old ? pass.aPassRewardDict?.GetValueOrDefault(pSlot)?.Select(goods => new PassGift((REWARD_TYPE)goods.aItemType, goods.aItemCode, goods.aItemAmount)) ?? []
            : pass.aSurgePassGoods.Select(tier => PassGift.Plain(tier, pSlot));
    }

    /// <summary>The club whose cards the line gives; none where it gives none.</summary>
    public static Sprite? HeroClub(int pSlot) => Gifts(pSlot).FirstOrDefault(gift => gift.Type == REWARD_TYPE.GOLFCLUB) is { Type: REWARD_TYPE.GOLFCLUB } club ? club.Picture : null;
}
