using System.Collections;

namespace TeeSurge;

/// <summary>The card of an event: it is there while the event runs, and leads straight to its tee.</summary>
public sealed class EventCard : Component
{
    public enum Event { LongDrive, Putt }

    const int cLeastTour = 3;

    public Event vEvent;
    public Countdown vTime = null!;
    public Text vShots = null!;
    public Node vGo = null!, vLocked = null!, vTimeRoot = null!;

    static GameUserData User => GameUserData.main;
    static bool IsLocked => User.aMaxTour < cLeastTour;

    GMEventSpec? Season => vEvent == Event.LongDrive ? EventSpecTable.get.GetAvailableLongDriverEvent() : EventSpecTable.get.GetAvailablePuttChallengeEvent();

    /// <returns>Whether it can be seen.</returns>
    public bool Init()
    {
        Node.Active = Season != null;
        if (Season is not { } season) return false;
        vTime.Begin(season.aEndDate);
        (vGo.Active, vLocked.Active) = (!IsLocked, IsLocked);
        var shots = vEvent == Event.LongDrive ? User.aUserLongDriver is { } drive ? drive.aFreeShot + drive.aPayShot : 0 : User.puttUser is { } putt ? putt.aFreeShot + putt.aPayShot : 0;
        vShots.Value = Words.Of("EventCard_Shots", shots);
        return true;
    }

    public void OnClickGo()
    {
        if (!IsLocked) Run(Go());
    }

    /// <summary>The server puts the golfer into this season's group, then the hole is fetched.</summary>
    IEnumerator Go()
    {
        using var hold = GameLock.Hold("EventCard", this);
        if (hold == null || HttpClient.main is not { } server || Season is not { } season) yield break;
        HttpPacket reply = vEvent == Event.LongDrive ? server.RequestLDEnter() : server.RequestPuttEnterSeason();
        yield return reply;
        if (reply.aCode != ERRCODE.NONE) yield break;
        if (season is GMEventLongDriver { aID: var field } && LongDriverAssetSpecTable.get.GetSpec(field) is { } drive) yield return NewAssetBundleMgr.instance.DownloadLongDriver(drive.aCourse, drive.aHole);
        if (season is GMEventPuttChallenge { aID: var green } && PuttAssetSpecTable.get.GetSpec(green) is { } putt) yield return NewAssetBundleMgr.instance.DownloadPuttChallenge(putt.aCourse, putt.aHole);
        hold.Dispose(); // the change of scene takes the lock
        new StageEntry(vEvent == Event.LongDrive ? new LongDriveMode() : new PuttChallengeMode(), aGolfers: 1).Open();
    }
}
