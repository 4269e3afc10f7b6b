using System.Collections;

namespace TeeSurge;

/// <summary>The trophy road: gifts one above the other, and a gauge that has come as far as the player.</summary>
public sealed partial class TrophyQuestPopup : BasePopup
{
    /// <summary>The mark of a step lies so far below its row's upper edge, and the gauge arrives there.</summary>
    const float cMark = 62;
    /// <summary>The gauge reaches below the list, where a pull would show its end.</summary>
    const float cBelow = 400;
    /// <summary>Whoever has no trophies yet sees all of his tag.</summary>
    const float cLowestTag = 84;
    const float cTip = 0.45f, cTagSide = 256, cFreeSide = 336, cAboveTag = 150, cGate = 440, cHeader = 400;
    const string cFreePackage = "TrophyQuestPopupStartPackageTooltip";

    public ScrollViewRecycleList vList = null!;
    public Rect vGaugeBG = null!, vGaugeMax = null!, vGaugeCur = null!;
    public Text vTrophyCount = null!, vTagCount = null!, vHint = null!;
    public UITooltip vTooltip = null!;
    public Node vNoClickArea = null!, vGotoCurrentBtn = null!, vBack = null!;
    /// <summary>The ground under the list, and the player's place above it; both move with it.</summary>
    public Rect vGround = null!, vTag = null!;
    public Rect[] vTagParts = [];
    public CommonUserSlot vFace = null!;
    /// <summary>Where the free package of the first days begins; once a day.</summary>
    public Rect startPackageTooltip = null!;
    public Text vStartPackageText = null!;
    public float vGroundLength = 1710;
    /// <summary>Seconds in which the list runs to a step, and the gauge to its place; before a tapped gift is asked for.</summary>
    public float vScrollingTargetTime = 1, vPourTime = 0.8f, vRequestWaitTime = 0.25f;
    public float vMarginCurrentBottomDist = 1600, vMarginCenter = -500;

    QuestSpecSortedList mRoad = new([]);
    int mCurrentIdx = -1, mTagSide = -1;
    float mTag;
    bool mInit, mIsInit;
    Routine? mScrolling, mRefreshing;

    float Pitch => vList.vCellSize.Y;
    Rect Content => vList.vContent;
    float View => vList.vViewPort.Whole.Y;
    float Farthest => Math.Min(0, View - Content.Size.Y);

    static int aTrophies => GameUserData.main.aProfile?.aAccumRecord?.aTotalTrophies ?? 0;

    [Living]
    public static TrophyQuestPopup? Of(Component part) => part.Node.GetAbove<TrophyQuestPopup>();

    /// <param name="isVisit">The first one tells of the legend.</param>
    public void Init(bool isVisit = true)
    {
        mRoad = GolfQuest.aRoad ?? new([]);
        // In the lobby the top bar leads back.
        vBack.Active = !FETopInfo.sInst;
        if (!vBack.Active) vBackButtonManager = null;
        vTooltip.Node.Active = vNoClickArea.Active = vGotoCurrentBtn.Active = false;
        ActivePopup();
        Stop(mScrolling);
        Stop(mRefreshing);
        mRefreshing = Run(Refresh(isVisit));
    }

    IEnumerator Refresh(bool isVisit)
    {
        var (highest, current) = (GetGaugeY(GolfQuest.aMaxTrophies), GetGaugeY(aTrophies));
        vTrophyCount.Value = vTagCount.Value = Words.Of(aTrophies);
        vFace.Init(GameUserData.main.aProfile, false);
        ShowHint();
        ShowStartPackageTooltip();
        if (!mInit)
        {
            // The list asks how large its view is.
            yield return null;
            vList.aOnItemLoadedDelegate = OnItemLoaded;
            vList.ClearRecycleList();
            vList.InitRecycleListItems(mRoad.Count);
            mInit = true;
        }
        else Refill();
        // Up to the last mark: a full gauge doesn't leave its track.
        SetHeight(vGaugeBG, GetGaugeY(int.MaxValue));
        SetHeight(vGaugeMax, highest);
        vList.vScrollRect.Inertia = false;
        ScrollTo(View * cTip - current);
        vList.vScrollRect.Inertia = true;
        vList.UpdateRecycleList(default);
        UpdateCurrentIdx();
        mIsInit = true;
        yield return Pour(Math.Max(0, current - View * cTip), current);
        if (isVisit && !SeenOnce.Is(cFirstScrolling) && FindLegendRewardIdx() is >= 0 and var legend) mScrolling = Run(FindLegendReward(legend));
        else if (startPackageTooltip.Node.Active) ShowStartPackage();
    }

    /// <summary>The gauge runs up and carries the player's tag.</summary>
    IEnumerator Pour(float from, float to)
    {
        for (var time = 0f; time < vPourTime; time += Clock.Delta)
        {
            SetGauge(from + (to - from) * Eased(time / vPourTime));
            yield return null;
        }
        SetGauge(to);
    }

    static float Eased(float part) => 1 - MathF.Pow(1 - Math.Clamp(part, 0, 1), 3);

    void SetGauge(float height)
    {
        SetHeight(vGaugeCur, height);
        mTag = Math.Max(Math.Max(height, cLowestTag), GateTop(height));
        var side = FreeSide(mTag);
        if (side == mTagSide) return;
        mTagSide = side;
        vTag.Position = vTag.Position with { X = side * cTagSide };
        foreach (var part in vTagParts) part.Position = part.Position with { X = -part.Position.X };
        vTagParts[^1].Node.LocalScale = new(side, 1, 1);
    }

    /// <summary>Behind a legend's gate the tag would cover it, so it stands on top until the gauge comes out.</summary>
    float GateTop(float height)
    {
        var passed = (int)MathF.Floor((height + cMark + 1) / Pitch);
        return mRoad[passed - 1]?.aReward.aRewardType == REWARD_TYPE.TROPHY_QUEST_LEGEND ? Pitch * passed - cMark + cGate : 0;
    }

    /// <summary>Away from the gift that is nearest.</summary>
    int FreeSide(float height) => -NewTrophyQuestListItem.SideOf((int)MathF.Round((height + cMark) / Pitch) - 1);

    static void SetHeight(Rect gauge, float height) => gauge.Size = gauge.Size with { Y = Math.Max(0, height) + cBelow };

    /// <summary>How high the gauge stands for so many trophies.</summary>
    public float GetGaugeY(int trophies) => GaugeAt(mRoad, trophies, Pitch);

    public static float GaugeAt(QuestSpecSortedList road, int trophies, float pitch)
    {
        var index = road.FindQuestIndex(trophies);
        var (lower, y) = index >= 1 ? (road[index - 1]!.aTrophyCount, pitch * index - cMark) : (0, 0);
        if (road[index] is { } next && lower < next.aTrophyCount)
            y += (trophies - lower) / (float)(next.aTrophyCount - lower) * (index == 0 ? pitch - cMark : pitch);
        return Math.Max(y, 0);
    }

    void ShowHint()
    {
        var legend = mRoad.aList.Find(quest => quest.aReward.aRewardType == REWARD_TYPE.TROPHY_QUEST_LEGEND && quest.aTrophyCount > GolfQuest.aMaxTrophies);
        vHint.Node.Parent.Show(legend != null);
        if (legend != null) vHint.Value = Words.Of("Quest_Tooltip_desc1", Words.Of(legend.aTrophyCount - GolfQuest.aMaxTrophies));
    }

    void ShowStartPackageTooltip()
    {
        var user = GameUserData.main;
        var isDue = user.GetUserDailyReward(eStartPackageType.eEvent) is { aLoginDay: 1, aStatus: not DayPackagePopup.cTakenToday } && !SeenToday.Is(cFreePackage);
        startPackageTooltip.Node.Active = isDue;
        if (isDue) vStartPackageText.Value = Words.Of("Quest_Tooltip_Free", Words.Of(user.GetStartPackageEventTrophyCount()));
    }

    /// <summary>The road runs to the free package if it lies elsewhere.</summary>
    void ShowStartPackage()
    {
        SeenToday.Mark(cFreePackage);
        var height = GetGaugeY(GameUserData.main.GetStartPackageEventTrophyCount());
        if (Content.Position.Y + height is var shown && (shown < cMark || shown > View - cHeader)) mScrolling = Run(Scroll(View * cTip - height));
    }

    void PlaceStartPackageTooltip(float scrolled)
    {
        var height = GetGaugeY(GameUserData.main.GetStartPackageEventTrophyCount());
        var side = FreeSide(height);
        if (side == mTagSide) height = Math.Max(height, mTag + cAboveTag);
        startPackageTooltip.Position = new(side * cFreeSide, scrolled + height);
    }

    void OnItemLoaded(ScrollViewRecycleListItem item)
    {
        var quest = mRoad[item.aRecycleListIndex];
        item.Node.Active = quest != null;
        if (quest != null && item is NewTrophyQuestListItem row) row.Set(quest, item.aRecycleListIndex, item.aRecycleListIndex == mRoad.FindQuestIndex(GolfQuest.aMaxTrophies));
    }

    void Refill() => vList.IterateItems(OnItemLoaded);

    public void UpdateCurrentIdx() => mCurrentIdx = mRoad.aList.FindIndex(quest => !GolfQuest.IsTaken(quest));

    protected override void EachFrame()
    {
        if (!mIsInit) return;
        var y = Content.Position.Y;
        vGround.Position = new(0, y + MathF.Floor(-y / vGroundLength) * vGroundLength);
        vTag.Position = vTag.Position with { Y = y + mTag };
        if (startPackageTooltip.Node.Active) PlaceStartPackageTooltip(y);
        var current = -Math.Max(0, Pitch * mCurrentIdx);
        vGotoCurrentBtn.Show(mCurrentIdx >= 0 && y <= current && current - y > vMarginCurrentBottomDist);
    }

    void ScrollTo(float y) => Content.Position = Content.Position with { Y = Math.Clamp(y, Farthest, 0) };

    public void OnClickGotoCurrent()
    {
        if (mCurrentIdx < 0 || !mIsInit) return;
        Stop(mScrolling);
        mScrolling = Run(Scroll(-(vMarginCenter + Pitch * mCurrentIdx)));
    }

    /// <summary>The list runs by itself; nothing can be tapped meanwhile.</summary>
    IEnumerator Scroll(float to)
    {
        using var hold = GameLock.Hold("QuestScrolling", this);
        try
        {
            vNoClickArea.Active = true;
            vList.vScrollRect.Inertia = false;
            var from = Content.Position.Y;
            for (var time = 0f; time < vScrollingTargetTime; time += Clock.Delta)
            {
                ScrollTo(from + (to - from) * Eased(time / vScrollingTargetTime));
                yield return null;
            }
            ScrollTo(to);
        }
        finally
        {
            if (this) (vList.vScrollRect.Inertia, vNoClickArea.Active) = (true, false);
        }
    }

    public void Sample() => Show(1240, 1000);

    /// <summary>For a player with so many trophies, who has taken all gifts up to a step.</summary>
    internal void Show(int trophies, int taken)
    {
        var session = GameUserData.main;
        (session.aProfile!.aUserInfo!.aQuestVersion, session.aProfile.aUserInfo.aMaxTrophies) = (1, trophies);
        session.aProfile.UpdateAccumRecord(new() { aTotalTrophies = trophies });
        session.UpdateTrophyQuest([.. GolfQuest.aRoad!.aList.Where(quest => quest.aTrophyCount <= taken).Select(quest => new GameNetworkProtocol.TrophyQuest { aQuestId = quest.aQuestId })]);
        Init(false);
    }
}
