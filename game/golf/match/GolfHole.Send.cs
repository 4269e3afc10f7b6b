/*
 * Thins out the own golfer's messages before they go to the room. AddBehaviour records every
 * message, then hands on only those of a controlled golfer: an attempt mode keeps the shot in
 * mEventShot, and a match with a room passes the message to Send. Send drops or holds what comes
 * too often or finds the queue crowded. A full shot isn't sent there but kept in mShot; SendKept,
 * run once a frame by UpdateGame, sends and repeats it until DropKept.
 */
namespace TeeSurge;

/// <summary>Records what the own golfer does and sends it to the other device.</summary>
public sealed partial class GolfHole
{
    /// <summary>
    /// Crowded begins above this number: 4 queued sends still let an update through, 5 don't.
    /// </summary>
    const int cMaxWaiting = 4;
    const double cRepeatShot = 1000;

    readonly Dictionary<int, double> mLastSent = [];
    /// <summary>
    /// Milliseconds summed from the frames that SendKept is given, not the device's time. Both
    /// mLastSent and mShotSent are readings of this clock.
    /// </summary>
    double mClock, mShotSent;
    PlayEventShot? mShot;
    PlayEventData? mBagChange, mBallChange;
    /// <summary>Came too soon after the last one. Should the ball be held there, the other golfer hears of it later.</summary>
    ForceVectorMsg? mLatePull;

    public GolfRecordData aRecord { get; private set; } = new();
    /// <summary>Seconds between two messages of one type.</summary>
    public float aSocketWaitRound => GameConfig.get.aSocketWaitRoundMilli / 1000f;
    /// <summary>
    /// Doubles the wait while anything is queued: a setting of 100 ms then lets a type through
    /// every 200 ms. Without a room the comparison with null is false, so the weight is 1.
    /// </summary>
    public float aSocketWaitWeight => aGolfTour.aRoom?.SendQueueCount > 0 ? 2 : 1;
    public bool aHasUnsentShot => mShot != null;

    public void InitRecord() => InitRecord(new GolfRecordData
    {
        aGolfer = aGolfer.aUserStatus.vID, aGolfBags = aGolfer.aGolfBags, aBallCode = aGolfer.aCurrentBallCode, aWindDirection = aWindDirection,
        aWindForce = aWindForce, aRandomSeed = mRandomSeed, aMapNo = aGolfTour.GetMapNo(),
    });

    public void InitRecord(GolfRecordData pRecord) => aRecord = pRecord;

    public void AddBehaviour(GolfBehaviour pBehaviour)
    {
        aRecord.aBehaviours.Add(pBehaviour);
        if (aControlType != Golfer.ECONTROL_TYPE.CONTROL) return;
        if (aGolfTour.aMode.aIsAttempt)
        {
            if (pBehaviour.aGolfMessage is BallDragMsg { aCanShot: true } shot) mEventShot = shot;
            return;
        }
        if (aGolfTour.aRoom is { } room) Send(room, pBehaviour.aGolfMessage);
    }

    BallDragMsg? mEventShot;
    string mLongDriverShotInfo = "", mPuttChallengeShotInfo = "";

    /// <summary>The attempt's shot; an empty one when the time ran out.</summary>
    public BallDragMsg TakeEventShot()
    {
        var shot = mEventShot ?? new BallDragMsg();
        mEventShot = null;
        return shot;
    }

    /// <summary>The result of the last long drive as JSON.</summary>
    public string GetLongDriverShotInfo() => mLongDriverShotInfo;
    public string GetPuttChallengeShotInfo() => mPuttChallengeShotInfo;
    public void SetLongDriverShotInfo(string pJson) => mLongDriverShotInfo = pJson;
    public void SetPuttChallengeShotInfo(string pJson) => mPuttChallengeShotInfo = pJson;

    void Send(IGameRoom pRoom, IGolfMessage pMessage)
    {
        var crowded = pRoom.SendQueueCount > cMaxWaiting;
        // A newer pull or a shot outdates the held pull, which would otherwise go out after it and
        // set the other device back.
        if (pMessage is ForceVectorMsg or BallDragMsg) mLatePull = null;
        switch (pMessage)
        {
            case BallDragMsg { aCanShot: true, aSplineInfo: not null }:
                mShot = (PlayEventShot)StageDataBridge.ToPlayEvent(pMessage)!;
                mShot.aStroke = aTurnCount;
                // Makes the time since the last sending infinite, so the next SendKept with a
                // usable connection sends the shot without waiting for cRepeatShot.
                mShotSent = double.NegativeInfinity;
                return;
            case ForceVectorMsg { aEndDrag: false } pull when crowded || !IsDue(pull, aSocketWaitWeight):
                mLatePull = pull;
                return;
            // These updates are lost for good, unlike a pull. The last message of an aim or camera
            // drag has aEndDrag set, matches no interval case and so still gets through, though a
            // crowded queue drops even the last camera message.
            case AimMarkerMsg { aEndDrag: false } when crowded || !IsDue(pMessage, aSocketWaitWeight):
            case CamSyncMsg when crowded:
            case CamSyncMsg { aEndDrag: false } when !IsDue(pMessage, aSocketWaitWeight):
            case BallSpinMsg { aAlarmType: BallSpinMsg.EAlarmType.EUpdate } when crowded:
            case BallSpinMsg { aAlarmType: BallSpinMsg.EAlarmType.EUpdate or BallSpinMsg.EAlarmType.EForce } when !IsDue(pMessage, 1):
                return;
        }
        // Reached only by messages that go on, so a dropped one doesn't put off the next of its
        // type.
        mLastSent[pMessage.aMessageType] = mClock;
        if (StageDataBridge.ToCamEvent(pMessage) is { } camera) pRoom.SendCamera(camera);
        else if (StageDataBridge.ToPlayEvent(pMessage) is { } play)
        {
            // Sent now and also kept, so that SendKept can repeat the change together with the
            // shot.
            if (play is PlayEventGolfBag) mBagChange = play;
            if (play is PlayEventGolfBall) mBallChange = play;
            pRoom.SendPlayEvent(play);
        }
    }

    /// <summary>
    /// The first message of a type is due at once. With a setting of 100 ms and weight 2, one sent
    /// at 1000 is followed at 1200 at the earliest.
    /// </summary>
    bool IsDue(IGolfMessage pMessage, float pWeight) =>
        !mLastSent.TryGetValue(pMessage.aMessageType, out var last) || mClock - last >= aSocketWaitRound * 1000 * pWeight;

    /// <summary>Repeats the shot until the server moves the match on; the server takes it once.</summary>
    void SendKept(double pMilliseconds)
    {
        mClock += pMilliseconds;
        // Goes through the same tests again: it is either held once more or sent, and then
        // mLatePull stays empty.
        if (mLatePull is { } pull && aGolfTour.aRoom is { } watched) Send(watched, pull);
        if (mShot == null || mClock - mShotSent < cRepeatShot || aGolfTour.aRoom is not { IsConnected: true, IsSpike: false } room) return;
        mShotSent = mClock;
        // The bag and ball go ahead of the shot at each repeat, so the receiver gets them before
        // the stroke they belong to.
        if (mBagChange != null) room.SendPlayEvent(mBagChange);
        if (mBallChange != null) room.SendPlayEvent(mBallChange);
        room.SendPlayEvent(mShot);
    }

    /// <summary>The server has ended the turn.</summary>
    public void DropKept() => (mShot, mBagChange, mBallChange, mLatePull) = (null, null, null, null);
}
