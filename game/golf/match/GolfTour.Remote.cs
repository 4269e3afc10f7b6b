namespace TeeSurge;

/// <summary>
/// Shows what the other golfer, a recording or a computer golfer does. Each of these views switches the camera, so they run
/// one after the other, never side by side.
/// </summary>
public sealed partial class GolfTour
{
    readonly List<IGolfMessage> mRemote = [];
    Routine? mRemoteRoutine;

    void ShowRemote(IGolfMessage pMessage)
    {
        var old = mRemote.FindIndex(m => m.aMessageType == pMessage.aMessageType && m is AimMarkerMsg { aEndDrag: false } or CamSyncMsg { aEndDrag: false });
        if (old >= 0)
        {
            mRemote[old].DoneMessage();
            mRemote.RemoveAt(old);
        }
        mRemote.Add(pMessage);
        RunRemote();
    }

    void RunRemote()
    {
        while (mRemote.Count > 0 && mRemoteRoutine is null or { Ended: true })
        {
            var message = mRemote[0];
            mRemote.RemoveAt(0);
            mRemoteRoutine = Run(message is BallDragMsg shot ? aView.RemoteSetShot(shot) : aView.RemoteSetMsg(message));
        }
    }

    void DropRemote()
    {
        Stop(mRemoteRoutine);
        mRemoteRoutine = null;
        foreach (var message in mRemote) message.DoneMessage();
        mRemote.Clear();
    }
}
