/*
 * Decides what the match does with each type of message. BuildActions ties the types to handlers:
 * some finish the message through Do, others pass it to the view or a hole, which then has to
 * finish it. aRecvMatchResult is the shared gate: ActionMatchResult sets it, and afterwards shots,
 * views and forfeits are turned away. After a draw, ActionWinningShot prepares the match again and
 * goes on with a shoot-out, unless a final result came meanwhile.
 */
namespace TeeSurge;

public sealed partial class GolfTour
{
    /// <summary>
    /// While this is null, feedback events are finished without effect.
    /// </summary>
    EmoticonBot? mEmoticonBot;
    Action<double>? mComputerGolfer;
    /// <summary>
    /// Set by SetShootOut; 0 or the current map's number leaves the course as it is.
    /// </summary>
    int mShootOutMap;
    /// <summary>The result that is shown is a draw, after which the match goes on.</summary>
    bool mIsDraw;
    /// <summary>The match has ended while the draw was shown: the other golfer was away for too long.</summary>
    MatchResultMsg? mEndAfterDraw;

    /// <summary>
    /// A number takes one handler: AddAction keeps the first and only logs a second. A message type
    /// without an entry here ends as a warning in DoAction.
    /// </summary>
    GolfMessageAction BuildActions()
    {
        var actions = new GolfMessageAction(nameof(GolfTour));
        actions.AddAction<ForceVectorMsg>(ActionView);
        actions.AddAction<BallSpinMsg>(ActionView);
        actions.AddAction<GolfBagChangeMsg>(ActionView);
        actions.AddAction<GolfBallChangeMsg>(ActionView);
        actions.AddAction<TutorialShotStartMsg>(ActionView);
        actions.AddAction<ShotGuideMsg>(ActionView);
        actions.AddAction<ToggleViewMsg>(ActionView);
        actions.AddAction<BallDragMsg>(ActionShown);
        actions.AddAction<AimMarkerMsg>(ActionShown);
        actions.AddAction<CamSyncMsg>(ActionShown);
        actions.AddAction<TurnMsg>(ActionTurn);
        actions.AddAction<TurnStartMsg>(m => Do(m, StartTurn));
        actions.AddAction<PlaySummaryMsg>(m => Do(m, ActionPlaySummary));
        actions.AddAction<ConnectStateMsg>(m => Do(m, ActionConnectState));
        actions.AddAction<TurnTimeOverMsg>(m => Do(m, ActionTurnTimeOver));
        actions.AddAction<RoomAliveMsg>(m => Do(m, ActionRoomAlive));
        actions.AddAction<EmoticonMsg>(m => Do(m, ActionEmoticon));
        actions.AddAction<FeedBackEventMsg>(m => Do(m, e => mEmoticonBot?.OnEvent(e)));
        actions.AddAction<ForfeitMsg>(m => Do(m, ActionForfeit));
        actions.AddAction<RematchMsg>(m => Do(m, ActionRematch));
        actions.AddAction<MatchResultMsg>(m => Do(m, ActionMatchResult));
        actions.AddAction<LongDriverStartMsg>(StartAttempt);
        actions.AddAction<LongDriverResetMsg>(ResetAttempt);
        actions.AddAction<PuttChallengeStartMsg>(StartAttempt);
        actions.AddAction<PuttChallengeResetMsg>(ResetAttempt);
        actions.AddAction<SpecialShotStartMsg>(StartAttempt);
        actions.AddAction<SpecialShotResetMsg>(ResetAttempt);
        actions.AddAction<WinningShotMsg>(m => Do(m, ActionWinningShot));
        actions.AddAction<ReturnToFrontMsg>(m => Do(m, ActionReturnToFront));
        // Not wrapped in Do, because the hole's OnRecvMsg already finishes an AliveMsg. It is
        // finished here only when there is no current hole.
        actions.AddAction<AliveMsg>(m => { if (m != null && aCurrentGolfHole is { } hole) hole.OnRecvMsg(m); else m?.DoneMessage(); });
        actions.AddAction<GolfResetMsg>(m => Do(m, _ => { InitGame(); mStates.RecvTransition("StartGame"); }));
        return actions;
    }

    /// <summary>For messages whose handling ends here.</summary>
    static void Do<T>(T? pMessage, Action<T> pAction) where T : class, IGolfMessage
    {
        // AddAction passes null when the message has the right number but another class.
        if (pMessage == null) return;
        pAction(pMessage);
        pMessage.DoneMessage();
    }

    /// <summary>
    /// Before the result the view takes the message over; after it the view gets it through Refuse,
    /// so nothing more is played.
    /// </summary>
    void ActionView(IGolfMessage? pMessage)
    {
        if (pMessage == null) return;
        if (!aRecvMatchResult)
        {
            aView.OnRecvMsg(pMessage);
            return;
        }
        aView.Refuse(pMessage);
    }

    /// <summary>A shot, an aim or a camera pose: played where it was made, shown anywhere else.</summary>
    void ActionShown(IGolfMessage? pMessage)
    {
        if (pMessage == null) return;
        if (aRecvMatchResult)
        {
            pMessage.DoneMessage();
            return;
        }
        // A shot, aim or camera message counts as a sign that play goes on, so it lifts the
        // pending state or the halted stage first.
        if (IsNetPending) ChangeNetState("Resume");
        else aView.ResumeStage();
        // A shot needs a hole in the view to be played on; aims and camera poses go on without
        // one.
        if (pMessage is BallDragMsg && aView.aGolfHole == null)
        {
            pMessage.DoneMessage();
            return;
        }
        var own = GetControlGolfHole();
        // Played directly when it is the own golfer's turn or no golfer is controlled here. In a
        // replay, or when another golfer is to play, it goes to ShowRemote.
        if (!aMode.aIsReplay && (own == null || own == aCurrentGolfHole)) aView.OnRecvMsg(pMessage);
        else ShowRemote(pMessage);
    }

    void ActionEmoticon(EmoticonMsg pMessage)
    {
        var sender = mGolfHoles.Find(h => h.aGolfer.aIndex == pMessage.aIdx);
        if (sender == null) return;
        // Only an emoticon made here by the own golfer is sent. One marked remote is just shown,
        // as sending it again would echo it.
        if (aRoom is { } room && !pMessage.aIsRemote && sender.aControlType == Golfer.ECONTROL_TYPE.CONTROL)
        {
            room.SendPlayEvent(StageDataBridge.ToPlayEvent(pMessage)!);
            var feedBack = new FeedBackEventMsg();
            feedBack.SetEventCode(FeedBackEventMsg.EEventCode.EEmoticonCom, pMessage.aCode);
            OnRecvMsg(feedBack);
        }
        // Real means a positive account number: "17" passes, while "0", "-3" and plain text don't.
        // Online, an emoticon from such a sender is shown only if there is an emoticon bot.
        var real = long.TryParse(sender.aGolfer.aUserStatus.vID, out var account) && account > 0;
        if (GameUserData.main.aGolfOptionPref.aPrefEmoticonEnabled >= 1 && (real || !aIsOnline || mEmoticonBot != null))
            aView.ShowEmoticon(pMessage.aIdx, pMessage.aCode);
    }

    /// <summary>
    /// Takes one of three ways: offline the local match works out the result, with a broken or
    /// unsteady line the match goes to pending and nothing is given up, and otherwise the room is
    /// told.
    /// </summary>
    void ActionForfeit(ForfeitMsg pMessage)
    {
        if (aRecvMatchResult) return;
        var own = GetControlGolfHole();
        if (aRoom is not { } room)
        {
            // The own golfer forfeits; without one it is the golfer to play, and failing both,
            // index 0.
            OnRecvMsg(aStageDataBridge.aOfflineMatch!.Forfeit((own ?? aCurrentGolfHole)?.aGolfer.aIndex ?? 0));
            return;
        }
        if (!room.IsConnected || room.IsSpike)
        {
            own?.SetConnected(false);
            ChangeNetState("Pending");
            return;
        }
        var end = new TurnMsg();
        end.SetTurnType(TurnMsg.ETurnType.EEnd);
        end.SetTurnEndType(TurnMsg.ETurnEndType.EForfeit);
        end.SetHoleSeq(aView.aHoleSequence);
        if (aCurrentGolfHole is { } hole)
        {
            end.SetBallPosition(hole.aBallPosition);
            end.SetBallQuaternion(hole.aBallQuaternion);
        }
        // Ends the game in the view first, without waiting for the room's answer.
        aView.EndGame(end);
        room.SendGiveup();
    }

    void ActionRematch(RematchMsg pMessage)
    {
        if (aRoom is not { } room) return;
        // Without a status the message is a wish from this device, sent on only if aRequest is
        // set. With one, it is the list of wishes by golfer index.
        if (pMessage.aStatus is not { } wishes)
        {
            if (pMessage.aRequest) room.SendRematch();
            return;
        }
        // The count is tested because All is true for an empty list and a single wish is no
        // agreement. [true, true] agrees; for [true, false] only the golfer with index 1 is told
        // that the other one asks.
        if (wishes.Count > 1 && wishes.All(w => w))
        {
            aRematchAgreed = true;
            aView.RecvRematch(true);
            return;
        }
        // -1 equals no index, so without a controlled golfer each wish is reported.
        var own = GetControlGolfHole()?.aGolfer.aIndex ?? -1;
        for (var i = 0; i < wishes.Count; i++)
            if (wishes[i] && i != own) aView.RecvRematch(false);
    }

    void ActionMatchResult(MatchResultMsg pMessage)
    {
        // A second result is ignored, except a final one that arrives while a draw is shown;
        // ActionWinningShot hands that out later.
        if (aRecvMatchResult)
        {
            if (mIsDraw && !pMessage.aIsDraw) mEndAfterDraw = pMessage;
            return;
        }
        (aRecvMatchResult, mIsDraw) = (true, pMessage.aIsDraw);
        if (IsNetPending) ChangeNetState("Resume");
        if (aIsOnline) AppsFlyerManager.instance.SendEndGameEvent(aTourInfo.aTourNo);
        // Everything that could still play or send is stopped before the states move to End. A
        // kept shot would otherwise be repeated every second.
        mComputerGolfer = null;
        DropRemote();
        foreach (var hole in mGolfHoles) hole.DropKept();
        mStates.RecvTransition("End");

        // Stays null for a draw, and also when no golfer's reward is marked as a win; the holes
        // then keep their order, as OrderBy is stable.
        var winner = pMessage.aIsDraw ? null : mGolfHoles.Find(h => pMessage.aRewardInfo.GetValueOrDefault(h.aGolfer.aIndex)?.vIsWin == true);
        if (winner != null && pMessage.aWinnerID == "") pMessage.aWinnerID = winner.aGolfer.aUserStatus.vID;
        GrantClanBattle(pMessage);
        // Neither a canceled match nor a draw counts as a result for the mode.
        if (!pMessage.aIsMatchCanceled && !pMessage.aIsDraw) aMode.TakeResult(winner);
        // The result screen takes the first hole for the winner's.
        var holes = mGolfHoles.OrderBy(h => h == winner ? 0 : 1).ToList();
        if (holes.Count > 0)
            aView.MatchResult(pMessage.aRewardInfo, pMessage.aIsDraw, pMessage.aWinnerID, holes, pMessage.aIsMatchCanceled, pMessage.aInvalidShot,
                              pMessage.aAddTierPoint, pMessage.aAddBonusPoint, pMessage.aAddEventPoint, pMessage.aAddEventCoin, aTourInfo, pMessage);
        // The rest is for a canceled match. Clearing mAskedResult keeps EnterResume from closing
        // the notice, whose button leads back to the front.
        if (!pMessage.aIsMatchCanceled) return;
        // It takes the place of the notice that the connection was lost, and stays when the line is back.
        mAskedResult = false;
        aView.ShowNotice("Match_Canceled_Msg", () => OnRecvMsg(new ReturnToFrontMsg()));
    }

    /// <summary>The winner of a clan battle gets balls and gems at once.</summary>
    void GrantClanBattle(MatchResultMsg pMessage)
    {
        // Needs a controlled golfer whose reward is both a win and a clan battle's; anything else
        // grants nothing.
        if (GetControlGolfHole() is not { } own || pMessage.aRewardInfo.GetValueOrDefault(own.aGolfer.aIndex) is not { vIsWin: true, vResultClanBattle: { } reward }) return;
        GameUserData.main.AddClanBattleReward(reward);
    }

    /// <summary>Where the next shoot-out is played.</summary>
    public void SetShootOut(int pMap, int pWinningShotId) => (mShootOutMap, aWinningShotId) = (pMap, pWinningShotId);

    internal void StartShootOut()
    {
        // A mode that names itself as its shoot-out stays in place.
        if (aMode.GetShootOut() is var next && next != aMode) aMode = next;
    }

    /// <summary>Goes on with a shoot-out after a draw.</summary>
    void ActionWinningShot(WinningShotMsg pMessage)
    {
        StartShootOut();
        // The last stroke may have left golfers in the cup, and the shoot-out must not start with
        // them there.
        foreach (var hole in mGolfHoles) hole.LeaveCup();
        aView.SetFade(true);
        aView.ResetCamCaptureOff();
        InitGame();
        // Handed out only after InitGame, because ActionMatchResult takes it as a new result only
        // while aRecvMatchResult is false. The return keeps a shoot-out from starting in a match
        // that is over.
        if (mEndAfterDraw is { } end)
        {
            mEndAfterDraw = null;
            OnRecvMsg(end);
            return;
        }
        if (aRoom is { } room)
        {
            if (mShootOutMap > 0 && mShootOutMap != aTourInfo.aMapNo)
            {
                aTourInfo.aMapNo = mShootOutMap;
                aTourInfo.aGolfMapSpec = GolfMapSpecTable.get.GetSpec(mShootOutMap);
                LoadCourse();
            }
            // Sent after any change of course, so the room isn't told that this device is ready
            // before LoadCourse was called.
            room.SendWinningShotReady();
            return;
        }
        var turn = aStageDataBridge.aOfflineMatch!.NextShootOut();
        aWinningShotId = aStageDataBridge.aOfflineMatch.aWinningShotId;
        StartTurn(turn);
    }

    void ActionReturnToFront(ReturnToFrontMsg pMessage)
    {
        GameLock.GetInstance().ReleaseLock();
        // The bags of the event modes belong to the match just left, so their slots are emptied in
        // each golfer's dictionary.
        foreach (var hole in mGolfHoles)
        {
            hole.aGolfer.aGolfBagDict.Remove(Golfer.cLongDriverSlot);
            hole.aGolfer.aGolfBagDict.Remove(Golfer.cPuttChallengeSlot);
        }
        ChangeNetState("End");
        aRoom?.Stop(false);
        // Closes the gate for late messages: shots, results and forfeits that still arrive are no
        // longer acted on.
        aRecvMatchResult = true;
        // With any other notice type the scene isn't changed here.
        if (pMessage.aNoticeType == ReturnToFrontMsg.ENoticeType.ENone) ChangeScene(pMessage.aSceneState);
    }
}
