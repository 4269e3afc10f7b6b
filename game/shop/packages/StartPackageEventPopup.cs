using System.Collections;

namespace TeeSurge;

/// <summary>The free package: whoever has won enough trophies begins it, and gets something every day.</summary>
public sealed class StartPackageEventPopup : DayPackagePopup
{
    const int cLastDay = 7;
    const float cLeastSeen = 0.08f, cBeforeTooltip = 1, cTooltip = 3;

    public NewUIButton getFreeButton = null!;
    public Node trophyGo = null!, trophyGaugeFullGo = null!, vGoal = null!, afterBuyTopText = null!;
    public Image trophyGaugeImage = null!;
    public Text trophyGaugeText = null!;
    /// <summary>One tells at first how the gifts come; the other what is missing, when the sleeping button is tapped.</summary>
    public NoTouchTooltip descTooltip = null!, freeButtonTooltip = null!;

    Routine? mDesc, mMissing;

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
        if (IsOpen) mDesc = Run(Tell(descTooltip));
        else Run(Claim());
    }

    void Fill()
    {
        Stop(mDesc);
        Stop(mMissing);
        descTooltip.Node.Active = freeButtonTooltip.Node.Active = false;
        ShowDays();
        var (trophies, needed) = (User.GetTotalTrophyCount(), User.GetStartPackageEventTrophyCount());
        trophyGo.Active = getFreeButton.Node.Active = IsOpen;
        vOkButton.Active = afterBuyTopText.Active = !IsOpen;
        trophyGaugeFullGo.Active = User.IsAllowStartPackageEvent();
        vGoal.Active = !trophyGaugeFullGo.Active;
        getFreeButton.SetButtonActive(User.IsAllowStartPackageEvent(), false);
        trophyGaugeText.Value = $"{Words.Of(trophies)} / {Words.Of(needed)}";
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
        else if (mMissing is not { Ended: false })
        {
            freeButtonTooltip.vText!.Value = Words.Of("Offer_Week_More", User.GetStartPackageEventTrophyCount() - User.GetTotalTrophyCount());
            mMissing = Run(Tell(freeButtonTooltip));
        }
    }

    /// <summary>Comes after a moment and goes by itself, whatever is touched meanwhile.</summary>
    static IEnumerator Tell(NoTouchTooltip pTooltip)
    {
        yield return Wait.Seconds(cBeforeTooltip);
        pTooltip.ShowTooltip();
        yield return Wait.Seconds(cTooltip);
        pTooltip.HideTooltip();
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
        if (State is { aLoginDay: cLastDay, aStatus: cOver } && HttpClient.main is { } server) Run(Finish(server));
        else base.OnClickClose();
    }

    /// <summary>What is offered next is known when the shop has answered; a second tap doesn't wait for it.</summary>
    IEnumerator Finish(HttpClient pServer)
    {
        Forget();
        yield return pServer.RequestShopData();
        if (aActiveStatus) base.OnClickClose();
    }

    public void Sample()
    {
        Sample(1, cReady);
        Init(null);
    }
}
