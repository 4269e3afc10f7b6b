/*
 * Shows a bubble with a sentence about another golfer's play and leads the player there if he taps
 * it. Init builds the sentence from the reason and the match record, and opens the bubble only if
 * that succeeds. EachFrame then counts the time down and closes it. A tap passes through
 * OnClickMessage to GoToCommunity, which leaves the play, its reason and the bubble's kind in
 * CommunityPlayMgr and CommunityLogic, and tells the caller last. Init must come before a tap can
 * lead anywhere.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>A bubble that recommends another golfer's play. It closes by itself, or at the first touch, which may be the tap on it.</summary>
public sealed class CommunityMessage : Component
{
    public enum MessageType { None, Lobby, TourOpen, MatchResult }

    const int cDriver = 1, cLogTap = 3, cLogBehaviour = 2;
    /// <summary>
    /// Indexed by recommend reason, giving the number in the word key: reason 5 takes 7, so
    /// Community_Alarm07. Reasons 1, 2 and 6 share sentence 1. Entry 0 only fills the place,
    /// because Sentence turns away reasons below 1.
    /// </summary>
    static readonly int[] sSentences = [0, 1, 1, 2, 4, 7, 1, 8, 3, 5, 5, 5, 6];

    public UIAnimControl vAnim = null!;
    public Text vText = null!;
    public Rect vPlace = null!;
    /// <summary>Seconds that it stays open, and between a tap and the jump.</summary>
    public float vAniDuration = 4, vAfterClickAniDuration = 0.7f;

    static CommunityMessage? sLast;
    static CommunityMessage() => Loop.Resetting += () => sLast = null;
    public static bool aIsShown => sLast is { mClosed: false } last && last && last.Node.ActiveInTree;

    MessageType mMessageType;
    CommunityRecommend? mRecommend;
    MatchRecord? mMatchRecord;
    Action<bool>? mCallback;
    float mLeft;
    /// <summary>
    /// Closed from the start, so EachFrame leaves the bubble alone until Init opens it. mIsTaken
    /// lets a bubble be followed only once.
    /// </summary>
    bool mClosed = true, mIsTaken;

    /// <summary>Without a word to say it stays away.</summary>
    /// <param name="pCallback">Hears whether the player wants to see the play; false when there is nothing to show.</param>
    public void Init(MessageType pType, CommunityRecommend? pRecommend, MatchRecord? pRecord, Action<bool>? pCallback)
    {
        Node.Active = false;
        // These cases return without calling pCallback; only an empty sentence answers false. The
        // node is already inactive here, so a bubble from an earlier Init disappears too.
        if (TutorialHooks.IsAny || pRecommend == null || pRecord == null || pType == MessageType.MatchResult && pRecommend.aRecommendReason is 7 or 9 or 10 or 11) return;
        var sentence = Sentence(pRecommend, pRecord);
        if (sentence == "")
        {
            pCallback?.Invoke(false);
            return;
        }
        (mMessageType, mRecommend, mMatchRecord, mCallback, mLeft, mClosed, mIsTaken) = (pType, pRecommend, pRecord, pCallback, vAniDuration, false, false);
        vText.Value = sentence;
        vPlace.Position = vPlace.Position with { Y = pType switch { MessageType.Lobby => 9, MessageType.TourOpen => -270, _ => 504 } };
        sLast = this;
        Node.Active = true;
        vAnim.ActivateAnim();
        Sounds.Play("FE_popup_recommend");
    }

    /// <summary>None if a word that the sentence needs isn't known.</summary>
    internal static string Sentence(CommunityRecommend pRecommend, MatchRecord pRecord)
    {
        if (pRecommend.aRecommendReason < 1 || pRecommend.aRecommendReason >= sSentences.Length) return "";
        // Cleared by the first mark without a value, after which the whole text is dropped rather
        // than shown with a gap.
        var isWhole = true;
        var text = CommunityLogic.FillMarks(Words.Of($"Community_Alarm{sSentences[pRecommend.aRecommendReason]:00}"), word =>
        {
            var value = word switch
            {
                "tour" or "course" => GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(pRecord.aMatchInfo.aCourse, pRecord.aMatchInfo.aHole)) is { } map ? Words.Of(map.aMapNameKey) : "",
                "hole" => $"{Words.Of("Common_Hole")} {pRecord.aMatchInfo.aHole}",
                "champs" => EventSpecTable.get.GetActiveChampionShipEvent() is { } now && ChampionShipAssetSpecTable.get.GetSpec(now.aId) is { } cup ? ChampionShipAssetSpecTable.GetChampsTitle(cup) : "",
                "driver" => pRecord.aShotLogs?.Select(shot => GolfClubSpecTable.get.GetSpec(shot.aClubCode, 1)).FirstOrDefault(club => club?.aClubType == cDriver)?.GetClubNameString() ?? "",
                "user" => pRecord.aMatchInfo.aMatchUsers.ElementAtOrDefault(pRecommend.aPlayerIndex)?.aProfile?.aUserInfo?.aNickname ?? "",
                _ => "",
            };
            if (value == "") Logger.Log($"CommunityMessage: \"{word}\" not found: course = {pRecord.aMatchInfo.aCourse}, hole = {pRecord.aMatchInfo.aHole}, playerIndex = {pRecommend.aPlayerIndex}");
            isWhole &= value != "";
            return value;
        });
        return isWhole ? text : "";
    }

    public void HideMessage(bool pImmediately)
    {
        if (pImmediately) Node.Active = false;
        else if (Node.Active && !mClosed) Close();
    }

    void Close()
    {
        mClosed = true;
        vAnim.DeactivateAnim();
    }

    protected override void EachFrame()
    {
        if (mClosed) return;
        mLeft -= Clock.Delta;
        // The touch that begins a tap on the bubble already closes it here, so OnClickMessage has
        // to work on a closed bubble as well.
        if (mLeft <= 0 || Input.Touches.Count > 0 || Input.Up(Key.Escape)) Close();
    }

    public void OnClickMessage()
    {
        if (mIsTaken || mRecommend == null) return;
        mIsTaken = true;
        // If the touch has closed the bubble by now, the jump comes at once. Otherwise it closes
        // here and GoLater waits vAfterClickAniDuration under a game lock.
        if (mClosed)
        {
            GoToCommunity();
            return;
        }
        Close();
        Routine.RunGlobal(GoLater());
    }

    IEnumerator GoLater()
    {
        using (GameLock.Hold("CommunityMessage_Click", this)) yield return Wait.Seconds(vAfterClickAniDuration);
        GoToCommunity();
    }

    void GoToCommunity()
    {
        var (recommend, record) = (mRecommend!, mMatchRecord!);
        // For reason 2 the hole reported is that of the winning shot, not the one in the match
        // info.
        var isShootOut = recommend.aRecommendReason == 2;
        var plays = CommunityPlayMgr.instance;
        (plays.vGotoMatchIdx, plays.vGotoPlay, plays.vLastPlayKey) = (recommend.aMatchIdx, CommunityLogic.CommunityPlay.Of(recommend, record, false), "");
        // Makes the recommended list be fetched again. The kind and reason set next are what
        // NeedToJumpToCommunity reads after a match result.
        CommunityLogic.vCommunityFlag.SetFlag(CommunityLogic.PlayType.Recommend, true);
        (CommunityLogic.vMessageType, CommunityLogic.vRecommendReason) = (mMessageType, recommend.aRecommendReason);
        HttpClient.main?.RequestESCommunity(cLogTap, isShootOut ? record.aWinningShotCourse : record.aMatchInfo.aCourse, isShootOut ? record.aWinningShotHole : record.aMatchInfo.aHole, record.aWinnerScore, cLogBehaviour);
        // Comes last because the listener may jump to the community right away, and by then the
        // target play and flags must be in place.
        mCallback?.Invoke(true);
    }

    /// <summary>
    /// Shows the bubble with a fixed name for 1000 seconds. It sets no recommendation, so a tap
    /// does nothing unless an earlier Init left one.
    /// </summary>
    public void Sample()
    {
        Node.Active = true;
        vText.Value = CommunityLogic.FillMarks(Words.Of("Community_Alarm04"), _ => "Mia");
        (mClosed, mLeft) = (false, 1000);
        vAnim.ActivateAnim();
    }
}
