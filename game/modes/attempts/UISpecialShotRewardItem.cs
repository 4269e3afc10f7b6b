/*
 * Draws one bag of the points shop and exchanges points for it. Init takes price, bag and limit
 * from the caller and compares them with what the user has taken and owns. A tap on the button
 * runs Take, which asks the server, shows the rewards and then calls the caller's action, by which
 * the start panel redraws itself.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A bag that special shots' points buy, so often in a season.</summary>
public sealed class UISpecialShotRewardItem : Component
{
    public Text vTextPoint = null!, vTextRecv = null!, vName = null!;
    /// <summary>All cards, and how many of them are rare, heroes and legends; each hides what the bag lacks.</summary>
    public List<Text> vCounts = [];
    /// <summary>What is in it for sure.</summary>
    public Image vSure = null!;
    public Text vSureCount = null!;
    public Image vIconBox = null!;
    public NewUIButton vButtonRecv = null!;
    public Node vComplete = null!;

    int mRing;
    GolfBoxSpec? mBox;
    Action? mTaken;

    static GameUserData User => GameUserData.main;

    public void Init(int pCostPoint, int pBoxId, int pLimitCount, int pIndex, Action pTaken)
    {
        (mRing, mTaken, mBox) = (pIndex, pTaken, GolfBoxSpecTable.get.GetSpec(pBoxId));
        var taken = User.aUserSpecialShot?.Taken(pIndex) ?? 0;
        vTextPoint.Value = Words.Of(pCostPoint);
        vTextRecv.Value = $"{taken}/{pLimitCount}";
        vComplete.Active = taken >= pLimitCount;
        // The button and the mark of completion exclude each other: with a limit of 3, two taken
        // leave the button and three bring the mark.
        vButtonRecv.Node.Active = taken < pLimitCount;
        // Without special shot data the comparison with null is false, so the button is off.
        vButtonRecv.SetButtonActive(User.aUserSpecialShot?.aSP >= pCostPoint, true);
        if (mBox == null) return;
        vName.Value = mBox.GetBoxName();
        // In the order of vCounts, which needs at least these four texts.
        int[] counts = [mBox.aTotalCardCount, mBox.aRareCard, mBox.aHeroCard, mBox.aLegendCard];
        for (var i = 0; i < counts.Length; i++)
        {
            vCounts[i].Value = Words.Of(counts[i]);
            vCounts[i].Node.Parent!.Active = counts[i] > 0;
        }
        // The first item with a type is the one shown, and a code of 0 hides the picture and its
        // count.
        var sure = Array.Find(mBox.aGuaranteedItems, item => item.aType != REWARD_TYPE.NONE);
        vSure.Node.Parent!.Active = sure.aCode != 0;
        if (sure.aCode != 0)
        {
            vSureCount.Value = $"x{sure.aCount}";
            vSure.Sprite = Assets.Load<Sprite>(ShopGoods.Picture(new RewardData(sure.aType, sure.aCode, sure.aCount)));
        }
        if (mBox.GetSpriteName() is { } picture) vIconBox.Sprite = Assets.Load<Sprite>(picture);
    }

    public void OnClickInfo()
    {
        if (mBox is { } box) FrontPopupMgr.ShowBoxInfo(box.aID, box.GetBoxName(), null);
    }

    public void OnClickReward()
    {
        // The exchange is made by the server, so offline a tap does nothing.
        if (GameConfig.get.aOnline > 0) Run(Take());
    }

    IEnumerator Take()
    {
        using var ask = this.Ask(server => server.RequestExchangeSpecialShotReward(mRing));
        if (!ask.aIsSent) yield break;
        yield return ask;
        if (ask.aReply is { } reply) Rewards.Show(reply, mBox?.aBoxRating ?? 1);
        // Called even when no reply came, but not when the request wasn't sent.
        mTaken?.Invoke();
    }
}
