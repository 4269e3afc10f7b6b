using System.Collections;

namespace TeeSurge;

/// <summary>The card of an event: it is there while the event runs, and leads straight to its tee.</summary>
public sealed class EventCard : Component
{
    public enum Event { LongDrive, Putt, Special }

    const int cLeastTour = 3;

    public Event vEvent;
    public Countdown vTime = null!;
    public Text vShots = null!;
    public Node vGo = null!, vLocked = null!, vTimeRoot = null!;

    static GameUserData User => GameUserData.main;
    static bool IsLocked => User.aMaxTour < cLeastTour;

    GMEventSpec? Season => vEvent switch
    {
        Event.LongDrive => EventSpecTable.get.GetAvailableLongDriverEvent(),
        Event.Putt => EventSpecTable.get.GetAvailablePuttChallengeEvent(),
        _ => EventSpecTable.get.GetAvailableSpecialShotEvent(),
    };

    int Shots => vEvent switch
    {
        Event.LongDrive => User.aUserLongDriver is { } drive ? drive.aFreeShot + drive.aPayShot : 0,
        Event.Putt => User.puttUser is { } putt ? putt.aFreeShot + putt.aPayShot : 0,
        _ => User.aUserSpecialShot is { } special ? special.aFreeShot + special.aPayShot : 0,
    };

    /// <returns>Whether it can be seen.</returns>
    public bool Init()
    {
        Node.Active = Season != null;
        if (Season is not { } season) return false;
        vTime.Begin(season.aEndDate);
        (vGo.Active, vLocked.Active) = (!IsLocked, IsLocked);
        vShots.Value = Words.Of("EventCard_Shots", Shots);
        return true;
    }

    public void OnClickGo()
    {
        if (IsLocked) return;
        if (vEvent == Event.Special) FrontPopupMgr.ShowSpecialShotPopup();
        else Run(Go());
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
