using System.Collections;

namespace TeeSurge;

/// <summary>The bag for all trophies of a tour, on its older card. It comes up while the card is in the middle, and opens once it is won.</summary>
public sealed class TourTrophyReward : Component
{
    public enum ERECV_STATUS { CANT, CAN, RECV_COMP }

    /// <summary>Cards in the bag.</summary>
    public Text vRewardAmount = null!;
    public Image vBag = null!;
    /// <summary>The badge itself, its light once the tour is full, and the sign that it can be taken.</summary>
    public Node vReward = null!, vFull = null!, vCanTake = null!;
    public float vAppeartWaitTime = 0.2f, vDisAppearWaitTime = 4;

    int aTourNo;
    bool aInit, aMaxTrophy;
    GolfBoxSpec? mBox;

    public ERECV_STATUS aRecvStatus { get; private set; }

    public void Init(GolfTourSpec pTour, ERECV_STATUS pRecvStatus, bool pIsMaxTrophy)
    {
        (aTourNo, aRecvStatus, aMaxTrophy, aInit, mBox) = (pTour.aTour, pRecvStatus, pIsMaxTrophy, true, GolfBoxSpecTable.get.GetSpec(pTour.aTrophyReward));
        vRewardAmount.Value = StringBuilderUtil.get.GetNumberComma(mBox?.aTotalCardCount ?? 0);
        if (mBox?.GetSpriteName() is { } picture) vBag.Sprite = Assets.Load<Sprite>(picture);
        vCanTake.Active = pRecvStatus == ERECV_STATUS.CAN;
        Show(false);
    }

    protected override void WhenDisabled() => InvokeAnim();

    /// <summary>The card has left the middle.</summary>
    public void InvokeAnim()
    {
        StopAll();
        Show(false);
    }

    /// <summary>The card is in the middle.</summary>
    public void PlayAnim()
    {
        InvokeAnim();
        if (aInit && aRecvStatus != ERECV_STATUS.RECV_COMP) Run(PlayTrophyAnim());
    }

    IEnumerator PlayTrophyAnim()
    {
        yield return Wait.Seconds(vAppeartWaitTime);
        Show(true);
        if (aRecvStatus == ERECV_STATUS.CAN) yield break;
        yield return Wait.Seconds(vDisAppearWaitTime);
        Show(false);
    }

    void Show(bool pOn) => (vReward.Active, vFull.Active) = (pOn, pOn && aRecvStatus == ERECV_STATUS.CAN && aMaxTrophy);

    public void OnClickRecv()
    {
        if (aRecvStatus != ERECV_STATUS.CAN || mBox is not { } box) return;
        Run(Take(this, aTourNo, box, () =>
        {
            aRecvStatus = ERECV_STATUS.RECV_COMP;
            vCanTake.Active = false;
            InvokeAnim();
        }));
    }

    /// <param name="pTaken">Before the bag opens.</param>
    public static IEnumerator Take(Component pOwner, int pTour, GolfBoxSpec pBox, Action pTaken)
    {
        using var ask = pOwner.Ask(server => server.RequestTourTrophyReward(pTour));
        yield return ask;
        if (ask.aReply is not { } reply) yield break;
        Rewards.Show(reply, pBox.aBoxRating);
        pTaken();
    }
}
