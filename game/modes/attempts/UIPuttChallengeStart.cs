/*
 * Supplies the shared start panel with the putt challenge's counts, texts, offers and requests,
 * and shows the row of flags. Progress comes from the user's number of successful putts, measured
 * against the aPosMaxCount of the tour's spec. Init lets the base panel set itself up first and
 * then draws the steps, leaving them alone while there is no spec.
 */
using Receipt = TeeSurge.PurchaseResultInfo;

namespace TeeSurge;

/// <summary>Before a putt: the row of flags with their gems, and which one is next.</summary>
public sealed class UIPuttChallengeStart : AttemptStartPanel
{
    public PuttSteps vSteps = null!;
    public Text vWhich = null!, vLeft = null!;

    static GameUserData User => GameUserData.main;
    /// <summary>
    /// Also the index of the next flag, counted from 0, which is why the same number decides what
    /// glows in PuttSteps. Without putt data it is 0.
    /// </summary>
    static int Dropped => User.putt?.aSuccessCount ?? 0;
    PuttAssetSpec? Spec => aTour.aPuttChallengeInfo?.aPuttAssetSpec;

    protected override string aPopupSound => "BE_LongDriver_popup";
    protected override DateTime? aEndDate => aTour.aPuttChallengeInfo?.aGMEventPuttChallenge?.aEndDate;
    /// <summary>
    /// Never true offline, however many putts have dropped.
    /// </summary>
    protected override bool aIsComplete => aOnline && Spec is { } spec && Dropped >= spec.aPosMaxCount;
    protected override int aFreeShot => User.puttUser?.aFreeShot ?? 0;
    protected override int aPayShot => User.puttUser?.aPayShot ?? 0;
    protected override string aTimeDoneKey => "BE_PuttingChallenge_TimeDone_Alert";
    /// <summary>
    /// With everything won, the refusal says so instead of asking for more shots.
    /// </summary>
    protected override string aNeedShotKey => aIsComplete ? "PuttingChallenge_Complete" : "PuttingChallenge_NeedShotCnt_Alert";
    protected override string aOfferKey => "PuttingChallenge_InApp_Shot_Count";
    protected override (Deal.Game Game, int Row)? aOffers => aTour.aPuttChallengeInfo?.aPuttInAppMetaSpec is { } row ? (Deal.Game.Putt, row.aID) : null;
    protected override IEnumerable<GolfClubSpec.ECLUB_TYPE> aClubs => [GolfClubSpec.ECLUB_TYPE.PUTTER];
    protected override bool aTellsOfClubs => false;
    protected override (string, string, string) aHoliday => (GameConfig.get.aChristmas_Event_Long_Putting_Opendate, GameConfig.get.aChristmas_Event_Long_Putting_Closedate, "event_christmas_tooltip01");
    protected override string aGuidePref => "putt_challenge_tutorial";
    /// <summary>What it is played with says enough.</summary>
    protected override void Explain() => OnClickGolfBag();
    protected override AttemptStartMsg NewStart() => new PuttChallengeStartMsg();
    protected override HttpPacket AskForShots(HttpClient server) => server.RequestPuttEnterSeason();
    protected override HttpPacket Buy(HttpClient server, int row, int type, Receipt receipt) => server.RequestPuttBuyCashShot(row, type, receipt);

    public override void Init(bool pReset)
    {
        base.Init(pReset);
        if (Spec is not { } spec) return;
        // Spec comes out of this same info, so the info can't be null once a spec was found.
        vSteps.Fill(spec, Dropped, aTour.aPuttChallengeInfo!.aMissed);
        // The text counts from 1: after two dropped putts it names putt 3.
        vWhich.Value = aIsComplete ? Words.Of("EventCard_AllWon") : Words.Of("PuttingChallenge_Reward_Desc_03", Dropped + 1);
        vLeft.Node.Active = !aIsComplete;
        vLeft.Value = Words.Of("PuttingChallenge_All", spec.GetTotalRewardCount());
    }
}
