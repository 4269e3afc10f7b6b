using System.Collections;

namespace TeeSurge;

/// <summary>
/// One golfer alone, attempt after attempt on an event's hole. From a result to the next attempt nothing covers the picture: the camera flies there.
/// </summary>
public abstract class AttemptMode : PlayMode
{
    /// <summary>Long enough to read a result that no panel shows.</summary>
    const float cGlance = 1.5f;

    protected static HttpClient? Server => GameConfig.get.aOnline > 0 && GameNetworkManager.sMain ? GameNetworkManager.sMain!.vHttpClient : null;

    /// <summary>The start panel is open. A second tap, or an answer that comes twice, must not begin a second attempt.</summary>
    bool mWaits;

    public sealed override bool aIsAttempt => true;

    /// <summary>A club that nobody owns, in place of the starter one.</summary>
    protected virtual int aClub => 0;

    protected StageCamControl aCamera => aView.vStageCamControl;
    protected virtual AttemptInfo? aInfo => null;
    protected virtual AttemptStartPanel? aStart => null;
    protected virtual AttemptResultPanel? aResult => null;

    protected abstract AttemptStartMsg NewStart();
    protected abstract AttemptResetMsg NewReset();

    /// <summary>The event's hole, offline that of the first row; none when there is no event to play.</summary>
    protected abstract (int Course, int Hole)? Find();

    /// <summary>For a panel that is looked at without a match.</summary>
    internal void Prepare() => Find();

    /// <summary>Draws the wind of the next attempt.</summary>
    protected virtual void DrawWind(GolfHole pGolfHole) { }

    /// <summary>Marks on the ground what can be won.</summary>
    protected virtual void MarkGround() { }

    /// <summary>The first flight, once the picture is open.</summary>
    protected abstract IEnumerator Arrive();

    /// <summary>The flight from the ball at rest to the next attempt.</summary>
    protected abstract IEnumerator ComeBack();

    public sealed override void Join(StageDataBridge pBridge)
    {
        // The stage was opened past the boot.
        if (GameUserData.main.aProfile == null) GameUserData.main.CreateDummyData();
        if (Find() is not { } place) aTour.ChangeScene(SceneEState.EFront);
        else if (!pBridge.JoinEvent(GolfMapSpec.GetKey(place.Course, place.Hole), aBagSlot, aClub)) aTour.ChangeScene(SceneEState.ELoading);
        else
        {
            var own = aTour.aGolfHoles[0];
            DrawWind(own);
            aTour.StartTurn(new TurnStartMsg { aServerUtc = TimeUtil.ServerUtcNow, aWindDirection = own.aWindDirection, aWindForce = own.aWindForce });
        }
    }

    public sealed override (Vector3 Direction, float Force) GetWind(GolfHole pGolfHole, bool pIsNewTurn, Vector3 pDirection, float pForce) =>
        aView.aManualWind ?? (pDirection, pForce);

    /// <summary>The ball at rest is seen at once: the server may take its time.</summary>
    public sealed override void EndTurn(GolfHole pGolfHole, TurnMsg pEnd)
    {
        aView.ShowRest();
        Send(pGolfHole);
    }

    /// <summary>Sends the attempt's result; play goes on in any case.</summary>
    protected abstract void Send(GolfHole pGolfHole);

    public override void Renew(GolfHole pGolfHole)
    {
        aTour.ChangeNetState("Resume");
        pGolfHole.SetBallPosition(default); // back to the tee
        DrawWind(pGolfHole);
        SetCurrentHole(pGolfHole);
    }

    protected abstract void SetCurrentHole(GolfHole pGolfHole);

    public sealed override IEnumerator Begin(bool pResumed)
    {
        MarkGround();
        aView.SetFade(false);
        yield return aView.AnimateLoadingToolTip();
        aView.HideLoadingToolTip();
        yield return Arrive();
        yield return Open(false);
    }

    /// <summary>Shows the start panel. An attempt that was interrupted has been paid for and goes on at once.</summary>
    public IEnumerator Open(bool pReset)
    {
        mWaits = true;
        if (aInfo is { aRecover: true } left)
        {
            left.SetRecover(false);
            GoOn();
        }
        else if (aStart is { } panel && panel) panel.Init(pReset);
        else
        {
            var start = NewStart();
            start.SetFreeShot(true);
            aTour.OnRecvMsg(start);
        }
        yield break;
    }

    protected virtual void GoOn() => aView.OnRecvMsg(NewStart());

    /// <summary>The attempt is paid for: away with the panel, then play.</summary>
    public IEnumerator Begin()
    {
        if (!mWaits) yield break;
        mWaits = false;
        if (aStart is { } panel && panel) panel.CloseUI();
        (aView.vUIStageFieldAvatar.Node.Active, aView.vUIStageFieldOtherAvatar.Node.Active) = (true, false);
        yield return null;
        yield return aView.AnimateIntro();
    }

    /// <summary>The camera still goes on to the ball when the words are over.</summary>
    protected virtual bool aLooksOn => true;

    /// <summary>Shows what the ball has brought, once the camera is with it.</summary>
    public virtual IEnumerator End(AttemptResult pResult)
    {
        if (aLooksOn) yield return Wait.Seconds(aCamera.controlSetup.specialResultDuration);
        if (aResult is { } panel && panel)
        {
            panel.Init(pResult);
            yield break;
        }
        yield return Wait.Seconds(cGlance);
        aTour.OnRecvMsg(NewReset());
    }

    /// <summary>Sets the hole up again and flies to where the next attempt begins.</summary>
    public IEnumerator Reset(bool pDirectStart)
    {
        if (aResult is { } panel && panel) panel.Leave();
        if (aStart is { } start && start && start.Node.Active)
        {
            start.CloseUI();
            yield return Wait.Until(() => !start.Node.Active);
        }
        if (aTour.aCurrentGolfHole is not { } hole || !aView.SetUpAgain(hole)) yield break;
        MarkGround();
        aCamera.RestoreCamCapture();
        yield return ComeBack();
        mWaits = true;
        yield return pDirectStart ? Begin() : Open(true);
    }

    /// <summary>Until the camera has arrived, however slow the machine is.</summary>
    protected Wait Fly() => Wait.Until(() => !aCamera.aIsFlying);

    /// <returns>Whether the result counts, now or later.</returns>
    protected bool IsKept(ERRCODE pCode, Action<string> pStore)
    {
        var isAnswered = HttpClient.IsAnswered(pCode);
        if (isAnswered) pStore("");
        if (pCode != ERRCODE.NONE) aView.ShowNotice(isAnswered ? cOver : "Common_Event_ResultLater_Msg");
        return pCode == ERRCODE.NONE || !isAnswered;
    }

    protected const string cOver = "Common_Event_End_Msg";
    /// <summary>Said when the event takes no more attempts, although its results still count.</summary>
    protected virtual string aClosed => cOver;

    /// <summary>Pays for an attempt, which begins once the server allows it. What is left of the last one goes first.</summary>
    protected void Enter(AttemptStartMsg pMessage, GMEventSpec? pRunning, GMEventSpec? pOpen, Action<HttpClient> pAsk)
    {
        if (aInfo == null) return;
        if (Server is not { } server) aView.OnRecvMsg(pMessage);
        else if (aLeft != "") CatchUp(server, pMessage);
        else if (pRunning == null) Refuse(cOver, pMessage);
        else if (pOpen == null) Refuse(aClosed, pMessage);
        else pAsk(server);
    }

    /// <param name="pKey">Signs the attempt's result.</param>
    protected void Entered(AttemptStartMsg pMessage, ERRCODE pCode, int pKey)
    {
        aInfo!.aPublicKey = pKey;
        if (pCode == ERRCODE.NONE) aView.OnRecvMsg(pMessage);
        else Refuse(pCode is ERRCODE.LONGDRIVE_SEASON_OVER or ERRCODE.PUTT_SEASON_OVER ? cOver : aClosed, pMessage);
    }

    /// <summary>A result that the server doesn't have yet, as it is stored.</summary>
    protected virtual string aLeft => "";
    /// <summary>Sends it, and asks what has come of it.</summary>
    protected virtual void SendLeft(HttpClient pServer, Action pEnd) => pEnd();

    /// <summary>The next attempt would take the place of what is left, so that goes first. Then the panel opens again, on what has come of it.</summary>
    void CatchUp(HttpClient pServer, IGolfMessage pStart) => SendLeft(pServer, () =>
    {
        if (aLeft != "")
        {
            Refuse("Common_Event_ResultLater_Msg", pStart);
            return;
        }
        pStart.DoneMessage();
        aView.ShowNotice("Common_Event_ResultSent_Msg");
        aTour.OnRecvMsg(NewReset());
    });

    void Refuse(string pTextKey, IGolfMessage pMessage)
    {
        GameLock.GetInstance().ReleaseLock();
        aView.ShowNotice(pTextKey);
        pMessage.DoneMessage();
    }
}
