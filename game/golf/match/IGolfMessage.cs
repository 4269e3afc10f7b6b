namespace TeeSurge;

/// <summary>One thing that happens in a match: everything a golfer does, and every turn of the play, is posted as one.</summary>
public interface IGolfMessage
{
    int aMessageType { get; }
    /// <summary>Runs once, when the message has been handled or dropped for good.</summary>
    Action? aDoneAction { get; set; }
    void DoneMessage();
}

public abstract class GolfMessage(int pType) : IGolfMessage
{
    public int aMessageType { get; } = pType;
    public Action? aDoneAction { get; set; }

    public void DoneMessage()
    {
        var action = aDoneAction;
        aDoneAction = null;
        action?.Invoke();
    }
}

/// <summary>Takes messages and works them off frame by frame.</summary>
public interface IGolfMessageProcessor
{
    void ProcessMsg();
    IGolfMessage? PopMsg();
    void OnRecvMsg(IGolfMessage pMessage);
}
