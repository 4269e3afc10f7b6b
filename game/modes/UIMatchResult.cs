/*
 * Shows the outcome of a hole: portraits, title, strokes or distances, rewards, then the buttons
 * for going on. SetGolfHole has to hand over the holes first, because Init finds the player and
 * the opponent among them and the tour through them. Init is a coroutine that fills everything at
 * once and then waits; a draw between two closes the page and sends the tour a message, while
 * other outcomes bring up the buttons and set aEndAnimate. LeavingOther and RecvRematch wait for
 * that flag, and the buttons answer through messages to aGolfTour or by opening the stage again.
 */
using System.Collections;
using System.Globalization;

namespace TeeSurge;

/// <summary>How a match ended, what it brought, and what to do next.</summary>
public partial class UIMatchResult : Component, IUIMatchResultBase
{
    /// <summary>One golfer's portrait.</summary>
    public sealed class User
    {
        public Node vObj = null!;
        public Text vName = null!;
        public Image vRibbon = null!;
        public CommonUserSlot vCommonUserSlot = null!;
        public UIEmoticon vEmoticon = null!;
        public GolfHole? aGolfHole { get; set; }
    }

    /// <summary>One kind of reward.</summary>
    public sealed class Reward
    {
        public Node vObj = null!;
        public Text vValue = null!;

        /// <summary>
        /// Zero hides the tile, and the result tells the caller whether it is shown. Gains carry a
        /// plus and losses a true minus sign: 1250 becomes +1,250 where the culture groups by
        /// commas.
        /// </summary>
        public bool Show(int pValue)
        {
            vObj.Active = pValue != 0;
            vValue.Value = $"{pValue:+#,##0;−#,##0;0}";
            return vObj.Active;
        }
    }

    const float cDrawTime = 3.5f, cButtonsAfter = 1.4f, cBothRows = 640, cOneRow = 420;

    /// <summary>
    /// On a draw nobody has won, and vWinner just holds the golfer who is shown first, if possible
    /// the player.
    /// </summary>
    public User vWinner = new(), vLoser = new();
    public Text vTitle = null!, vShots = null!;
    /// <summary>What only belongs to a victory, and the dark page of a defeat.</summary>
    public Node vVictory = null!, vDefeat = null!, vCrown = null!;
    public Reward vCoins = new(), vTrophies = new(), vPassPoints = new(), vBag = new();
    public Image vBagPicture = null!;
    public Node vRewards = null!, vRewardTiles = null!;
    public Node vOfflineButtons = null!, vOnlineButtons = null!;
    public NewUIButton vRematch = null!;

    readonly List<GolfHole> mGolfHoles = [];
    /// <summary>
    /// The first lets one request through for each Init. The second is set once the buttons are up,
    /// which a draw between two doesn't reach.
    /// </summary>
    bool aReuqestRematch, aEndAnimate;

    public bool aInit { get; set; }
    public GolfTour? aGolfTour { get; set; }

    public virtual void SetActive(bool pActive)
    {
        Node.Active = pActive;
        if (!pActive) aInit = false;
    }

    public bool GetActiveSelf() => Node.Active;
    public void SetInit() => aInit = true;

    public void PlaySound(bool pDraw) => PanelMotion.PlayFx(pDraw ? "BE_result_draw" : "BE_result");

    public void SetGolfHole(GolfHole pGolfHole)
    {
        aGolfTour = pGolfHole.aGolfTour;
        // Keeps one hole for each golfer and only those of the current tour. A new hole for golfer
        // 1 replaces the earlier one and moves to the end.
        mGolfHoles.RemoveAll(h => h.aGolfTour != pGolfHole.aGolfTour || h.aGolfer.aIndex == pGolfHole.aGolfer.aIndex);
        mGolfHoles.Add(pGolfHole);
    }

    public IEnumerator Init(GolfMapSpec? pMap, GolfTourSpec? pTour, ChampionShipAssetSpec? pAsset, GolfHole? pWinner, Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo,
                            bool pInvalidShot, int pAddTierPoint, int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin, MatchResultMsg pMessage)
    {
        (aInit, aEndAnimate, aReuqestRematch) = (true, false, false);
        vOfflineButtons.Active = vOnlineButtons.Active = false;
        var own = mGolfHoles.Find(h => h.aControlType == Golfer.ECONTROL_TYPE.CONTROL) ?? pWinner;
        // A winner whose own reward entry says that he gave up is treated as a defeat, in the
        // title as well as in the rewards.
        var gaveUp = pWinner != null && pRewardInfo.GetValueOrDefault(pWinner.aGolfer.aIndex) is { vIsGiveup: true };
        var first = pWinner ?? own ?? mGolfHoles.FirstOrDefault();
        var second = mGolfHoles.Find(h => h != first);
        // At one device both are at home, so the one who wins is congratulated by name.
        var won = pWinner != null && !gaveUp && (pWinner == own || StageDataBridge.aTwoPlayers);
        vVictory.Active = vCrown.Active = won;
        vDefeat.Active = !won;
        vTitle.Value = GetTitle(pWinner, second, won, gaveUp).ToUpperInvariant(); // its look writes capitals
        Fill(vWinner, first, own);
        Fill(vLoser, second, own);
        vWinner.vObj.Rect!.Position = second == null ? new(0, 392) : new(-250, 382);
        var byDistance = second != null && aGolfTour is { aMode.aComparesRest: true };
        // The hole can be decided before both are in, and then only the winner's strokes tell why.
        var alone = second == null || first!.aHoleIn && !second.aHoleIn;
        vShots.Node.Rect!.Position = alone || byDistance ? new(0, 66) : new(54, 386);
        vShots.Value = byDistance ? $"{GetDistance(first!, pRewardInfo)} – {GetDistance(second!, pRewardInfo)}"
            : alone ? PanelMotion.Localize("Stage_Result_Shots", GetShots(first, pRewardInfo))
            : $"{GetShots(first, pRewardInfo)}–{GetShots(second, pRewardInfo)}";
        vShots.Node.Active = !pRewardInfo.Values.Any(r => r.vIsGiveup); // strokes say nothing about a hole that was given up
        // With two players at one device the rewards follow the first portrait, elsewhere the
        // player, who may be the loser.
        var rewarded = StageDataBridge.aTwoPlayers ? first : own;
        ShowRewards(rewarded != null ? pRewardInfo.GetValueOrDefault(rewarded.aGolfer.aIndex) : null, won, pAddTierPoint + pAddBonusPoint, pAddEventCoin);
        if (pWinner == null && second != null)
        {
            yield return Wait.Seconds(cDrawTime);
            SetActive(false);
            if (aGolfTour is { } tour && tour) tour.OnRecvMsg(new WinningShotMsg());
            yield break;
        }
        yield return Wait.Seconds(cButtonsAfter);
        var online = aGolfTour is { aIsOnline: true };
        vOfflineButtons.Active = !online;
        vOnlineButtons.Active = online;
        vRematch.Node.Active = !pRewardInfo.Values.Any(r => r.vIsGiveup);
        aEndAnimate = true;
    }

    /// <summary>
    /// The order decides: giving up is asked before playing alone, so a lone golfer who gave up
    /// reads that he lost and not his hole-in type.
    /// </summary>
    static string GetTitle(GolfHole? pWinner, GolfHole? pOther, bool pWon, bool pGaveUp)
    {
        if (pWinner == null) return PanelMotion.Localize("Stage_Result_Draw");
        if (pGaveUp) return PanelMotion.Localize("Stage_Result_Lost");
        if (pOther == null) return pWinner.GetHoleInTypeString();
        if (pWon && StageDataBridge.aTwoPlayers && pWinner.aGolfer.aUserStatus.vName != "") return PanelMotion.Localize("Stage_Result_Winner", pWinner.aGolfer.aUserStatus.vName);
        return PanelMotion.Localize(pWon ? "Stage_Result_Win" : "Stage_Result_Lose");
    }

    /// <summary>
    /// The count in the reward entry goes before the hole's own, which only serves when the entry
    /// is missing or contains none. No hole counts as 0.
    /// </summary>
    static int GetShots(GolfHole? pHole, Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo) =>
        pHole == null ? 0 : pRewardInfo.GetValueOrDefault(pHole.aGolfer.aIndex) is { vContainShotCount: true } info ? info.vShotCount : pHole.aTurnCount;

    static string GetDistance(GolfHole pHole, Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo)
    {
        var yards = pRewardInfo.GetValueOrDefault(pHole.aGolfer.aIndex) is { vContainRemainDistance: true } info ? info.vRemainDistance : pHole.aRemainDistance;
        return PanelMotion.Localize("DistanceYard", yards.ToString("0.##", CultureInfo.InvariantCulture));
    }

    static void Fill(User pUser, GolfHole? pHole, GolfHole? pOwn)
    {
        pUser.aGolfHole = pHole;
        pUser.vObj.Active = pHole != null;
        if (pHole == null) return;
        pUser.vCommonUserSlot.Init(pHole.aGolfer.aProfile, false, false);
        pUser.vName.Value = pHole.aGolfer.aUserStatus.vName != "" ? pHole.aGolfer.aUserStatus.vName : PanelMotion.Localize("Stage_Golfer_Me");
        // The colour tells the player's own portrait from the other's and has nothing to do with
        // who won.
        pUser.vRibbon.Sprite = Assets.Load<Sprite>(pHole == pOwn ? "ribbon_sky" : "ribbon_coral");
        pUser.vEmoticon.EmoticonClose();
    }

    void ShowRewards(MatchResultMsg.UserRewardInfo? pReward, bool pWon, int pPassPoints, int pEventCoins)
    {
        // The event's coins count only for a victory: 50 coins and 20 from the event show +70 when
        // won and +50 when lost.
        var any = vCoins.Show((pReward?.vCoins ?? 0) + (pWon ? pEventCoins : 0));
        // The operator |= calls Show even when any is already true. With || a tile after the first
        // visible one would be skipped and keep its old amount.
        any |= vTrophies.Show(pReward?.vTrohpies ?? 0);
        any |= vPassPoints.Show(pWon ? pPassPoints : 0);
        vRewardTiles.Active = any;
        var box = pWon && pReward is { vBox: > 0 } ? GolfBoxSpecTable.get.GetSpec(pReward.vBox) : null;
        vBag.vObj.Active = box != null;
        if (box != null)
        {
            vBag.vValue.Value = box.GetBoxName();
            if (box.GetSpriteName() is { Length: > 0 } picture) vBagPicture.Sprite = Assets.Load<Sprite>(picture);
        }
        vRewards.Active = any || box != null;
        vRewards.Rect!.Size = vRewards.Rect.Size with { Y = any && box != null ? cBothRows : cOneRow };
    }

    public IEnumerator LeavingOther()
    {
        // Init switches this button on at its end, so hiding it sooner would be undone.
        yield return Wait.Until(() => aEndAnimate);
        vRematch.Node.Active = false;
    }

    public IEnumerator RecvRematch(bool pAgreed)
    {
        yield return Wait.Until(() => aEndAnimate);
        if (!pAgreed) yield break;
        // The mode is set before Leave, so it already holds when the tour is told to go back to
        // the front.
        if (GameManager.main is { } game && game) game.SetPlayMode(E_PLAY_MODE.EREMATCH);
        yield return Wait.Seconds(1);
        Leave();
    }

    public void OnRecvEmoticon(int pIndex, int pCode)
    {
        if (!Node.ActiveInTree) return;
        // An index that isn't the winner's goes to the other portrait; without a golfer there, the
        // emoticon is dropped.
        var user = vWinner.aGolfHole?.aGolfer.aIndex == pIndex ? vWinner : vLoser;
        if (user.aGolfHole != null) Run(user.vEmoticon.EmoticonEnable(pCode));
    }

    void Leave()
    {
        if (aGolfTour is { } tour && tour) tour.OnRecvMsg(new ReturnToFrontMsg());
    }

    public void OnClickReturnToLobby()
    {
        if (!GameLock.GetInstance().GetLock(Node.Name)) return;
        if (Node.FindAny<ViewGolfHole>() is { } view) view.SetDestroyAsset();
        Leave();
    }

    public void OnClickRematch()
    {
        if (aReuqestRematch || !aGolfTour) return;
        aReuqestRematch = true;
        vRematch.SetButtonActive(false, true);
        var message = new RematchMsg();
        message.SetRequest(true);
        aGolfTour.OnRecvMsg(message);
    }

    /// <summary>Without a server the hole begins anew.</summary>
    public void OnClickAgain() => StageEntry.aCurrent?.Open();

    public void OnClickNext()
    {
        // NextMap moves the shared setting first, so that aMap below is the new one. The current
        // entry is copied with it, not changed.
        StageSettings.NextMap();
        if (StageEntry.aCurrent is { } entry) (entry with { aMap = StageSettings.aMap }).Open();
    }
}

public partial class UIMatchResultChamps : UIMatchResult;
public partial class UIMatchResultClan : UIMatchResult;
