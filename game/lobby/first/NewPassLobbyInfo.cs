using System.Collections;

namespace TeeSurge;

public enum E_PASS_LOBBY_STATE { E_CLOSE_SEASON, E_PROGRESS_GAUGE, E_TIER_LOCK, E_GET_REWARD }

/// <summary>The season pass on the Play page: its gauge, a gift that waits, a lock, or the time until the next season.</summary>
public partial class NewPassLobbyInfo : Component
{
    const int cLeastFill = 28;
    const float cBehindGift = 1 / 3f, cClockSlack = 3;

    [Optional] public Node? vPassProgress, vPassGet, vPassDis, vSurgeUntilTier, vPassPointPromotionEvent, vFill, vPointEffectTarget, vGetPoint;
    [Optional] public Text? vTier, vGauge, vReady, vDescUntilTier, vTextGetPoint;
    [Optional] public Countdown? vTimeUntilTier, vTimeTilSeason, vPassPointTime;
    [Optional] public Text[] vTextSurgePass = [];
    /// <summary>Behind them all.</summary>
    [Optional] public Image? vBundleImg;
    /// <summary>Plays when a gain has filled the gauge.</summary>
    [Optional] public ClipPlayer? vAnimPassGet;

    Routine? mRefresh;

    public E_PASS_LOBBY_STATE vPassLobbyState { get; private set; }

    public void Show(E_PASS_LOBBY_STATE pState, int pPoint)
    {
        var pass = NewGolfPassMgr.instance;
        vPassLobbyState = pState;
        if (vBundleImg && Assets.Load<Sprite>(pass.GetPassLobbyBundleImgName()) is { } season) vBundleImg.Sprite = season;
        // A gift has the word; what brings more of them can wait.
        var hasGift = pState == E_PASS_LOBBY_STATE.E_GET_REWARD;
        if (vBundleImg) vBundleImg.Color = vBundleImg.Color.WithAlpha(hasGift ? cBehindGift : 1);
        // Before the lobby's news nothing is known of the season.
        var isKnown = pass.GetActiveTierIndex() >= 0;
        vGetPoint.Show(!hasGift && !(isKnown && pass.aStanding.IsFull));
        vPassProgress.Show(pState == E_PASS_LOBBY_STATE.E_PROGRESS_GAUGE);
        vPassGet.Show(hasGift);
        vPassDis.Show(pState == E_PASS_LOBBY_STATE.E_CLOSE_SEASON);
        vSurgeUntilTier.Show(pState == E_PASS_LOBBY_STATE.E_TIER_LOCK);
        if (vTier) vTier.Value = isKnown ? pass.GetLastRewardTierIndex().ToString() : "-";
        if (vGauge) vGauge.Value = isKnown ? $"{pPoint} / {pass.vSurgePassMaxTierPoint}" : "-";
        if (vFill) Fill(vFill, !isKnown ? 0 : pPoint / (float)Math.Max(1, pass.vSurgePassMaxTierPoint), cLeastFill);
        if (pState == E_PASS_LOBBY_STATE.E_TIER_LOCK)
        {
            if (vDescUntilTier) vDescUntilTier.Value = Words.Of("SurgePass_Main_UntilTire", pass.GetFirstLockTierIndex());
            if (vTimeUntilTier) vTimeUntilTier.Begin(pass.GetNextUnlockTime(pass.GetFirstLockTierIndex()).AddMinutes(-GameUserData.main.aTimeZoneOffset), OpenTier);
        }
        if (pState == E_PASS_LOBBY_STATE.E_CLOSE_SEASON && vTimeTilSeason) vTimeTilSeason.Begin(pass.GetSurgePassEndTime().AddMinutes(-GameUserData.main.aTimeZoneOffset));
    }

    /// <summary>A tier's day has come, for which the server's clock may be a moment behind. The end of a season has its own message.</summary>
    void OpenTier()
    {
        Stop(mRefresh);
        if (IsLive && !NewGolfPassMgr.instance.IsSeasonOver()) mRefresh = Run(Refresh());
    }

    static IEnumerator Refresh()
    {
        yield return Wait.Seconds(cClockSlack);
        NewGolfPassMgr.instance.RequestRefresh(isDone =>
        {
            if (isDone) GolfPass.RefreshGolfPassUserInfo();
        });
    }

    /// <summary>Doubled points, and for how long; none: they are over.</summary>
    public void SetPassPointPromotionEvent(GameNetworkProtocol.UserGameEvent? pPromotion)
    {
        vPassPointPromotionEvent.Show(pPromotion != null);
        if (pPromotion != null && vPassPointTime) vPassPointTime.Begin(pPromotion.end_date);
    }

    /// <summary>What brings points: in the first season it is playing, which comes before bags.</summary>
    public void SetTextGetPoint()
    {
        if (vTextGetPoint) vTextGetPoint.Value = Words.Of(NewGolfPassMgr.instance.aSurgePassAchieve.aSeason <= 1 ? "MainMenu_SurgePass_TourPlay" : "MainMenu_SurgePass_OpenBag");
    }

    public void SetTextSurgePass(string pText)
    {
        foreach (var title in vTextSurgePass)
            if (title) title.Value = pText;
    }

    /// <summary>A gauge shows its value by the width of its fill, which starts where its round ends fit.</summary>
    public static void Fill(Node pFill, float pPart, float pLeast)
    {
        if (pFill.Rect is not { } rect || pFill.Parent is not { Rect: { } track }) return;
        const float inset = 4;
        var room = track.Whole.X - 2 * inset;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new(0, 0), new(0, 1), new(0, 0.5f));
        rect.Size = new(Math.Max(pLeast, room * Math.Clamp(pPart, 0, 1)), -2 * inset);
        rect.Position = new(inset, 0);
    }
}
