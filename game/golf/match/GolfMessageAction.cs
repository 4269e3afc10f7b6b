namespace TeeSurge;

/// <summary>Who handles which type of message.</summary>
public class GolfMessageAction(string pName)
{
    readonly Dictionary<int, Action<IGolfMessage>> mActions = [];

    /// <summary>The handler gets none when the message is not of its class.</summary>
    public void AddAction<T>(int pType, Action<T?> pAction) where T : class, IGolfMessage
    {
        if (!mActions.TryAdd(pType, m => pAction(m as T))) Logger.Log($"Duplicated Action: {pName}, type: {pType}");
    }

    public void DoAction(IGolfMessage pMessage)
    {
        if (mActions.TryGetValue(pMessage.aMessageType, out var action)) action(pMessage);
        else Logger.LogWarning($"No Action: {pName}, type: {pMessage.GetType().Name}, msg: {pMessage.aMessageType}");
    }
}
