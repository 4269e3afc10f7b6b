/*
 * Shows one reward by switching on the nodes that suit its type and hiding the others. Init sends
 * clubs to ShowClub and bags to ShowBag; balls, coins, gems and pass points share vIcon and vText.
 * Slots can be filled again, so each path sets the visibility of the icons and text itself, except
 * where a bag can't be resolved and Init stops early.
 */
namespace TeeSurge;

/// <summary>Shows a reward of any type.</summary>
public sealed class CommonRewardSlot : Component
{
    const string cDefaultBag = "golf_bag_01", cDefaultClub = "1101";

    public Image vIcon = null!, vBagIcon = null!;
    [Optional] public Image? vClubIcon, vOutline;
    public Text vText = null!;
    [Optional] public Node? vClubObj, vLegendaryObj;
    public SpriteAtlas vGoodsAtlas = new("Goods"), vClubAtlas = new("Club"), vSlotAtlas = new("Slot");
    [Optional] public For_Objects_Active? vChristmasEvent;

    /// <param name="pRating">The rating of a bag that has no row of its own.</param>
    public void Init(RewardData pReward, int pRating = 0)
    {
        Show(vLegendaryObj, false);
        var type = pReward.aRewardType;
        if (type == REWARD_TYPE.GOLFCLUB)
        {
            ShowClub(pReward.aCode);
            return;
        }
        // ShowBag runs here for its effect on vBagIcon too; when it fails, the nodes below keep
        // their former visibility.
        if (type == REWARD_TYPE.GOLFBOX && !ShowBag(pReward.aCode, pRating)) return;
        (Sprite?, Color) look = type switch
        {
            REWARD_TYPE.GOLFBALL => (BallSprite(pReward.aCode), Color.White),
            REWARD_TYPE.COIN => (vGoodsAtlas.GetSprite("goodsicon_gold"), ColorUtil.cCoin),
            REWARD_TYPE.GEM => (vGoodsAtlas.GetSprite("goodsicon_gem"), ColorUtil.cGem),
            REWARD_TYPE.PASS_POINT => (vGoodsAtlas.GetSprite("goodsicon_passpoint"), vText.Color),
            _ => (null, vText.Color),
        };
        // Has to name the same types as the arms above that give a picture. A type missing here
        // shows neither icon nor text, whatever its arm returns.
        var hasText = type is REWARD_TYPE.GOLFBALL or REWARD_TYPE.COIN or REWARD_TYPE.GEM or REWARD_TYPE.PASS_POINT;
        Show(vBagIcon.Node, type == REWARD_TYPE.GOLFBOX);
        Show(vIcon.Node, hasText);
        Show(vText.Node, hasText);
        Show(vClubObj, false);
        if (!hasText) return;
        // A missing sprite leaves the former one in place, while text and colour are still
        // updated.
        if (look.Item1 is { } sprite) vIcon.Sprite = sprite;
        vText.Value = type == REWARD_TYPE.COIN ? StringBuilderUtil.get.GetCoinKM(pReward.aCount) : pReward.aCount.ToString();
        vText.Color = look.Item2;
        // Has to follow the change of sprite, since the size is taken from it.
        vIcon.SetNativeSize();
    }

    static void Show(Node? pNode, bool pOn)
    {
        if (pNode) pNode.Active = pOn;
    }

    void ShowClub(int pCode)
    {
        Show(vIcon.Node, false);
        Show(vBagIcon.Node, false);
        Show(vText.Node, false);
        Show(vClubObj, true);
        // If no club or icon name is found, the picture of club 1101 is shown.
        var icon = GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(pCode, 1))?.aClubIconName ?? cDefaultClub;
        if (vClubIcon) vClubIcon.Sprite = vClubAtlas.GetSprite(icon);
    }

    /// <summary>
    /// Tries the bag's own row, then the picture for the rating, then the default bag. It returns
    /// false only for a rating other than 0 that has no row; with rating 0 the default bag counts
    /// as success.
    /// </summary>
    bool ShowBag(int pCode, int pRating)
    {
        if (GolfBoxSpecTable.get.GetSpec(pCode) is { } box)
        {
            if (BagSprite(box.GetSpriteName()) is { } known) vBagIcon.Sprite = known;
            return true;
        }
        var detail = pRating == 0 ? null : GolfBoxDetailSpecTable.get.GetSpec(pRating);
        var picture = BagSprite(detail?.aImageName);
        // The picture of a rating may lie among the bag icons or the championship images, so the
        // second place is tried when the first has none.
        if (!picture && detail != null) picture = AssetBundleMgr.get.LoadImg(detail.aImageName, AssetBundleMgr.IMG_CATEGORY.CHAMPS);
        vBagIcon.Sprite = picture ? picture : BagSprite(cDefaultBag);
        if (pRating == 0 || detail != null) return true;
        Logger.LogError("CommonRewardcSlot GolfBoxDetailSpec is NULL!");
        return false;
    }

    /// <summary>
    /// Checks the table first, so an unknown ball gives null and no sprite is asked for.
    /// </summary>
    static Sprite? BallSprite(int pCode) => GolfBallSpecTable.get.GetSpec(pCode) == null ? null : GolfBallSpecTable.get.GetSpecSprite(pCode, pCode.ToString());

    internal static Sprite? BagSprite(string? pName) => pName == null ? null : AssetBundleMgr.get.LoadImg(pName, AssetBundleMgr.IMG_CATEGORY.BAG_ICON);

    public void SetOutline(string pSpriteName)
    {
        if (vOutline) vOutline.Sprite = vSlotAtlas.GetSprite(pSpriteName);
    }

    /// <summary>
    /// The text isn't touched; Init sets it again for the next reward.
    /// </summary>
    public void DeactiveAllIcon()
    {
        Show(vIcon.Node, false);
        Show(vBagIcon.Node, false);
        Show(vClubObj, false);
        Show(vLegendaryObj, false);
    }

    /// <summary>Decoration for a season, both ends included.</summary>
    public void SetChristmasEvent(string pOpen, string pClose)
    {
        if (vChristmasEvent) vChristmasEvent.SetActives(GameConfig.IsCurrentTime(pOpen, pClose));
    }
}
