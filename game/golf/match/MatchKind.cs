namespace TeeSurge;

/// <summary>
/// What kind of play is on, as far as the match itself asks: a match, a shoot-out, a long drive, a replay, a lesson.
/// How each of them looks is told by the stage's <see cref="PlayMode"/>.
/// </summary>
public abstract class MatchKind
{
    /// <summary>The match that is played, from the moment that its stage opens.</summary>
    public GolfTour aTour { get; private set; } = null!;

    /// <summary>The numbers by which the session, the server and recordings know it.</summary>
    public virtual E_PLAY_TYPE aPlayType => E_PLAY_TYPE.EPLAY;
    public virtual E_PLAY_MODE aPlayMode => E_PLAY_MODE.ENORMAL;
    public virtual E_REPLAY_TYPE aReplayType => E_REPLAY_TYPE.ESOCIALHUB;

    /// <summary>Recorded golfers play; nobody here acts, and nothing is recorded or counted.</summary>
    public bool aIsReplay => aPlayType == E_PLAY_TYPE.ERECORD_PLAY;

    /// <summary>One golfer alone, attempt after attempt: nothing to give up, and nobody to hand over to.</summary>
    public virtual bool aIsAttempt => false;

    /// <summary>A beginner is led: no time runs, shots fly straight, and only good ones count.</summary>
    public virtual bool aTeaches => false;

    internal virtual void Enter(GolfTour pTour) => aTour = pTour;

    /// <summary>Puts the match together: with the room that waits for this golfer, otherwise without a server.</summary>
    public virtual void Join(StageDataBridge pBridge)
    {
        if (GameConfig.get.aOnline < 1 || !pBridge.OpenRoom()) pBridge.StartOffline(false);
    }

    /// <summary>The kind in which this match goes on, now that its tour is known.</summary>
    public virtual MatchKind For(TourInfo pTourInfo) => this;

    /// <summary>The shoot-out after a draw.</summary>
    public abstract MatchKind GetShootOut();

    /// <summary>What a holed ball is called.</summary>
    public virtual string GetScoreText(GolfRule.EHOLEIN_TYPE pType) => Words.Of($"HoleInType_{pType}");

    /// <summary>A golfer's turn is over: asks whoever keeps the score what comes next.</summary>
    public virtual void EndTurn(GolfHole pGolfHole, TurnMsg pEnd)
    {
        if (aTour.aRoom is not { } room) aTour.OnRecvMsg(aTour.aStageDataBridge.aOfflineMatch!.TurnEnded(pGolfHole));
        else if (pEnd.aTurnEndType != TurnMsg.ETurnEndType.EForfeit) room.SendShotPlayEnd();
    }

    /// <summary>The match is decided.</summary>
    public virtual void TakeResult(GolfHole? pWinner) { }

    /// <summary>An attempt is asked for; other kinds of play have none.</summary>
    internal virtual void StartAttempt(AttemptStartMsg pStart) { }
    /// <summary>Begins anew what the next attempt doesn't share with the last.</summary>
    public virtual void Renew(GolfHole pGolfHole) { }
}
