namespace TeeSurge;

/// <summary>One golfer alone, attempt after attempt on an event's hole.</summary>
public abstract class AttemptMode : PlayMode
{
    protected static HttpClient? Server => GameConfig.get.aOnline > 0 && GameNetworkManager.sMain ? GameNetworkManager.sMain!.vHttpClient : null;

    public sealed override bool aIsAttempt => true;

    /// <summary>The event's hole, offline that of the first row; none when there is no event to play.</summary>
    protected abstract (int Course, int Hole)? Find();

    /// <summary>Draws the wind of the next attempt.</summary>
    protected virtual void DrawWind(GolfHole pGolfHole) { }

    public sealed override void Join(StageDataBridge pBridge)
    {
        if (Find() is not { } place) aTour.ChangeScene(SceneEState.EFront);
        else if (!pBridge.JoinEvent(GolfMapSpec.GetKey(place.Course, place.Hole), aBagSlot)) aTour.ChangeScene(SceneEState.ELoading);
        else
        {
            var own = aTour.aGolfHoles[0];
            DrawWind(own);
            aTour.StartTurn(new TurnStartMsg { aServerUtc = TimeUtil.ServerUtcNow, aWindDirection = own.aWindDirection, aWindForce = own.aWindForce });
        }
    }

    public sealed override (Vector3 Direction, float Force) GetWind(GolfHole pGolfHole, bool pIsNewTurn, Vector3 pDirection, float pForce) => (pDirection, pForce);

    /// <summary>Sends the attempt's result; play goes on in any case.</summary>
    public abstract override void EndTurn(GolfHole pGolfHole, TurnMsg pEnd);

    /// <summary>Sets the next attempt up.</summary>
    public virtual void Reset(GolfHole pGolfHole)
    {
        aTour.ChangeNetState("Resume");
        DrawWind(pGolfHole);
    }

    protected void Refuse(string pTextKey, IGolfMessage pMessage)
    {
        GameLock.GetInstance().ReleaseLock();
        aView.ShowNotice(pTextKey);
        pMessage.DoneMessage();
    }
}
