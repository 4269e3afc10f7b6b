/*
 * Shows one championship hole before play and starts the search for it. Init resets the buttons,
 * fills in the map, weather, best plays, statistics and reward rows, and keeps the action that
 * starts play. OnClickConfirm turns on the loading icon, which also serves as the busy state:
 * while it is active, confirming, replays and closing are refused. TryAgain ends that state, and
 * ChampionShipMain calls it when the search comes to nothing. ShowBestPlays can be called again by
 * itself, because the hole is remembered.
 */
namespace TeeSurge;

/// <summary>A hole of the championship before it is played: its best plays, what the player makes of such holes, and which result brings which bag.</summary>
public partial class ChampionShipPlayHole : BasePopup
{
    /// <summary>
    /// The views of one best play. Its place in vBestPlay is also the index asked of
    /// ChampsReplayManager.
    /// </summary>
    public sealed class BestPlayInfo
    {
        public Node vObj = null!;
        public Text vName = null!, vResult = null!;
        public Node vButton = null!;
        public CommonUserSlot vUserSlot = null!;
        /// <summary>Nobody has played the hole.</summary>
        public Node vNone = null!;
        public Node vClanRoot = null!;
        public Text vClanName = null!;
        public ClanEmblemIcon vClanEmblem = null!;
    }

    /// <summary>
    /// The views of one result and the bag that it brings; the whole row is hidden when there is no
    /// bag.
    /// </summary>
    public sealed class RewardInfo
    {
        public Node vObj = null!;
        public Text vScore = null!, vBagName = null!;
        public Image vGradeColor = null!, vImage = null!;
    }

    /// <summary>
    /// At most two targets are shown, and the grades match the four panel pictures in ShowReward.
    /// </summary>
    const int cTargets = 2, cGrades = 4;

    public List<BestPlayInfo> vBestPlay = [];
    public List<RewardInfo> vRewardInfo = [];
    public Text vTitle = null!, vMapName = null!, vPar = null!, vWeather = null!, vStatisticDesc = null!;
    public UIWeatherIcon vWeatherIcon = null!;
    public Node vSun = null!;
    public HoleMap vMap = null!;
    /// <summary>The pattern of a result and how often the player makes it.</summary>
    public Node vStatistic = null!;
    public NewUIButton vPlayBtn = null!;
    public Node vLoadingIcon = null!;

    int mSelectedTour;
    (int Stage, int Round) mHole;
    /// <summary>
    /// Null until Init, and OnClickConfirm does nothing without it.
    /// </summary>
    Action? mConfirmDelegate;

    public void Init(GolfTourSpec pTour, GolfMapSpec pMap, int pStageId, int pRound, int pWeather, string pTitle, Action? pConfirm)
    {
        ActivePopup();
        (mSelectedTour, mConfirmDelegate) = (pTour.aTour, pConfirm);
        // The popup is used again, so a loading state left by an earlier try must not block this
        // one.
        TryAgain();
        vTitle.Value = pTitle;
        vMapName.Value = Words.Of(pMap.aMapNameKey);
        vPar.Value = $"{Words.Of("HoleInType_Par")} {pMap.aPar}";
        vWeatherIcon.Init(pWeather);
        vSun.Active = pWeather is not (1 or 2);
        // Only texts 0 to 2 are asked for; a number outside takes the nearest, so -1 reads text 0.
        vWeather.Value = Words.Of("Championship_Weather_" + Math.Clamp(pWeather, 0, 2));
        vMap.Init(pMap);
        // Must be set before ShowBestPlays, which asks whether the plays of this very hole have
        // been answered.
        mHole = (pStageId, pRound);
        ShowBestPlays();
        vStatisticDesc.Value = Words.Of("Championship_OnPar");
        // One cell for each score, found by the child names "Value" and "Name", which the pattern
        // must therefore have.
        Rows.Fill(vStatistic, GetStatisticScores(pMap.aPar), (cell, score) =>
        {
            cell.Child("Value")!.Get<Text>()!.Value = getStatistics(score);
            cell.Child("Name")!.Get<Text>()!.Value = GetGolfScoreText(score);
        });
        var targets = ChampsTargets.GetTargets(pStageId, pRound, GameUserData.main.GetTotalTrophyCount());
        // Rows without a target get 0 and are hidden. With three rows and targets 3, 4 and 5, the
        // first two rows show 3 and 4 and the third gets 0.
        for (var i = 0; i < vRewardInfo.Count; i++) ShowReward(vRewardInfo[i], pStageId, pRound, i < Math.Min(cTargets, targets.Count) ? targets[i] : 0);
    }

    /// <summary>The results that can be expected on such a hole, the best first.</summary>
    public static int[] GetStatisticScores(int pPar) => pPar switch { <= 3 => [1, 4, 5, 6], 4 => [3, 4, 5, 6], _ => [2, 3, 4, 5, 6] };

    public void ShowBestPlays()
    {
        var plays = ChampsReplayManager.instance;
        for (var i = 0; i < vBestPlay.Count; i++) ShowBestPlay(vBestPlay[i], plays.GetChampsReplayInfo(i), plays.IsAnswered(mHole.Stage, mHole.Round));
    }

    /// <param name="pIsKnown">Otherwise nobody knows that there is none.</param>
    static void ShowBestPlay(BestPlayInfo pView, ChampsReplayManager.ReplayInfo? pPlay, bool pIsKnown)
    {
        var record = pPlay?.vMatchRecord;
        // Null when there is no record, when the winner's index is outside the list, or when he
        // has no profile; the view then goes blank.
        var winner = record?.aMatchInfo.aMatchUsers.ElementAtOrDefault(record.aWinnerPlayerIdx)?.aProfile;
        // While the answer is still awaited, neither a winner nor the "none" mark is shown.
        pView.vNone.Active = winner == null && pIsKnown;
        pView.vButton.Active = winner != null;
        pView.vName.Value = winner?.aUserInfo?.aNickname ?? "";
        pView.vResult.Value = winner == null ? "" : CommunityLogic.GetGolfScoreText((GolfScore)record!.aWinnerScore).TrimEnd('!');
        pView.vUserSlot.Node.Active = winner != null;
        if (winner != null) pView.vUserSlot.Init(winner, false, pPlay!.vBaseBot == 1);
        var user = winner?.aUserInfo;
        // The clan needs an id and at least four emblem parts; otherwise its whole block is
        // hidden.
        pView.vClanRoot.Active = user is { aClanId: not 0, aClanEmblemList.Count: > 3 };
        if (!pView.vClanRoot.Active) return;
        pView.vClanName.Value = user!.aClanName ?? "";
        pView.vClanEmblem.Init([.. user.aClanEmblemList]);
    }

    static void ShowReward(RewardInfo pView, int pStageId, int pRound, int pTarget)
    {
        var user = GameUserData.main;
        // A target of 0 means no row. If no bag is found for a target, spec 0 is looked up, and
        // the row is hidden when that gives null.
        var box = pTarget == 0 ? null : GolfBoxSpecTable.get.GetSpec(ChampsTargets.GetBag(pStageId, pRound, user.GetTotalTrophyCount(), user.aMaxTour, pTarget) ?? 0);
        pView.vObj.Active = box != null;
        if (box == null) return;
        pView.vScore.Value = getScoreText(pTarget);
        pView.vBagName.Value = box.GetBoxName();
        if (CommonRewardSlot.BagSprite(box.GetSpriteName()) is { } bag) pView.vImage.Sprite = bag;
        // The rating is held between 1 and 4 and then made an index: 3 gives panel_violet, 0 gives
        // panel_leaf and 6 gives panel_sun.
        pView.vGradeColor.Sprite = Assets.Load<Sprite>(new[] { "panel_leaf", "panel_sky", "panel_violet", "panel_sun" }[Math.Clamp(box.aBoxRating, 1, cGrades) - 1]);
    }

    /// <summary>
    /// Scores outside 1 to 6 give an empty text. The exclamation mark is cut off, as the name
    /// stands here as a plain label.
    /// </summary>
    public static string GetGolfScoreText(int pScore) => pScore is >= 1 and <= 6 ? CommunityLogic.GetGolfScoreText((GolfScore)pScore).TrimEnd('!') : "";

    /// <summary>
    /// Score 1 is the first name and 5 the last, so 4 reads the key ending in "Birdie". Anything
    /// else gives an empty text.
    /// </summary>
    static string getScoreText(int pScore) =>
        pScore is >= 1 and <= 5 ? Words.Of("Chams_StartPopUp_Score_" + new[] { "HoleInOne", "Albatross", "Eagle", "Birdie", "Par" }[pScore - 1]) : "";

    /// <summary>
    /// A score without an entry reads as 0.0%. The invariant culture keeps the decimal point the
    /// same in every language.
    /// </summary>
    static string getStatistics(int pScore) =>
        ParseUtil.GetDouble(GameUserData.main.aStatistics, $"score_{pScore}", 0).ToString("0.0", System.Globalization.CultureInfo.InvariantCulture) + "%";

    public void OnClickConfirm()
    {
        // The lock is tried last, so that a click refused for another reason never takes it.
        if (vLoadingIcon.Active || mConfirmDelegate is not { } play || GameLock.Hold(MatchingFlow.cLock, this) is not { } hold) return;
        GameUserData.main.aSelectedTour = mSelectedTour;
        // Set before play(), because play() may call TryAgain at once, and its reset must not be
        // overwritten afterwards.
        vLoadingIcon.Active = true;
        vPlayBtn.SetButtonActive(false, true);
        // If the matching screen is now active it takes over the lock; otherwise nobody would free
        // it, so it is released here.
        play();
        // The search frees it as soon as the server is asked.
        if (UIPrefabLoader.instance is { } loader && loader && loader.Get_SilentMatching() is { Node.Active: true } matching) hold.GiveTo(matching);
        else hold.Dispose();
    }

    /// <summary>Nothing came of it.</summary>
    public void TryAgain()
    {
        vLoadingIcon.Active = false;
        vPlayBtn.SetButtonActive(true, true);
    }

    public void OnClickReplay(int pIndex)
    {
        // ForceClose goes along so that the replay can clear this popup away without OnClickClose.
        if (!vLoadingIcon.Active) ChampsReplayManager.instance.PlayChampsReplay(pIndex, ForceClose);
    }

    public override void OnClickClose()
    {
        // Closing is refused while a hole is being sought; ForceClose is not held back by this.
        if (!vLoadingIcon.Active) base.OnClickClose();
    }

    /// <summary>Without its way out: something else covers the screen.</summary>
    public void ForceClose() => Node.Active = false;
}
