/*
 * Shows what a pass offers and carries its purchase through to the effects. SetSurgePassB has to
 * come before Init, since Init picks mPassID by it and the offers follow from both. initPopup then
 * fills the view and one DoublePassPurchaseInfo per panel, whose button comes back through
 * OnClickPurchase. A successful purchase plays the ribbon if the popup is still open, and either
 * way ends in Finish, which activates the pass and calls the caller back.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Sells a pass: what it brings, how long the season runs, and the price.</summary>
public class PassPurchasePopup : BasePopup
{
    protected const int cPassA = 3, cPassADouble = 5, cPassB = 7, cPassBDouble = 9;
    const float cCelebration = 1.7f;

    public Text vTitle = null!;
    public Image vSeason = null!, vHero = null!;
    /// <summary>What the pass brings in all, and its benefits.</summary>
    [Optional] public Node? vGifts;
    public PassLine[] vBenefits = [];
    public Countdown vPassDuration = null!;
    /// <summary>One for each way to buy it.</summary>
    public DoublePassPurchaseInfo[] vPassPurchaseInfo = [];
    public Node vInUseButton = null!, vNoticeCommerce = null!;
    /// <summary>The ribbon after a purchase, and what it adds for a doubled pass.</summary>
    public Node vAfterPurchaseAni = null!, vAfterPurchaseDoubleObjects = null!;
    public Text vAfterPurchaseAniPassTitle = null!;

    /// <summary>For a golfer who holds the pass twice.</summary>
    public bool vIsDouble;

    Action? mCallback;
    /// <summary>1 and 2 are those of a quest pass.</summary>
    int mPassID = cPassA;

    protected static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    public bool mIsSurgePassB { get; private set; }
    public void SetSurgePassB(bool pIsSurgePassB) => mIsSurgePassB = pIsSurgePassB;

    /// <summary>The passes on offer, the best first.</summary>
    protected virtual int[] Offers => [!vIsDouble ? mPassID : mIsSurgePassB ? cPassBDouble : cPassADouble];

    /// <param name="pCallback">After a successful purchase.</param>
    public virtual void Init(int pPassID, Action? pCallback)
    {
        (mCallback, mPassID) = (pCallback, mIsSurgePassB ? cPassB : Pass.aSeasonType == SeasonType.Old ? pPassID : cPassA);
        vAfterPurchaseAni.Active = false;
        initPopup();
        ActivePopup();
        Sounds.Play("Fe_surge_pass_popup");
    }

    /// <summary>
    /// Relies on the mPassID that Init has set: 7 for the B pass, the caller's id in an Old season,
    /// else 3. It runs again when a click on buy finds the sale over, which swaps the buy buttons
    /// for the expired text.
    /// </summary>
    void initPopup()
    {
        var (slot, offers) = (mIsSurgePassB || mPassID == 2 ? 2 : 1, Offers);
        // Offers run from the best to the plainest, so title and benefits describe the last one:
        // pass 3 when 5 and 3 are on offer.
        vTitle.Value = NameOf(offers[^1]);
        // Four pictures take turns: season 124 gives 124 % 4 + 1 = 1.
        if (Assets.Load<Sprite>($"season_{Pass.GetSeasonId() % 4 + 1}") is { } season) vSeason.Sprite = season;
        if (PassContents.HeroClub(slot) is { } hero) vHero.Sprite = hero;
        if (vGifts) Rows.Fill(vGifts.Children[0], PassContents.Of(slot), (cell, kind) => cell.Get<PassLine>()!.Init(kind.Picture, kind.Label));
        if (PassSpecTable.get.GetSpec(offers[^1]) is { } pass) PassLine.ShowBenefits(vBenefits, pass);

        var end = Pass.GetPassLastDay().AddDays(1).AddMinutes(-GameUserData.main.aTimeZoneOffset);
        vPassDuration.Begin(end, OnClickClose, RemainText);
        var (isHeld, isOnSale) = (mPassID switch { 1 => Pass.IsActivePass1(), 2 => Pass.IsActivePass2(), cPassB => Pass.IsActiveSurgePassB(), _ => Pass.IsActiveSurgePass() }, Pass.IsOnSale);
        vInUseButton.Active = isHeld;
        // Offers must hold at least as many ids as there are panels, or the index throws.
        for (var i = 0; i < vPassPurchaseInfo.Length; i++) vPassPurchaseInfo[i].Init(offers[i], !isHeld, isOnSale);
        vNoticeCommerce.Active = LocalizingTable.get.aLanguage == LocalizingLanguage.Korean;
    }

    /// <summary>
    /// 59 minutes left show minutes alone, 90 minutes show 1 and 30, and 26 hours show 1 day, 2
    /// hours and 0 minutes.
    /// </summary>
    static string RemainText(TimeSpan pLeft) => pLeft.TotalHours < 1 ? Words.Of("Pass_Sale_Time_Info_3", pLeft.Minutes)
        : pLeft.TotalDays < 1 ? Words.Of("Pass_Sale_Time_Info", pLeft.Hours, pLeft.Minutes) : Words.Of("Pass_Sale_Time_Info_2", pLeft.Days, pLeft.Hours, pLeft.Minutes);

    public static string NameOf(int pPassID) => Words.Of(pPassID switch
    {
        1 or 2 => "Pass_Common_Pass_" + pPassID, cPassA => "SurgePass1_Bnt_Title", cPassADouble => "SurgePass1_duble_Bnt_Title", cPassB => "SurgePass2_Bnt_Title", _ => "SurgePass2_duble_Bnt_Title",
    });

    /// <summary>
    /// An unknown buff type gives an empty string. The pass id matters for type 1 alone, where ids
    /// 1 and 2 have their own wording.
    /// </summary>
    public static string GetBenefitText(int pPassID, PassBuffSpec buffSpec) => buffSpec.aBuffType switch
    {
        1 => Words.Of(pPassID > 2 ? "SurgePass_Benefit_Unlock" : "Pass_Purchase_Popup_Pass1_UnlockSpeed", buffSpec.aValue),
        2 => Words.Of("Pass_Purchase_Popup_Pass2_UnlockSpeed", buffSpec.aCondition1, buffSpec.aValue),
        3 => Words.Of("Pass_Purchase_Popup_Pass1_Pinbag_Double", buffSpec.aValue),
        4 => Words.Of("Pass_Purchase_Popup2_Pass2_ClubUpgrade", buffSpec.aValue),
        5 => Words.Of("SurgePass2_Benefit_Training_slot", buffSpec.aValue),
        6 => Words.Of("SurgePass2_Benefit_Training_Time_decrease", buffSpec.aValue),
        _ => "",
    };

    /// <summary>The offer may have ended since the popup opened; then it says so.</summary>
    public void OnClickPurchase(int pPassID)
    {
        if (!Pass.IsOnSale) initPopup();
        else PassTill.Buy(pPassID, () =>
        {
            // The popup may be closed or destroyed by the time the purchase is answered; then the
            // ribbon is skipped and Finish runs at once.
            if (this && IsLive && aActiveStatus) Routine.RunGlobal(playAfterPurchase(pPassID));
            else Finish(pPassID);
        }, () =>
        {
            if (this && aActiveStatus) OnClickClose();
        });
    }

    /// <summary>It belongs to nobody: whoever closes the popup early finds his locks open all the same.</summary>
    IEnumerator playAfterPurchase(int pPassID)
    {
        var isDouble = pPassID is cPassADouble or cPassBDouble;
        Sounds.Play("Fe_surge_pass_buy");
        vAfterPurchaseAniPassTitle.Value = NameOf(pPassID);
        vAfterPurchaseDoubleObjects.Active = isDouble;
        vAfterPurchaseAni.Active = true;
        // Waits 1.7 seconds, or less when the popup closes or is destroyed. That is why it is
        // checked once more before closing, while Finish runs in either case.
        for (var end = Clock.Now + cCelebration; Clock.Now < end && this && aActiveStatus;) yield return null;
        if (this && aActiveStatus) OnClickClose();
        Finish(pPassID);
    }

    void Finish(int pPassID)
    {
        GolfPass.ActivePassPurchase(pPassID);
        var callback = mCallback;
        // Cleared before the call, so a second Finish after the same Init has nothing to call, and
        // a callback that runs Init again keeps its new one.
        mCallback = null;
        callback?.Invoke();
    }

    public virtual void Sample()
    {
        PassScreens.Fill(124, false);
        Init(cPassA, null);
    }
}
