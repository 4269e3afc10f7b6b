namespace TeeSurge;

/// <summary>A ball with what it can do, and its packs if it is sold here.</summary>
public sealed class GolfBagBallBuyInfoPopup : BasePopup, IDealPopup
{
    const float cBeside = 308;

    public Text vTitle = null!, vCount = null!;
    public Image vStage = null!;
    public TurningBall vBall = null!;
    /// <summary>Wind, power, spin, arrow.</summary>
    public List<Text> vSkills = [];
    /// <summary>The smallest first; a heap shows how large it is.</summary>
    [Optional] public List<BallPack> vPacks = [];
    [Optional] public NewUIButton? vChoose;
    /// <summary>In place of the packs.</summary>
    [Optional] public NShopOfferPopupEvent? vOffer;

    int mBall;
    Deal? mDeal;
    bool mIsOverList;

    public Deal? aDeal => aActiveStatus ? mDeal : null;

    /// <summary>The balls of an offer arrive when its bag is empty.</summary>
    protected override void WhenCreated()
    {
        base.WhenCreated();
        Hear(GameUserData.Changed, () =>
        {
            if (Node.ActiveInTree && aActiveStatus) ShowCount();
        });
    }

    /// <param name="special">What the day has of it, in place of the usual packs.</param>
    /// <param name="isOverList">It lies over the list of balls. There one finds the largest pack alone or, while it runs, an offer with this ball.</param>
    /// <param name="lockedUntil">The tour that opens the special; 0 for what can be bought.</param>
    public void Init(GolfCustomBall ball, Deal? special = null, bool isOverList = false, int lockedUntil = 0)
    {
        (mBall, mDeal, mIsOverList) = (ball.aBallCode, special, isOverList);
        vTitle.Value = ball.aBallName;
        vStage.Sprite = Assets.Load<Sprite>(GolfBagBallPopup.sGrounds[Math.Clamp(ball.aGolfBallSpec.aGrade, 1, 4) - 1]);
        vBall.Show(mBall);
        var skills = GolfBagBallPopup.SkillsOf(ball);
        for (var i = 0; i < vSkills.Count; i++) vSkills[i].Value = skills[i];
        var offer = isOverList ? GameUserData.main.aShopData.aShopSpecialOffersData?.Running().Find(Brings) : null;
        if (vOffer)
        {
            vOffer.Node.Active = offer != null;
            if (offer != null) vOffer.Init(offer, _ => Again(), true);
        }
        for (var i = 0; i < vPacks.Count; i++)
        {
            var pack = offer != null || isOverList && i < vPacks.Count - 1 ? null
                : special != null ? i == 1 ? special : null
                : ShopGolfBallSpecTable.get.GetSpec(mBall, i + 1) is { } row ? Deal.Of(DealKind.Ball, row.aShopGolfBall_ID) : null;
            vPacks[i].Node.Active = pack != null;
            if (pack == null) continue;
            vPacks[i].Init(pack, i + 1, Buy, lockedUntil);
            vPacks[i].Node.Rect!.Position = vPacks[i].Node.Rect!.Position with { X = isOverList ? 0 : (i - 1) * cBeside };
        }
        ShowCount();
        ActivePopup();
    }

    bool Brings(ShopDataSpecialOffer offer) => offer.aDeal is { } deal && Array.Exists(deal.Gives, goods => goods.aRewardType == REWARD_TYPE.GOLFBALL && goods.aCode == mBall);

    /// <summary>The offer was bought or is over.</summary>
    void Again()
    {
        if (this && aActiveStatus && GolfCustomBall.GetInstance(mBall) is { } ball) Init(ball, null, mIsOverList);
    }

    public override void OnClickClose()
    {
        base.OnClickClose();
        if (mIsOverList && FrontPopupMgr.aBallList is { } list) list.Recount();
    }

    void ShowCount()
    {
        var (count, isUsual) = (Owned?.aBallCount ?? 0, mBall == GolfCustomBall.cDefaultBall);
        vCount.Value = isUsual ? Words.Of("GolfBags_BallInfo_Unlimited") : Words.Of("Shop_You_Have", Words.Of(count));
        if (vChoose) GolfBagBallPopup.ShowChoice(vChoose, mBall, isUsual || count > 0);
    }

    GolfCustomBall? Owned => GameUserData.main.aGolfInven.GetBallList().Find(ball => ball.aBallCode == mBall);

    public void Sample() => Init(GolfCustomBall.GetInstance(2006, 48)!);

    void Buy(Deal deal) => ShopTill.Buy(deal, result =>
    {
        if (this && mBall == deal.Gives[0].aCode && result != PayResult.Refused) OnClickClose();
    }, () =>
    {
        if (FrontPopupMgr.aBallList is { aActiveStatus: true } list) list.OnClickClose();
    });

    public void OnClickChoose()
    {
        if (Owned is not { } ball) return;
        GameUserData.main.SetSelectBall(ball);
        GameUserData.main.SetMatchBall(ball);
        OnClickClose();
    }
}

/// <summary>So many balls for so many gems.</summary>
public sealed class BallPack : Component
{
    public Text vCount = null!, vPrice = null!;
    public List<Image> vHeap = [];
    public TourLock vLock = null!;

    Deal? mDeal;
    Action<Deal>? mBuy;

    /// <param name="heap">How many balls the picture shows.</param>
    /// <param name="lockedUntil">The tour that opens it; 0 for what can be bought.</param>
    public void Init(Deal deal, int heap, Action<Deal> buy, int lockedUntil)
    {
        vLock.Show(lockedUntil);
        (mDeal, mBuy) = (deal, buy);
        vCount.Value = $"x{deal.Gives[0].aCount}";
        vPrice.Value = deal.aPriceText;
        for (var i = 0; i < vHeap.Count; i++)
        {
            vHeap[i].Node.Active = i < heap;
            if (heap == 1) vHeap[i].Node.Rect!.Position = default;
            vHeap[i].Sprite = Assets.Load<Sprite>(deal.Gives[0].aCode.ToString());
        }
    }

    public void OnClickBuy()
    {
        if (mDeal is { } deal) mBuy?.Invoke(deal);
    }
}
