/*
 * Extends the tour card with tabs, tooltips, a trophy reward and a swinging padlock. Init looks
 * the tour up by number, lets the base class fill the common part and then adds its own. Entering
 * a match goes to the callback given to Init instead of an owner screen. Drag events tell the card
 * whether it is in the centre, while SetLockAnim stores the strength of a pull that EachFrame
 * turns into a fading swing.
 */
namespace TeeSurge;

/// <summary>An older card of a tour: prize, courses and rules lie behind tabs, each value explains itself, and the padlock swings while the cards are dragged.</summary>
public sealed class TourSelectItem : NewTourSelectItem, ITourDragEvent
{
    public enum TOUR_TOOLTIP { WIN_TROPHY, LOSE_TROPHY, GAUGE_TROPHY, COIN_REWARD, CLAN_REWARD }

    const int cRules = 2, cExplained = 2;
    /// <summary>Seconds that the padlock swings on, and how far it goes at most.</summary>
    const float fTargetTime = 1.5f, fLockAnimMInMaxSize = 100;
    const float cDegrees = 0.3f;

    public TabStrip vTabs = null!;
    public List<Node> vTabRoots = [];
    public Node vRuleAttentionIcon = null!, vPadlock = null!;
    public Text vCourses = null!, vWinClanPoint = null!, vArrow = null!;
    public UITooltip vTooltip = null!;
    public TourTrophyReward vTourTrophyReward = null!;
    /// <summary>They take the colours of the tour's row.</summary>
    public List<Image> vTourTabImg = [], vTourTopImg = [], vTourBGImg = [];
    public Curve vWaveCurve = new((0, 1), (0.2f, -0.7f), (0.4f, 0.45f), (0.6f, -0.25f), (0.8f, 0.1f), (1, 0));

    Action<int>? mClickAction;
    /// <summary>
    /// The elapsed time starts at its end value, so the padlock rests until SetLockAnim sets it to
    /// zero.
    /// </summary>
    float fPrevLockValue, mElapsed = fTargetTime;
    bool vCenter;

    protected override void WhenCreated() => vTabs.Chosen.Add(OnClickTourInfoTab);

    public void Init(int pTourID, Action<int>? pClickAction)
    {
        if (GolfTourSpecTable.get.GetSpec(pTourID) is not { } tour)
        {
            Logger.LogError("TourSelectItem TourSpec is NULL!");
            return;
        }
        mClickAction = pClickAction;
        // This comes before the rest because it sets mTour and the lock state, which the attention
        // icon and aTour depend on. No owner is passed, so Enter is overridden.
        Init(null, tour);
        vCourses.Value = _GetMapDesc(pTourID);
        vWinClanPoint.Value = Words.Of(tour.aClanPoint);
        vArrow.Value = tour.aRuleArrowSpeed == 0 ? "-" : $"+{tour.aRuleArrowSpeed}%";
        // The icon is for tour 2 alone, once it is open and until its rules tab has been looked
        // at; OnClickTourInfoTab stores that.
        vRuleAttentionIcon.Active = pTourID == cExplained && !aIsLocked && GameUserData.main.aGolfTourPref.GetTourAttention(pTourID) == 0;
        Paint(vTourTabImg, tour.aTabColor);
        Paint(vTourTopImg, tour.aTopColor);
        Paint(vTourBGImg, tour.aBGColor);
        var user = GameUserData.main;
        vTourTrophyReward.Init(tour, (TourTrophyReward.ERECV_STATUS)user.aUserTourTrophyReward.GetValueOrDefault(pTourID), user.aUserTourDic.GetValueOrDefault(pTourID) >= tour.aMaxTrophy);
        vTabs.Choose(0, true);
    }

    static void Paint(List<Image> pImages, string pColor)
    {
        // A colour text that can't be parsed leaves the images as they are.
        if (!Color.TryParse(pColor, out var color)) return;
        foreach (var image in pImages) image.Color = color;
    }

    public void OnBeginDrag() => OnEndDrag(false);

    void ITourDragEvent.OnDrag() { }

    public void OnEndDrag(bool pCenter)
    {
        // Only a change of place starts an animation. A card that was not in the centre ignores
        // the start of a drag, and repeated calls with the same value do nothing.
        if (vCenter == pCenter) return;
        vCenter = pCenter;
        if (pCenter) vTourTrophyReward.PlayAnim();
        else vTourTrophyReward.InvokeAnim();
    }

    protected override void Enter() => mClickAction?.Invoke(aTour);

    /// <summary>Their names, each once, one a line.</summary>
    static string _GetMapDesc(int pTour) => string.Join('\n', (AssetBundleMgr.get.GetCoursesMapSpec(pTour) ?? []).Select(map => map.aMapNameKey).Distinct().Where(key => key != "").Select(key => Words.Of(key)));

    public void OnClickTourInfoTab(int pIdx)
    {
        // Exactly the root with the chosen index is on; an index outside the list turns them all
        // off.
        for (var i = 0; i < vTabRoots.Count; i++) vTabRoots[i].Active = i == pIdx;
        if (pIdx != cRules || !vRuleAttentionIcon.Active) return;
        GameUserData.main.aGolfTourPref.SetTourAttention(aTour, 1);
        vRuleAttentionIcon.Active = false;
    }

    public void OnClickTooltip(int pIdx)
    {
        var trophies = GameUserData.main.aUserTourDic.GetValueOrDefault(aTour);
        vTooltip.vText!.Value = (TOUR_TOOLTIP)pIdx switch
        {
            TOUR_TOOLTIP.WIN_TROPHY => Words.Of("TourSelect_Tooltip_Win"),
            TOUR_TOOLTIP.LOSE_TROPHY => Words.Of("TourSelect_Tooltip_Lose"),
            TOUR_TOOLTIP.GAUGE_TROPHY when trophies >= mTour.aMaxTrophy => Words.Of("TourSelect_Tooltip_TrophyMax", aTour),
            TOUR_TOOLTIP.GAUGE_TROPHY => Words.Of("TourSelect_Tooltip_TrophyNormal", mTour.aMaxTrophy - trophies, aTour),
            TOUR_TOOLTIP.COIN_REWARD => Words.Of("TourSelect_Tooltip_Coins"),
            _ => Words.Of("TourSelect_Tooltip_ClanPoint"),
        };
        vTooltip.Node.Active = true;
    }

    /// <summary>A drag takes the padlock along; once it gets slower, it swings out.</summary>
    public void SetLockAnim(float pValue)
    {
        // A pull weaker than the stored one is ignored, so the swing isn't restarted while a drag
        // slows down. After a pull of 60, one of 40 changes nothing and one of -80 starts anew;
        // 250 is stored as 100.
        if (!Node.ActiveInTree || Math.Abs(pValue) < Math.Abs(fPrevLockValue)) return;
        fPrevLockValue = Math.Clamp(pValue, -fLockAnimMInMaxSize, fLockAnimMInMaxSize);
        mElapsed = 0;
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (mElapsed >= fTargetTime) return;
        mElapsed += Clock.Delta;
        // A full pull of 100 stands for 30 degrees. After 0.3 of the 1.5 seconds the curve is at
        // its key of -0.7, which gives -21 degrees; it ends at 0, so the padlock comes to rest
        // upright.
        vPadlock.Angles = new(0, 0, fPrevLockValue * cDegrees * vWaveCurve.At(Math.Min(1, mElapsed / fTargetTime)));
        // Forgetting the old strength lets even a light pull start the next swing.
        if (mElapsed >= fTargetTime) fPrevLockValue = 0;
    }

    public void Sample()
    {
        Init(2, null);
        OnClickTooltip(0);
        OnEndDrag(true);
    }
}
