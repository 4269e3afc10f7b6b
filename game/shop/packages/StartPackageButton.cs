namespace TeeSurge;

/// <summary>The Play page's way to the packages of the first days, below the welcome gifts if they are still there.</summary>
public sealed class StartPackageButton : Component
{
    const float cStep = 200;

    public Node eventButtonGo = null!, unlockGo = null!;
    [Optional] public Node? vWelcome;

    static GameUserData User => GameUserData.main;
    static bool IsBought => User.GetUserDailyReward(eStartPackageType.eNormal) is { aStatus: < DayPackagePopup.cOver };

    float mTop;

    protected override void WhenCreated() => mTop = Node.Rect!.Position.Y;
    protected override void WhenEnabled() => Follow(GameUserData.Changed, Init);

    public void Init()
    {
        eventButtonGo.Active = User.IsStartPackageEvent() || IsBought || User.GetShopDataSpecialOffer() != null;
        unlockGo.Active = User.IsAllowStartPackageEvent() || (User.aUserDailyReward ?? []).Exists(package => package is { aStatus: DayPackagePopup.cReady, aLoginDay: > 1 });
    }

    /// <summary>The welcome gifts come and go without telling.</summary>
    protected override void EachFrame()
    {
        var y = mTop - (vWelcome is { } welcome && welcome && welcome.Active ? cStep : 0);
        if (Node.Rect!.Position.Y != y) Node.Rect.Position = Node.Rect.Position with { Y = y };
    }

    public static void UpdateIcon()
    {
        if (GolfFront.sMain is { vMenuPlay: { } page } && page && page.Node.GetBelow<StartPackageButton>() is { } icon) icon.Init();
    }

    public void OnClick()
    {
        if (GameLock.GetInstance().aIsLock) return;
        if (User.IsStartPackageEvent()) FrontPopupMgr.ShowStartPackageEventPopup(Init);
        else FrontPopupMgr.ShowStartPackagePopup(Init);
    }
}
