namespace TeeSurge;

/// <summary>The Play page's way to the packages of the first days. While the welcome gifts have their place, they take that of the best plays.</summary>
public sealed class StartPackageButton : Component
{
    public Node eventButtonGo = null!, unlockGo = null!;
    /// <summary>The gifts' tile, and that of the best plays.</summary>
    [Optional] public Node? vWelcome, vCommunity;

    static GameUserData User => GameUserData.main;
    static bool IsBought => User.GetUserDailyReward(eStartPackageType.eNormal) is { aStatus: < DayPackagePopup.cOver };

    bool mMakesWay;

    protected override void WhenEnabled() => Follow(GameUserData.Changed, Init);

    public void Init()
    {
        eventButtonGo.Active = User.IsStartPackageEvent() || IsBought || User.GetShopDataSpecialOffer() != null;
        unlockGo.Active = User.IsAllowStartPackageEvent() || (User.aUserDailyReward ?? []).Exists(package => package is { aStatus: DayPackagePopup.cReady, aLoginDay: > 1 });
    }

    /// <summary>The welcome gifts come and go without telling.</summary>
    protected override void EachFrame()
    {
        if (vWelcome is not { Parent.Rect: { } own } || vCommunity is not { Rect: { } other }) return;
        var makesWay = vWelcome.Active && eventButtonGo.Active;
        if (makesWay == mMakesWay) return;
        mMakesWay = makesWay;
        vCommunity.Active = !makesWay;
        var (rect, place) = (Node.Rect!, makesWay ? other : own);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.Position) = (place.AnchorMin, place.AnchorMax, place.Pivot, place.Position);
    }

    public static void UpdateIcon()
    {
        if (GolfFront.sMain is { vMenuPlay: { } page } && page && page.Node.GetBelow<StartPackageButton>() is { } icon) icon.Init();
    }

    /// <summary>Whoever has taken the last free gift sees what follows, if he hasn't today.</summary>
    void ShowNext()
    {
        Init();
        if (GolfFront.CheckShowStartPackagePopup()) FrontPopupMgr.ShowStartPackagePopup(Init);
    }

    public void OnClick()
    {
        if (GameLock.GetInstance().aIsLock) return;
        if (User.IsStartPackageEvent()) FrontPopupMgr.ShowStartPackageEventPopup(ShowNext);
        else FrontPopupMgr.ShowStartPackagePopup(Init);
    }
}
