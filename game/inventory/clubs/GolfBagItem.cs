namespace TeeSurge;

public enum GOLFBAG_CLUB_TYPE
{
    /// <summary>One of the player's own.</summary>
    MINE,
    /// <summary>In a list of all clubs of a type, where the one in the bag is marked.</summary>
    TOUR_CLUB,
}

/// <summary>The card of a club.</summary>
public partial class GolfBagItem : Component
{
    public enum CLUB_SLOT_STATUS { BOTTOM_TEXT, SHOW_SLIDER, NONE_SLIDER }

    const float cRentRefresh = 1, cArrow = 32;

    public Image vClubImage = null!;
    [Optional] public Image? vClubBG, vBottomTextBG;
    [Optional] public Text? vClubType, vName, vTourLock, vBottomText;
    [Optional] public Node? vClubTypeObj, vLockObj, vTourLockIcon, vUpgradeArrowRoot, vSelectObj, vSelectBG, vSelectLegendBG;
    [Optional] public GolfBagSlider? vSlider;
    /// <summary>Shown and hidden with the gauge.</summary>
    [Optional] public Node[] vSliderObjs = [];
    [Optional] public BaseButton? vButton;
    [Optional] public Node? vButtonGroup;
    [Optional] public Text? vButtonText;
    /// <summary>Under the gauge or a text.</summary>
    [Optional] public Node? vPlate;
    [Optional] public Node? vFlagBadge, vRedBadge, vGoodMark, vGreenArrow, vUpgradeFrame, vUpgradeLegendFrame;
    [Optional] public Text? vRedBadgeNum;
    [Optional] public Node? vHeroEffect, vLegendEffect, vEffectRoot, vRentRoot, vRentTime;
    [Optional] public Text? vRemainTime;
    /// <summary>For grades 1 to 4; the last one also counts for all above it.</summary>
    public Color[] vNameColor = [], vBottomTextColor = [];
    public Color vGrayColor = new(49 / 255f, 63 / 255f, 77 / 255f);
    /// <summary>How a club looks that is still to be found.</summary>
    public Color vUnknownColor = Color.White;
    public SpriteAtlas vClubAtlas = new("Club"), vGolfBagAtlas = new("GolfBag");

    GOLFBAG_CLUB_TYPE mType;
    CLUB_SLOT_STATUS mStatus;
    bool mShowSlider = true;
    float mPassed;
    (float Width, float Place)? mBar;

    public GolfCustomClub? mSpec { get; private set; }
    public Action<GolfCustomClub>? aClickAction { get; set; }
    public ClubEffectSetter? aClubEffectSetter { get; private set; }

    /// <param name="pLock">The player lacks it.</param>
    /// <param name="pCurClubLevel">A level to look at; 0 for the club's own.</param>
    public void InitClub(GolfCustomClub? pSpec, bool pLock, bool pShowCategory, bool pShowSlider, Action<GolfCustomClub>? pAction, GOLFBAG_CLUB_TYPE pType,
        bool isInBagUi = false, bool pStaticPopup = false, int pCurClubLevel = 0, bool pIsTraining = false, bool pIsNotFound = false)
    {
        Node.Active = pSpec != null;
        if (pSpec == null) return;
        (mType, mSpec, aClickAction, mShowSlider) = (pType, pSpec, pAction, pShowSlider);
        if (vButton) vButton.Enabled = pAction != null;
        ShowFace(pSpec, pShowCategory, isInBagUi, pLock && !pSpec.aIsMaxLevel);
        ShowBottom(pSpec, pLock, pIsTraining, pIsNotFound);
        if (vTourLock) vTourLock.Value = Words.Of("GolfBags_Club_TourLock", pSpec.aGolfClubSpec.aTour);
        vTourLockIcon.Show(pSpec.aGolfClubSpec.aTour > GameUserData.main.aMaxTour);
        var isSelected = !pIsTraining && pType == GOLFBAG_CLUB_TYPE.TOUR_CLUB && !pShowCategory && GameUserData.main.HasCurrentGolfBagClub(pSpec.aClubType, pSpec.aClubCode);
        vSelectObj.Show(isSelected);
        SetSelectBG(pSpec, isSelected);
        ShowUpgradeArrow(pSpec.aIsEnoughCard);
        if (pIsTraining) SliderOnOff(false);
        else if (vSlider) vSlider.Init(pSpec, pLock, pShowSlider, vClubAtlas, pStaticPopup, pCurClubLevel);
        if (!pShowSlider)
        {
            SliderOnOff(false);
            ShowUpgradeArrow(false);
            if (vPlate && vBottomText is { Node.Active: false } below) (below.Node.Active, below.Value, below.Color) = (true, pSpec.GetGradeName(), vGrayColor);
        }
        ShowPlate();
        vButtonGroup.Show(false);
        if (vHeroEffect && vLegendEffect) (vHeroEffect.Active, vLegendEffect.Active) = (pSpec.GetGrade() == CLUB_GRADE.HERO, pSpec.GetGrade() == CLUB_GRADE.LEGEND);
        vRentRoot.Show(pSpec.rentGolfClub != null);
        vRentTime.Show(pSpec.rentGolfClub != null);
        ShowRentTime();
    }

    /// <summary>The gauge ends at the arrow, which else would hide its last digits.</summary>
    public void ShowUpgradeArrow(bool pOn)
    {
        vUpgradeArrowRoot.Show(pOn);
        if (!vUpgradeArrowRoot || !vSlider || vSlider.Node.Rect is not { } bar) return;
        mBar ??= (bar.Size.X, bar.Position.X);
        var (width, place) = mBar.Value;
        var arrow = pOn ? cArrow : 0;
        (bar.Size, bar.Position) = (bar.Size with { X = width - arrow }, bar.Position with { X = place - arrow / 2 });
    }

    void ShowFace(GolfCustomClub pSpec, bool pShowCategory, bool pIsInBag, bool pIsUnknown)
    {
        if (vClubType) vClubType.Value = pSpec.aCategoryName;
        vClubType.Show(pShowCategory);
        vClubTypeObj.Show(pShowCategory);
        if (vName)
        {
            vName.Value = pSpec.aClubName;
            vName.Node.Active = !pShowCategory && !pIsUnknown; // they share a place
            if (vNameColor.Length > 0) vName.Color = getNameColor(pSpec);
        }
        vClubImage.Sprite = vClubAtlas.GetSprite(pSpec.aClubIconName);
        vClubImage.Color = pIsUnknown ? vUnknownColor : Color.White;
        if (!aClubEffectSetter) aClubEffectSetter = vClubImage.Node.Get<ClubEffectSetter>() is { } known ? known : vClubImage.Node.Add<ClubEffectSetter>();
        aClubEffectSetter.Init(vEffectRoot ? vEffectRoot : vClubImage.Node, pSpec.aClubCode, pIsUnknown ? [] : pSpec.aEffectNameList, pIsInBag);
        if (vClubBG) vClubBG.Sprite = pIsUnknown ? Assets.Load<Sprite>("panel_inset") : vGolfBagAtlas.GetSprite(pSpec.aNewClubGradeBGName);
    }

    void ShowBottom(GolfCustomClub pSpec, bool pLock, bool pIsTraining, bool pIsNotFound)
    {
        var (text, hasText, hasBack, hasSlider) = ("", false, false, false);
        vLockObj.Show(!pIsNotFound && !pSpec.aIsDefaultClub && pLock);
        if (pIsNotFound) (text, hasText, hasBack, mStatus) = ("GolfBags_Club_NotFound", true, true, CLUB_SLOT_STATUS.NONE_SLIDER);
        else if (pSpec.aIsDefaultClub) (text, hasText, mStatus) = ("GolfBags_Club_StarterClub", !pIsTraining, CLUB_SLOT_STATUS.BOTTOM_TEXT);
        else
            (text, hasText, hasBack, hasSlider, mStatus) = (pSpec.aIsMaxLevel ? "GolfBags_Popup_MaxUpgrade" : "GolfBags_Club_NotFound", pLock, pLock && !pSpec.aIsMaxLevel, !pLock,
                pLock ? CLUB_SLOT_STATUS.BOTTOM_TEXT : CLUB_SLOT_STATUS.SHOW_SLIDER);
        SliderOnOff(hasSlider);
        vBottomTextBG.Show(hasBack);
        if (vBottomTextBG) vBottomTextBG.Sprite = vClubAtlas.GetSprite(getTextBGSpriteName(pSpec));
        if (!vBottomText) return;
        vBottomText.Node.Active = hasText;
        vBottomText.Value = Words.Of(text);
        vBottomText.Color = (pIsNotFound || pLock && !pSpec.aIsDefaultClub) && vBottomTextColor.Length > 0 ? getBottomTextColor(pSpec) : vGrayColor;
    }

    public Color getNameColor(GolfCustomClub pSpec) => OfGrade(vNameColor, pSpec);
    public Color getBottomTextColor(GolfCustomClub pSpec) => OfGrade(vBottomTextColor, pSpec);
    static Color OfGrade(Color[] pColors, GolfCustomClub pSpec) => pColors[Math.Clamp((int)pSpec.GetGrade() - 1, 0, pColors.Length - 1)];
    public string getTextBGSpriteName(GolfCustomClub pSpec) => $"ClubIcon_slot_text_bg{(int)pSpec.GetGrade():D2}";

    protected override void WhenEnabled()
    {
        if (mSpec != null && mShowSlider && Node.Get<Animator>()) ShowUpgradeArrow(mSpec.aIsEnoughCard);
    }

    protected override void EachFrame()
    {
        mPassed += Clock.Delta;
        if (mPassed < cRentRefresh) return;
        mPassed = 0;
        ShowRentTime();
    }

    void ShowRentTime()
    {
        if (vRemainTime && mSpec?.rentGolfClub is { } rent) vRemainTime.Value = StringBuilderUtil.get.GetTimeLeft(rent.aEndDateTime - TimeUtil.ServerUtcNow);
    }

    public void SetSelectBG(GolfCustomClub pSpec, bool onOff)
    {
        var isLegend = pSpec.GetGrade() == CLUB_GRADE.LEGEND;
        vSelectBG.Show(onOff && !isLegend);
        vSelectLegendBG.Show(onOff && isLegend);
    }

    public void SetRedBadge(bool pOnOff, bool pFlagBadge)
    {
        vFlagBadge.Show(pOnOff && pFlagBadge);
        vRedBadge.Show(pOnOff && !pFlagBadge);
        if (vRedBadgeNum) vRedBadgeNum.Value = "N";
        if (!(pFlagBadge ? vFlagBadge : vRedBadge) || !pOnOff) return;
        vGreenArrow.Show(false);
        HideRecommended();
    }

    void HideRecommended()
    {
        vGoodMark.Show(false);
        vUpgradeFrame.Show(false);
        vUpgradeLegendFrame.Show(false);
    }

    /// <param name="pShowRecommendArrow">The club is the best one to upgrade.</param>
    public void SetGreenBadge(bool pOnOff, int pNum, bool pShowRecommendArrow, bool pShowRecommendFrame)
    {
        if (vRedBadge is { Active: true }) vGreenArrow.Show(false);
        else if (pShowRecommendArrow)
        {
            var isLegend = mSpec?.GetGrade() == CLUB_GRADE.LEGEND;
            vGreenArrow.Show(false);
            vGoodMark.Show(true);
            vUpgradeFrame.Show(pShowRecommendFrame && !isLegend);
            vUpgradeLegendFrame.Show(pShowRecommendFrame && isLegend);
            return;
        }
        else vGreenArrow.Show(pOnOff);
        HideRecommended();
    }

    public void SliderOnOff(bool onOff)
    {
        vSlider.Show(onOff);
        foreach (var part in vSliderObjs) part.Show(onOff);
    }

    /// <summary>A tap on the card of that type opens its buttons, or closes them again.</summary>
    public void SetSelectButton(GolfClubSpec.ECLUB_TYPE pClickCategory)
    {
        var isOpen = vButtonGroup is { Active: false } && mSpec?.aClubType == pClickCategory;
        vButtonGroup.Show(isOpen);
        if (isOpen && vButtonText) vButtonText.Value = Words.Of(mSpec!.aIsEnoughCard ? "GolfBags_Club_Upgrade_Button" : "GolfBags_Club_Info_Button");
        setBottomUI(isOpen);
    }

    public void setBottomUI(bool pOff)
    {
        vBottomText.Show(!pOff && mStatus == CLUB_SLOT_STATUS.BOTTOM_TEXT);
        SliderOnOff(!pOff && mStatus == CLUB_SLOT_STATUS.SHOW_SLIDER);
        ShowPlate();
    }

    void ShowPlate() => vPlate.Show(vSlider is { Node.Active: true } || vBottomText is { Node.Active: true } && vBottomTextBG is not { Node.Active: true });

    /// <summary>The button that a tap has brought out.</summary>
    public void OnClickButton()
    {
        if (Node.FindAny<MenuGolfBag>() is not { } page || !page) Logger.LogError("MenuGolfBag FindObjectOfType Fail!");
        else if (mSpec != null) page.ShowClubInfoPopup(mSpec);
    }

    public void OnClickAction()
    {
        if (mSpec != null) aClickAction?.Invoke(mSpec);
    }
}
