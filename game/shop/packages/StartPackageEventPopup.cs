using System.Collections;

namespace TeeSurge;

/// <summary>The free package: whoever has won enough trophies begins it, and gets something every day.</summary>
public sealed class StartPackageEventPopup : DayPackagePopup
{
    const int cLastDay = 7;
    const float cLeastSeen = 0.08f, cTooltip = 3;

    public NewUIButton getFreeButton = null!;
    public Node trophyGo = null!, afterBuyTopText = null!;
    public Image trophyGaugeImage = null!;
    public Text trophyGaugeText = null!;
    /// <summary>Says what is missing when the sleeping button is tapped.</summary>
    public NoTouchTooltip freeButtonTooltip = null!;

    protected override eStartPackageType Kind => eStartPackageType.eEvent;
    /// <summary>Not begun: day 1, locked or ready.</summary>
    protected override bool IsOpen => State is { aLoginDay: 1, aStatus: 0 or cReady };

    static GameUserData User => GameUserData.main;

    public void Init(Action? pCloseAction)
    {
        if (State == null)
        {
            pCloseAction?.Invoke();
            return;
        }
        SetAction(pCloseAction);
        Fill();
        ActivePopup();
        if (!IsOpen) Run(Claim());
    }

    void Fill()
    {
        freeButtonTooltip.Node.Active = false;
        ShowDays();
        var (trophies, needed) = (User.GetTotalTrophyCount(), User.GetStartPackageEventTrophyCount());
        trophyGo.Active = getFreeButton.Node.Active = IsOpen;
        vOkButton.Active = afterBuyTopText.Active = !IsOpen;
        getFreeButton.SetButtonActive(User.IsAllowStartPackageEvent(), false);
        trophyGaugeText.Value = $"{Words.Of(Math.Min(trophies, needed))} / {Words.Of(needed)}";
        trophyGaugeImage.Node.Active = trophies > 0;
        trophyGaugeImage.Node.Rect!.AnchorMax = new(Math.Clamp((float)trophies / needed, cLeastSeen, 1), 1);
        vEndTime.Node.Parent.Show(IsOpen);
        if (User.dailyRewardEvent is { } dates) vEndTime.Begin(IsOpen ? dates.event_end_date : dates.available_reward_end_date, End);
    }

    /// <summary>Nobody can begin or go on any more.</summary>
    void End()
    {
        Forget();
        if (aActiveStatus) OnClickClose();
    }

    void Forget()
    {
        User.SetUserDailyReward([.. (User.aUserDailyReward ?? []).Where(package => package.aAssetId != (int)Kind)]);
        StartPackageButton.UpdateIcon();
    }

    public void OnClickStartPackagePurchase()
    {
        if (User.IsAllowStartPackageEvent()) Run(Begin());
        else if (!freeButtonTooltip.Node.Active) Run(TellMissing());
    }

    IEnumerator TellMissing()
    {
        freeButtonTooltip.vText!.Value = Words.Of("Offer_Week_More", User.GetStartPackageEventTrophyCount() - User.GetTotalTrophyCount());
        freeButtonTooltip.ShowTooltip();
        yield return Wait.Seconds(cTooltip);
        freeButtonTooltip.HideTooltip();
    }

    IEnumerator Begin()
    {
        yield return Claim();
        Fill();
        StartPackageButton.UpdateIcon();
        if (!IsOpen) yield return Celebrate();
    }

    public override void OnClickClose()
    {
        if (State is { aLoginDay: cLastDay, aStatus: cOver })
        {
            Forget();
            HttpClient.main?.RequestShopData();
        }
        base.OnClickClose();
    }

    public void Sample()
    {
        Sample(1, cReady);
        Init(null);
    }
}
