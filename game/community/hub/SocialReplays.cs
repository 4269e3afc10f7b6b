/*
 * Lists recent matches as rows that unfold into their recorded shots, and plays a chosen shot.
 * ShowRecent fills the rows and may open one and scroll to it; a tap on a row makes its shot rows
 * and has the list close the others. A tap on a shot runs ShowShot, which holds the game lock
 * while it asks the server for the strokes, gets the course's assets and hands the joined steps to
 * ReplayPlayer.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>All matches that the golfer played lately. One of them is open and shows its shots.</summary>
public sealed class SocialReplays : Component
{
    public UIAnimControl vUIAnimControl = null!;
    public ListState vList = null!;
    public ScrollView vScroll = null!;

    /// <summary>
    /// In the order of the records, so that a place in pRecords is also a place here; ScrollTo
    /// relies on it.
    /// </summary>
    readonly List<SocialReplayItem> mItems = [];

    /// <param name="pFocus">The number of the match that is open; 0 for none.</param>
    public void ShowRecent(List<MatchRecord> pRecords, long pFocus)
    {
        Node.Active = true;
        mItems.Clear();
        vList.Fill(pRecords, (row, record) =>
        {
            var item = row.Get<SocialReplayItem>()!;
            mItems.Add(item);
            item.Init(record, this, record.aIdx == pFocus);
        });
        vScroll.Normalized = new(0, 1);
        if (pFocus != 0) Run(ScrollTo(pRecords.FindIndex(record => record.aIdx == pFocus)));
        vUIAnimControl.ActivateAnim();
    }

    /// <summary>The rows have their heights a frame later.</summary>
    IEnumerator ScrollTo(int pPlace)
    {
        yield return null;
        yield return null;
        // Place 0 is in view already, and -1 means that no record has the number; both stop before
        // mItems is indexed.
        if (pPlace <= 0 || mItems[pPlace].Node.Rect is not { } row || vScroll.Content is not { } all) yield break;
        // 1 is the top and 0 the bottom. Half the height added to the row's middle gives its upper
        // edge: with a content of 2000, a view of 800 and a row of 200 at -700, the edge is at
        // -600 and the result 1 - 600 / 1200 = 0.5. Max keeps the divisor above zero when all rows
        // fit into the view.
        vScroll.Normalized = new(0, Math.Clamp(1 + (row.Position.Y + row.Whole.Y / 2) / Math.Max(1, all.Whole.Y - vScroll.Viewport!.Whole.Y), 0, 1));
    }

    public void Hide() => vUIAnimControl.DeactivateAnim();

    public void CloseOthers(SocialReplayItem pItem)
    {
        foreach (var item in mItems)
            if (item != pItem) item.Close();
    }
}

/// <summary>A match; a tap unfolds its shots.</summary>
public sealed class SocialReplayItem : Component
{
    public SocialMainReplayItem vMatch = null!;
    public Foldout vFold = null!;
    public Node vShot = null!, vAbuseReport = null!;

    SocialReplays? mSocialReplays;
    MatchRecord? aMatchRecord;

    public void Init(MatchRecord pRecord, SocialReplays pList, bool pOpened)
    {
        (aMatchRecord, mSocialReplays) = (pRecord, pList);
        vMatch.Init(pRecord);
        vFold.Set(pOpened, true);
        if (pOpened) Fill();
    }

    /// <summary>Only an open match makes its rows.</summary>
    void Fill()
    {
        if (aMatchRecord is not { } record) return;
        Rows.Fill(vShot, record.aMatchReplays.OrderBy(turn => turn.aOrder), (row, turn) => row.Get<SocialReplaySubItem>()!.Init(record, turn));
        // Moves the button behind the shot rows just made.
        vAbuseReport.Place = int.MaxValue;
        ShowReport();
    }

    /// <summary>
    /// Hidden for a match with a single player, who has nobody to report, and once the match is
    /// reported.
    /// </summary>
    void ShowReport() => vAbuseReport.Show(aMatchRecord is { aMatchInfo.aMatchUsers.Count: > 1 } record && !GameUserData.main.IsAbuseReported(record.aIdx));

    public void OnClickReplayItem()
    {
        // A match without recorded turns doesn't unfold, and a tap while the fold still turns is
        // dropped.
        if (GameLock.GetInstance().aIsLock || vFold.aIsTurning || aMatchRecord is not { aMatchReplays.Count: > 0 }) return;
        var opens = !vFold.aIsOpen;
        if (opens)
        {
            // The shots have to be made here, since Init makes them only for a match that starts
            // open.
            Fill();
            mSocialReplays!.CloseOthers(this);
        }
        vFold.Set(opens);
    }

    public void Close() => vFold.Set(false);

    public void OnClickAbuseReport()
    {
        if (aMatchRecord is not { } record) return;
        if (GameUserData.main.IsAbuseReported(record.aIdx)) UIPopupComm.MessageBox("", "Report_Result_2"); // from another place meanwhile
        else FrontPopupMgr.ShowAbuseReportPopup(vMatch.vTitle.Value, reason => HttpClient.main?.RequestAbuseReport(record.aIdx, reason, (code, _) =>
        {
            // The answer may come after the row is gone, so the button is touched only while the
            // row exists.
            if (this) ShowReport();
            if (code == ERRCODE.NONE) UIPopupComm.MessageBox("", "Report_Result_1");
        }));
    }
}

/// <summary>A recorded shot, the own ones at the left. A tap shows it on the stage.</summary>
public sealed class SocialReplaySubItem : Component
{
    const float cSide = 184;

    public Text vNickName = null!, vShots = null!;
    public CommonUserSlot vUser = null!;
    public Image vBG = null!;
    public Rect vRect = null!;

    MatchRecord? mRecord;
    MatchReplay? mReplay;

    public void Init(MatchRecord pRecord, MatchReplay pReplay)
    {
        (mRecord, mReplay) = (pRecord, pReplay);
        // An index outside the list gives null instead of an exception, and the lines below allow
        // for a missing user.
        var user = pRecord.aMatchInfo.aMatchUsers.ElementAtOrDefault(pReplay.aPlayerIdx)?.aProfile;
        var isOwn = user?.aUserInfo?.aGSN == GameUserData.main.aGSN;
        vUser.Init(user, false);
        vNickName.Value = user?.aUserInfo?.aNickname ?? "";
        vBG.Sprite = Assets.Load<Sprite>(isOwn ? "button_sky" : "button_coral");
        vRect.Position = vRect.Position with { X = isOwn ? -cSide : cSide };
        // The recorded count is raised by one: 2 shows as shot 3, and a missing entry counts as 0
        // and shows as 1. A shoot-out turn shows no number.
        vShots.Value = pReplay.aWinningShotID > 0 ? Words.Of("Social_Item_ShootOut") : Words.Of("Social_Item_Shot", pReplay.aPlayerShots.ElementAtOrDefault(pReplay.aPlayerIdx) + 1);
    }

    public void OnClickReplayEventData()
    {
        if (mRecord is { } record && mReplay is { } replay) Run(ShowShot(record, replay));
    }

    IEnumerator ShowShot(MatchRecord pRecord, MatchReplay pReplay)
    {
        // Without the lock nothing is requested; using gives it back on every way out.
        using var hold = GameLock.Hold($"SubItem_{pReplay.aOrder}", this);
        if (hold == null || HttpClient.main?.RequestTargetReplayEventData(pRecord.aIdx, pReplay.aOrder, GameUserData.main.aGSN) is not { } reply) yield break;
        var isHere = true;
        yield return NewAssetBundleMgr.instance.TryTourOrChamps(pRecord.aMatchInfo.aChannel, () => isHere = false);
        if (!isHere) yield break;
        // The request was made before the assets were fetched, so its answer is waited for only
        // now.
        yield return reply;
        // A failed answer gives no steps and so shares the branch below with a turn that has no
        // stroke; the code tells them apart there.
        var steps = reply.aCode == ERRCODE.NONE ? ReplayPlayer.Join(pRecord, [(pReplay.aOrder, reply.vReplayBehaviours)], true) : [];
        if (steps.Count == 0)
        {
            // Releases the lock before a message opens, not only on leaving the method.
            hold.Dispose();
            // A turn without a stroke is recorded, too.
            if (reply.aCode == ERRCODE.NONE) UIPopupComm.MessageBox("", "Social_Shot_Passed");
            else if (HttpClient.IsRefusal(reply.aCode)) UIPopupComm.MessageBox("", "Community_Play_Fail");
            yield break;
        }
        // Both lists go by player, and the shorter one sets the end: 4 users and 2 histories fill
        // the first 2 profiles.
        for (var i = 0; i < Math.Min(pRecord.aMatchInfo.aMatchUsers.Count, reply.vChampsHistorys.Length); i++)
            if (pRecord.aMatchInfo.aMatchUsers[i].aProfile is { } profile) profile.aChampsHistory = reply.vChampsHistorys[i];
        yield return ReplayPlayer.Start(E_REPLAY_TYPE.ESOCIALHUB, pReplay.aWinningShotID > 0 ? E_PLAY_MODE.ESHOOT_OUT : E_PLAY_MODE.ENORMAL, steps, hold);
    }
}
