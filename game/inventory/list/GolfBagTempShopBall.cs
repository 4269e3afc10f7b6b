/*
 * Shows one offer of ball packs and hands its slot number to the caller's action when tapped; the
 * guard time that swallows a second tap runs down in EachFrame.
 */
namespace TeeSurge;

/// <summary>Some packs of a ball, for gems.</summary>
public sealed class GolfBagTempShopBall : Component
{
    const int cInPack = 9;
    const float cGuard = 0.4f;

    public Text vPack = null!, vTotalBalls = null!, vCost = null!;
    public Image vBallIcon = null!;
    /// <summary>Of the price: with enough gems, and without.</summary>
    public Color vEnough = Color.White, vTooFew = new(1, 0.55f, 0.5f);

    Action<int>? mAction;
    int mSlot;
    float mGuard;

    public void Init(GolfCustomBall pBall, int pPacks, int pGems, int pSlot, Action<int>? pAction)
    {
        (mSlot, mAction, Node.Active) = (pSlot, pAction, true);
        vPack.Value = Words.Of("GolfBags_BallInfo_Packs", pPacks);
        // 3 packs make 27 balls.
        vTotalBalls.Value = Words.Of("GolfBags_BallInfo_ShopBall", pPacks * cInPack);
        vBallIcon.Sprite = Assets.Load<Sprite>(pBall.aBallCode.ToString());
        vCost.Value = Words.Of(pGems);
        // Only the colour depends on the gems; OnBuyButtonClick passes the tap on either way.
        vCost.Color = GameUserData.main.CanPay(pGems, GameUserData.PAY_TYPE.GEM) ? vEnough : vTooFew;
    }

    /// <summary>
    /// Stops at 0, the value at which OnBuyButtonClick lets a tap through again.
    /// </summary>
    protected override void EachFrame() => mGuard = Math.Max(0, mGuard - Clock.Delta);

    /// <summary>Two taps in a row buy once.</summary>
    public void OnBuyButtonClick()
    {
        if (mGuard > 0) return;
        mGuard = cGuard;
        mAction?.Invoke(mSlot);
    }

    public void Sample() => Init(GolfCustomBall.GetInstance(2006, 0)!, 3, 60, 0, null);
}
