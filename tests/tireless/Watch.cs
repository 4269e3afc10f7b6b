using System.Text;
using System.Text.RegularExpressions;

namespace TeeSurge.Tests;

/// <summary>Looks at the running game frame by frame and reports what a person would call broken.</summary>
sealed partial class Watch : IDisposable
{
    /// <summary>Seconds of the game.</summary>
    const double cPatience = 10, cFreedAfter = 60, cStillness = 15, cEmptyBubble = 4, cOldPopup = 2.5, cSeen = 1.2;
    /// <summary>That come up since the player last touched something; he himself may open any number.</summary>
    const int cMostPopups = 2;

    /// <summary>Something that is fine for a while; it is told once when it lasts.</summary>
    struct Lasting
    {
        double mSince;
        bool mTold;

        public readonly double Seconds => Clock.RealNow - mSince;

        public bool Lasts(bool isSo, double patience)
        {
            if (!isSo) (mSince, mTold) = (Clock.RealNow, false);
            if (mTold || Seconds <= patience) return false;
            return mTold = true;
        }
    }

    /// <summary>A coupon that nobody gave out, something that the server refuses, a clan too soon after the last one, a platform's sheet put away, a course or an answer that comes late on a busy machine (the game asks again).</summary>
    static readonly string[] sFine = ["RequestUseCoupon", "DBERROR", "LEAVE_CLAN_RECENTLY", "BrumeCancelException", "without its course", "no answer in time"];

    readonly PlayerReport mReport;
    readonly Dictionary<UIEmoticon, double> mEmpty = [];
    Lasting mLock, mSlow, mBlocked, mQuiet;
    string mLockHost = "", mScreen = "";
    double mScreenSince, mPageSince;
    EMainMenu mPage = EMainMenu.ENone;
    List<Component> mLastPopups = [], mOldPopups = [];
    /// <summary>The popups that were open at the last touch.</summary>
    List<Component> mKnownPopups = [];

    /// <summary>Requests go wrong on purpose: what the log says of it is no fault.</summary>
    public bool HasTrouble { get; init; }
    /// <summary>Lines of the log so far.</summary>
    public int Lines { get; private set; }

    public Watch(PlayerReport report)
    {
        mReport = report;
        report.Where = Where;
        Log.Written += Listen;
    }

    public void Dispose() => Log.Written -= Listen;

    [GeneratedRegex(@"\d+")]
    private static partial Regex Numbers();
    public static string WithoutNumbers(string text) => Numbers().Replace(text, "#");

    /// <summary>A text's key, a place that nobody filled, markup that isn't read.</summary>
    [GeneratedRegex(@"^[A-Za-z][A-Za-z0-9]*(_[A-Za-z0-9]+)+$|\{\d\}|NaN|-2147483648|<color|</|\\n|null")]
    private static partial Regex Raw();

    void Listen(LogLevel level, string text)
    {
        Lines++;
        if (text.StartsWith("OPENS")) mReport.Step(text);
        if (level == LogLevel.Info || level == LogLevel.Warning && !text.Contains("Exception")) return;
        if (Array.Exists(sFine, text.Contains) || HasTrouble && (text.Contains(BadLine.Mark) || text.Contains("pErrCode ="))) return;
        var lines = text.Split('\n');
        var place = Array.Find(lines, line => line.Contains("TeeSurge.") && line.Contains(".cs:"));
        mReport.Fault("log", WithoutNumbers(lines[0]) + (place == null ? "" : " | " + place.Trim()), text);
    }

    public static int Waiting => GameNetworkManager.sMain is { } network && network && network.vHttpClient
        && network.vHttpClient.Node.Get<GameHttpNetwork>() is { } http ? http.aWaiting : 0;

    public static List<Component> Popups()
    {
        List<Component> open = [];
        if (FrontPopupMgr.aLayer is not { } layer || !layer) return open;
        foreach (var popup in layer.AllBelow<BasePopup>())
            if (popup.aActiveStatus && popup.Node.ActiveInTree && popup.Node.Parent?.GetAbove<BasePopup>() is null) open.Add(popup);
        if (UIPopupComm.aOpenBox is { } box && box) open.Add(box);
        return open;
    }

    /// <summary>The scene, its page and what lies over it.</summary>
    public static string Where()
    {
        StringBuilder text = new(Scenes.Active);
        if (Scenes.Active == "Lobby" && GolfFront.sMain is { } front && front)
        {
            text.Append('/').Append(front.mNowMenu);
            if (GolfFront.isPlaySubActive()) text.Append("/sub");
        }
        if (GolfPass.IsPassShowing) text.Append("/pass");
        foreach (var popup in Popups()) text.Append('/').Append(popup.GetType().Name);
        if (BoxRewardDirection.aIsOpen) text.Append("/opening");
        if (Scenes.Active == "Stage" && GameManager.main is { } game && game) text.Append('/').Append(game.aPlayMode);
        if (Node.FindAll<MatchResultScreen>().Any(result => result.GetActiveSelf())) text.Append("/result");
        return text.ToString();
    }

    /// <summary>The Play page, with nothing over it.</summary>
    public static bool IsHome => Scenes.Active == "Lobby" && GolfFront.IsStarted() && GolfFront.sMain is { } front && front && front.IsCanClickPlay()
        && !GolfFront.isPlaySubActive() && Popups().Count == 0 && !BoxRewardDirection.aIsOpen && !FrontPopupMgr.aShowsAnything && !GuideMask.aIsOpen && Sight.Find("Match").Exists(match => Sight.Reach(match) != null);

    /// <summary>A lobby in which nothing is under way, whatever page is open.</summary>
    public static bool IsIdle => Scenes.Active == "Lobby" && GolfFront.IsStarted() && Popups().Count == 0 && !BoxRewardDirection.aIsOpen
        && Waiting == 0 && !GameLock.GetInstance().aIsLock && !MatchingFlow.aCurrent;

    public static IEnumerable<CanvasItem> Items()
    {
        foreach (var canvas in Canvas.Live)
            for (var i = 0; i < canvas.Items.Count; i++) yield return canvas.Items[i];
    }

    public void Frame()
    {
        LookAtLock();
        if (mSlow.Lasts(Clock.Scale != 1, cStillness)) mReport.Fault("time", $"time runs at {Clock.Scale} for over {cStillness} s");
        if (Input.Touches.Count > 0) mKnownPopups = Popups();
        if (Clock.Frame % 15 != 0) return;
        var (screen, popups) = (Where(), Popups());
        if (screen != mScreen || GameLock.GetInstance().aIsLock) (mScreen, mScreenSince) = (screen, Clock.RealNow);
        else if (Clock.RealNow - mScreenSince > cSeen) mReport.Seen(screen);
        LookAtTexts();
        LookAtBubbles();
        LookForOldPopups(popups);
        if (popups.Except(mKnownPopups).ToList() is { Count: > cMostPopups } own) mReport.Fault("popups", $"{own.Count} at once: {string.Join(", ", own.Select(p => p.GetType().Name))}");
        if (popups.GroupBy(p => p.Node.Name).FirstOrDefault(g => g.Count() > 1) is { } twice) mReport.Fault("popups", $"{twice.Key} twice");
        var isFree = IsHome && !GameLock.GetInstance().aIsLock;
        if (mBlocked.Lasts(isFree && BackButtonStackManager.instance.aIsBlocked, cPatience)) mReport.Fault("back", "the back key is blocked in the idle lobby");
        if (mQuiet.Lasts(isFree && Quiet.aIsQuiet, cPatience)) mReport.Fault("quiet", "the idle lobby stays silent");
    }

    /// <summary>Whoever holds it while nothing is loading has forgotten it.</summary>
    void LookAtLock()
    {
        var free = GameLock.GetInstance();
        var isHeld = free.aIsLock && free.aHost == mLockHost && Waiting == 0 && !PlatformSheet.IsOpen && free.aHost != "RewardedVideo";
        mLockHost = free.aIsLock ? free.aHost : "";
        if (mLock.Lasts(isHeld, cPatience)) mReport.Fault("lock", $"{free.aHost} is locked for over {cPatience} s", free.aHold == null ? "nobody holds it" : "it has a holder");
        if (!isHeld || mLock.Seconds < cFreedAfter) return;
        mReport.Fault("deadlock", $"{free.aHost} stays locked; the player frees it to go on");
        free.ReleaseLock();
    }

    void LookAtTexts()
    {
        foreach (var item in Items())
            if (item.Graphic is Text { Value: { Length: > 3 } value } text && Raw().IsMatch(value) && Sight.IsDrawn(item))
                mReport.Fault("text", $"\"{value}\" at {Hands.NameOf(text.Node)}");
    }

    void LookAtBubbles()
    {
        foreach (var bubble in Node.FindAll<UIEmoticon>())
        {
            var isEmpty = bubble.IsLive && bubble.vUIAnimControl.aActivate && !bubble.vIconBubble.Active && !bubble.vTextBubble.Active
                && Sight.IsShown(bubble.Node);
            if (!isEmpty) mEmpty.Remove(bubble);
            else if (mEmpty.TryAdd(bubble, Clock.RealNow)) continue;
            else if (Clock.RealNow - mEmpty[bubble] > cEmptyBubble)
            {
                mEmpty[bubble] = double.MaxValue;
                mReport.Fault("bubble", $"{bubble.Node.Name} is empty for over {cEmptyBubble} s");
            }
        }
    }

    /// <summary>Those of the page before, long after the new one came.</summary>
    void LookForOldPopups(List<Component> popups)
    {
        if (Scenes.Active != "Lobby" || GolfFront.sMain is not { } front || !front)
        {
            mOldPopups = [];
            return;
        }
        if (front.mNowMenu != mPage) (mPage, mPageSince, mOldPopups) = (front.mNowMenu, Clock.RealNow, popups.FindAll(mLastPopups.Contains));
        else if (mOldPopups.Count > 0 && Clock.RealNow - mPageSince > cOldPopup)
        {
            if (mOldPopups.Find(popups.Contains) is { } left && left) mReport.Fault("popups", $"{left.GetType().Name} stays open over the next page, {mPage}");
            mOldPopups = [];
        }
        mLastPopups = popups;
    }
}
