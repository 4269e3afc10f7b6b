using System.Collections;

namespace TeeSurge;

/// <summary>The panels around play: whose they are, when they show, and what they do while the connection is lost.</summary>
public partial class ViewGolfHole
{
    sealed record FieldAvatar(GolfHole aGolfHole, UIStageFieldAvatar aUIStageFieldAvatar)
    {
        public void AnimFieldAvatar(bool pIsShow, bool pIsFast)
        {
            if (aUIStageFieldAvatar.vUIAnimControl is not { } anim || !anim || anim.aActivate == pIsShow) return;
            if (pIsShow) anim.ActivateAnim();
            else if (pIsFast) anim.SetClearAnimState(true);
            else anim.DeactivateAnim();
        }
    }

    List<FieldAvatar> mFieldAvatar = [];
    Routine? mAvatarRoutine;
    bool mHidesAvatars;

    public virtual void SetFieldAvatar(List<GolfHole> pGolfHoles)
    {
        mFieldAvatar = [];
        var replay = GameManager.IsCommunityReplay();
        var winner = replay ? GameUserData.main.aReplayInfo?.aMatchRecord.aWinnerGSN.ToString() : null;
        foreach (var hole in pGolfHoles)
        {
            var own = replay || hole.aGolfer.aUserStatus.vID == GameUserData.main.aGSN.ToString();
            var panel = own ? vUIStageFieldAvatar : vUIStageFieldOtherAvatar;
            mFieldAvatar.Add(new(hole, panel));
            panel.SetProfile(pGolfHoles.Find(h => h.aGolfer.aUserStatus.vID == winner) ?? hole);
        }
    }

    /// <summary>A marker let go and taken up again at once would show them in the middle of the drag.</summary>
    void ShowAvatars(bool pIsShow, bool pFast, float pDelay = 0)
    {
        // A dragged marker hides them with each message: begun anew, that would never end.
        if (!pIsShow && !pFast && mHidesAvatars && mAvatarRoutine is { Ended: false }) return;
        mHidesAvatars = !pIsShow;
        Stop(mAvatarRoutine);
        mAvatarRoutine = Run(ActiveFieldAvatar(pIsShow, pFast, pDelay));
    }

    IEnumerator ActiveFieldAvatar(bool pIsShow, bool pFast, float pDelay)
    {
        if (!pIsShow)
        {
            yield return null;
            foreach (var avatar in mFieldAvatar) avatar.AnimFieldAvatar(false, pFast);
            yield break;
        }
        if (pDelay > 0) yield return Seconds(pDelay);
        if (aViewType != EViewType.ESky) yield break;
        foreach (var avatar in mFieldAvatar)
        {
            if (aGolfHole is not { } current) yield break;
            var hole = avatar.aGolfHole;
            if (hole != current)
            {
                var atTee = Math.Floor(Vector3.Distance(hole.aBallPosition, vStartPos.Position)) < 1;
                if (atTee || hole.aTurnCount <= 0 || hole.aBallPosition == default || !aMode.aShowsWaiting) continue;
            }
            SetFieldAvatarPos(avatar);
            avatar.AnimFieldAvatar(true, false);
        }
    }

    void SetFieldAvatarPos(FieldAvatar pAvatar)
    {
        var place = pAvatar.aGolfHole.aBallPosition;
        if (aMode.aIsReplay && !aTeeShot) place = Below(place)?.aPoint ?? place;
        pAvatar.aUIStageFieldAvatar.SetMarkerPos(pAvatar.aGolfHole.aHoleIn ? aCupPosition : place);
        pAvatar.aUIStageFieldAvatar.StayClearOfFlag(aCupPosition);
    }

    /// <summary>The markers follow the camera.</summary>
    public void UpdateCamPosition()
    {
        FieldAvatar? first = null;
        foreach (var avatar in mFieldAvatar)
        {
            // In a replay both golfers share one picture, and it stands at the ball that is played.
            if (avatar.aUIStageFieldAvatar.vUIAnimControl is not { aActivate: true } || aMode.aIsReplay && avatar.aGolfHole != aGolfHole) continue;
            SetFieldAvatarPos(avatar);
            first?.aUIStageFieldAvatar.StandBeside(avatar.aUIStageFieldAvatar);
            first ??= avatar;
        }
    }

    readonly List<IStagePanel> mPanels = [];

    /// <summary>Looked for at each turn, as a mode may bring panels of its own.</summary>
    void ClearPanels()
    {
        mPanels.Clear();
        mPanels.AddRange(Node.Root.AllBelow<Component>(true).OfType<IStagePanel>());
        foreach (var panel in mPanels) panel.BeginTurn(this);
    }

    void ShowPanels(bool pShow)
    {
        foreach (var panel in mPanels)
            if (!pShow || aMode.Has((Component)panel)) panel.Show(this, pShow);
    }

    public virtual void SetPanelResult(GolfHole pGolfHole)
    {
        // What is seen again has no result of its own.
        if (pGolfHole.aGolfTour.aMode.aIsReplay) return;
        aUIMatchResult = pGolfHole.aGolfTour.aPlay.GetResult();
        aUIMatchResult.SetGolfHole(pGolfHole);
    }

    public virtual void SetPanelUpper(GolfHole pGolfHole, int pIndex, ChampionShipAssetSpec? pAsset, GameNetworkProtocol.MatchInfo.MatchClanBattle? pClanBattle)
    {
        vUIPanelUpper.SetGolfHole(pGolfHole, pIndex);
        vUIPanelUpper.SetSpecialMatchInfo(pAsset, pClanBattle);
        aMode.FillTop(vUIPanelUpper);
    }

    public virtual void SetPanelUpperSetup()
    {
        vUIPanelUpper.SetSetup();
        if (mFieldAvatar.Count < 2) vUIPanelUpper.CheckRightInfo(false);
    }

    public virtual void SetIntroText(List<GolfHole> pGolfHoles, GolfMapSpec? pGolfMapSpec) => mViewIntroText = new(pGolfHoles, pGolfMapSpec);

    /// <summary>A touch while it isn't this golfer's turn.</summary>
    public void TurnAlert()
    {
        if (aEnableShot && !aIsShot) vUITurnAlertMsg.OnClickScreen();
    }

    public virtual void UpdateSummary(int pGolfBagId, int pBallCode, int pGroundType)
    {
        if (aGolfHole is not { } hole || mTargetInfo is not { } target) return;
        if (pGolfBagId != 0 && !aIsControl) GameUserData.main.aOtherSelectGolfBagIdx = pGolfBagId;
        hole.aGolfer.SetSlot(pGolfBagId);
        TakeClubs(hole, GolfGroundSpecTable.get.GetSpec(aTeeShot ? (int)GolfGroundSpec.EGROUND_TYPE.Tee : pGroundType));
        if (aCurrentClub is { } club) vUIStageClubInfo.Init(club);
        UpdateClubInfo();
        vUISetBallSpin.RecalcSpinValue(false);
        vUIChangeClub.UpdateSolotText();
        if (pBallCode != hole.aGolfer.aCurrentBallCode)
        {
            hole.aGolfer.SetBallCode(pBallCode);
            if (!aIsControl)
            {
                GameUserData.main.SetOtherSelectBall(HeldBall);
                GameUserData.main.SetOtherMatchBall(HeldBall);
            }
            vUISetBallSpin.ChangeBall(HeldBall);
            target.ChangeBall(HeldBall);
            vUIDragBall.ChangeBall(HeldBall);
        }
        ShowWind(HeldBall);
        UpdateClubInfo();
    }

    Routine? mNoticeCloses;
    /// <summary>A notice that waits until the tips have gone.</summary>
    (bool Control, bool Force)? mUntold;

    /// <summary>Shows the reconnect notice; forced, it also suspends play.</summary>
    public virtual bool PendingStage(bool pControl, bool pForce)
    {
        // Who comes back and finds the other golfer away is told so in the next frame.
        if (mNoticeCloses is { Ended: false })
        {
            mNoticeCloses.Stop();
            vUIReconnectPopup.Node.Active = false;
        }
        if (aUIMatchResult is { aInit: true } || aGolfHole is { aGolfTour.aRecvMatchResult: true }) return false;
        if (vUIReconnectPopup.Node.Active)
        {
            // It came for a stroke without an answer, and now the line is lost: the end of the turn may not cover it.
            if (pForce && !aPending)
            {
                aPending = true;
                SetFade(false);
            }
            return false;
        }
        if (vLoadingToolTip is { aIsIn: true })
        {
            // Before the first turn all else is dark, and it may last: the other golfer's computer is slower.
            mUntold = (pControl, pForce);
            return false;
        }
        SetFade(false);
        HideLoadingToolTip();
        aPending = pForce;
        if (pForce)
        {
            vUIPanelUpper.CloseAllPopup();
            vUIPanelUpper.SetTimerSound(false, 0); // the clock stands still
            CloseSpin();
            CancelDrag();
            HidePad();
            vStageUIAimPad.ResetTweenScale();
            if (vOverPowerCross) vOverPowerCross.Active = false;
            vUIChangeClub.OnRecvMsg(new RollBackMsg());
        }
        vUIReconnectPopup.Node.Active = true;
        vUIReconnectPopup.SetText(pControl || aTourInfo is { aChampionShipTour: true });
        vUIReconnectPopup.ActivePopup();
        return aPending;
    }

    public virtual void ResumeStage()
    {
        mUntold = null;
        if (aPending)
        {
            aPending = false;
            if (aIsShot) vUIDragBall.SetActiveArrowUI(false);
            else if (aViewType != EViewType.ESky) vUIDragBall.SetDrag(true);
        }
        if (vUIReconnectPopup.Node.Active && mNoticeCloses is not { Ended: false }) mNoticeCloses = Routine.RunGlobal(vUIReconnectPopup.DeActive());
    }

    public virtual void NetworkAlert(bool pControl, bool pWarning)
    {
        if (vUIPanelUpper.vLeftGolfer.mGolfHole is not { } left || vUIPanelUpper.vRightGolter.mGolfHole == null) return;
        var own = left.aControlType == Golfer.ECONTROL_TYPE.CONTROL;
        if ((pControl == own ? vUIPanelUpper.vLeftGolfer : vUIPanelUpper.vRightGolter).vNetworkWarning is { } mark && mark) mark.Active = pWarning;
    }

    /// <summary>Puts the live camera back in place of a still.</summary>
    public virtual void ResetCamCaptureOff() => vStageCamControl.ResetCamCaptureOff();

    /// <summary>Lets go of the ball on the pad; false when nobody held it.</summary>
    public virtual bool CancelDrag()
    {
        if (!vUIDragBall.IsActiveBall()) return false;
        if (aMode.aTeaches) vUIDragBall.Refuse(PullEnd.TooShort);
        else vUIDragBall.CancelDrag();
        if (aPuttingShot) PutFlagBack();
        aViewGolfBall.lineRendControl.StopGuide();
        if (aIsControl && !aPuttingShot && !aMode.aTeaches) vUIToggleViewButton.MoveButton(true);
        return true;
    }

    public virtual void ShowEmoticon(int pGolfer, int pCode)
    {
        if (aUIMatchResult is { } result && result.GetActiveSelf()) result.OnRecvEmoticon(pGolfer, pCode);
        else vUIPanelUpper.OnRecvEmoticon(pGolfer, pCode);
    }
    public virtual void SetShotGuideCount(int pCount) => vUIShotGuideButton.SetInteruptShotGuideTotalCount(pCount);

    /// <summary>Where a finger on the pad stands that pulls straight back with this force.</summary>
    public virtual Vector2 GetPadPosition(float pRelativeMilliForce) => vUIDragBall.GetPadPosition(pRelativeMilliForce);

    UIPopupComm? mNotice;

    /// <summary>A message box with one button.</summary>
    public virtual void ShowNotice(string pTextKey, Action? pOk = null)
    {
        mNotice = UIPopupComm.MessageBox("", pTextKey, pOKCallback: _ => pOk?.Invoke());
        if (!mNotice) pOk?.Invoke();
    }

    public virtual void CloseNotice()
    {
        if (mNotice is { } notice && notice) notice.ClosePopupWithoutCallback();
    }

}
