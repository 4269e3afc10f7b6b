using System.Globalization;

namespace TeeSurge;

/// <summary>
/// Decides when to ask how the player likes the game. A good moment arms the question for this run; it is asked at the lobby's next calm moment,
/// if the last one lies long enough back, and never again after an answer or three refusals.
/// </summary>
public sealed class ReviewManager : MonoSingleton<ReviewManager>
{
    public enum TriggerType { GoldBag, ConsecutiveWin, FirstView }

    const string cTriggered = "Review_PopupTriggered", cAnswered = "Review_RewardReceived", cRefusals = "Review_CancelCount", cLastTime = "Review_LastPopupTime";
    const int mMaxCancelCount = 3, cBeginner = 150, cStreak = 2;

    bool mIsOn;

    /// <summary>Coins for a review that haven't been shown yet.</summary>
    public HttpPacketGetReviewGold? aRecvPacket { get; set; }

    static GameNetworkProtocol.UserInfo? User => GameUserData.main.aProfile?.aUserInfo;

    /// <summary>Nobody is asked any more, or not now.</summary>
    bool IsSilent => TutorialHooks.IsAny || !mIsOn || User is not { aReviewed: not 1 } || Preferences.GetInt(cAnswered) == 1 || Preferences.GetInt(cRefusals) >= mMaxCancelCount;

    /// <summary>The lobby's rules switch the question on.</summary>
    public void SetMenuOnOff(bool pOn)
    {
        mIsOn = pOn;
        if (pOn) SetTrigger(TriggerType.FirstView);
    }

    public void SetTrigger(TriggerType pType)
    {
        if (IsSilent) return;
        var isGood = pType switch
        {
            TriggerType.FirstView => Preferences.GetString(cLastTime) == "",
            TriggerType.ConsecutiveWin => User!.aWinStreak >= cStreak,
            TriggerType.GoldBag => User!.aMaxTrophies < cBeginner,
            _ => false,
        };
        if (isGood) MemPlayerPrefs.instance.SetInt(cTriggered, 1);
    }

    public bool CanShowReviewPopup()
    {
        if (IsSilent || MemPlayerPrefs.instance.GetInt(cTriggered) == 0) return false;
        return !long.TryParse(Preferences.GetString(cLastTime), CultureInfo.InvariantCulture, out var last)
            || TimeUtil.UtcNow.Ticks >= last + TimeSpan.TicksPerDay * (User!.aMaxTrophies < cBeginner ? 3 : 7);
    }

    /// <summary>Asks, if it is time to.</summary>
    public void ShowReviewPopup()
    {
        if (!CanShowReviewPopup() || FrontPopupMgr.Show_User_Rating_Popup() is not { } popup || !popup) return;
        MemPlayerPrefs.instance.SetInt(cTriggered, 0);
        Preferences.Set(cLastTime, TimeUtil.UtcNow.Ticks.ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
    }

    public void StartReview()
    {
        GotoMarket();
        SetAnswered();
    }

    public void SetAnswered()
    {
        Preferences.Set(cAnswered, 1);
        Preferences.Save();
    }

    public void CancelReview()
    {
        Preferences.Set(cRefusals, Preferences.GetInt(cRefusals) + 1);
        Preferences.Save();
    }

    public void GetReviewGold(Action<ERRCODE>? pCallback)
    {
        aRecvPacket = null;
        HttpClient.main?.RequestGetReviewGold((code, reply) =>
        {
            if (code == ERRCODE.NONE) aRecvPacket = reply;
            pCallback?.Invoke(code);
        });
    }

    /// <summary>Shows the game's page in the store.</summary>
    public static void GotoMarket() => QJFacade.OpenPage("store");
}
