namespace TeeSurge;

/// <summary>One gift of a tier: what it is, how it looks and what it's called.</summary>
/// <param name="Type">A bag by its kind is one of the golfer's highest tour.</param>
readonly record struct PassGift(REWARD_TYPE Type, int Code, int Amount)
{
    const int cClubShow = 3;
    static readonly SpriteAtlas sClubs = new("Club");

    public static PassGift Of(SurgePassGoods pTier, int pSlot) => pSlot switch
    {
        0 => new((REWARD_TYPE)pTier.aItemType1, pTier.aItemCode1, pTier.aItemAmount1),
        1 => new((REWARD_TYPE)pTier.aItemType2, pTier.aItemCode2, pTier.aItemAmount2),
        _ => new((REWARD_TYPE)pTier.aItemType3, pTier.aItemCode3, pTier.aItemAmount3),
    };

    /// <summary>As a pass that isn't doubled gives it.</summary>
    public static PassGift Plain(SurgePassGoods pTier, int pSlot) => pSlot switch
    {
        1 => new((REWARD_TYPE)pTier.PlainType2, pTier.PlainCode2, pTier.PlainAmount2),
        2 => new((REWARD_TYPE)pTier.PlainType3, pTier.PlainCode3, pTier.PlainAmount3),
        _ => Of(pTier, pSlot),
    };

    public bool IsBag => Type is REWARD_TYPE.GOLFBOX or REWARD_TYPE.GOLFBOX_RATE or REWARD_TYPE.SURGE_PASS_GOLFBOX_RATE;

    /// <summary>None for what is no bag.</summary>
    public GolfBoxSpec? Bag => Type switch
    {
        REWARD_TYPE.GOLFBOX => GolfBoxSpecTable.get.GetSpec(Code),
        REWARD_TYPE.GOLFBOX_RATE or REWARD_TYPE.SURGE_PASS_GOLFBOX_RATE => GolfBoxSpecTable.get.GetSpec(GolfBagTypeSpecTable.get.GetSpec(Code, GameUserData.main.aMaxTour)?.aGolfBagID ?? 0),
        _ => null,
    };

    /// <summary>How its opening is shown.</summary>
    public int ShowGrade => IsBag ? Bag?.aBoxRating ?? 1 : cClubShow;

    public Sprite? Picture => Type switch
    {
        REWARD_TYPE.GOLFCLUB => sClubs.GetSprite(GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(Code, 1))?.aClubIconName ?? ""),
        REWARD_TYPE.GOLFBALL => GolfBallSpecTable.get.GetSpec(Code) == null ? null : GolfBallSpecTable.get.GetSpecSprite(Code, Code.ToString()),
        REWARD_TYPE.COIN => Assets.Load<Sprite>(Amount < 400 ? "coin" : "coins_2"),
        REWARD_TYPE.GEM => Assets.Load<Sprite>(GemPicture),
        _ => Bag is { } bag ? CommonRewardSlot.BagSprite(bag.GetSpriteName()) : null,
    };

    string GemPicture => GameConfig.get is var config && Amount >= config.aNewPassGemIcon03 ? "surge_pass_reward_icon_04"
        : Amount >= config.aNewPassGemIcon02 ? "surge_pass_reward_icon_03" : Amount >= config.aNewPassGemIcon01 ? "surge_pass_reward_icon_02" : "surge_pass_reward_icon_01";

    /// <summary>What stands in its cell.</summary>
    public string Label => Type switch
    {
        REWARD_TYPE.GOLFCLUB => "X" + Amount,
        REWARD_TYPE.GOLFBALL => $"{GolfBallSpecTable.get.GetSpec(Code)?.GetBallNameString()} X{Amount}",
        REWARD_TYPE.COIN or REWARD_TYPE.GEM => Words.Of(Amount),
        _ => Bag?.GetBoxName() ?? "",
    };

    /// <summary>The same where no picture stands beside it.</summary>
    public string Name => Type switch
    {
        REWARD_TYPE.COIN => Words.Of("PassOffer_Coins", Label),
        REWARD_TYPE.GEM => Words.Of("PassOffer_Gems", Label),
        REWARD_TYPE.GOLFCLUB => $"{Label} {GolfClubSpecTable.get.GetSpec(Code, 1)?.GetClubNameString()}",
        _ => Label,
    };
}
