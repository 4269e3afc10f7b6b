namespace TeeSurge;

/// <summary>Who handles which type of message.</summary>
public class GolfMessageAction(string pName)
{
    readonly Dictionary<int, Action<IGolfMessage>> mActions = [];

    /// <summary>The handler gets none when another class has the message's number.</summary>
    public void AddAction<T>(Action<T?> pAction) where T : class, IGolfMessage, new()
    {
        var type = new T().aMessageType;
        if (!mActions.TryAdd(type, m => pAction(m as T))) Logger.Log($"Duplicated Action: {pName}, type: {type}");
    }

    public void DoAction(IGolfMessage pMessage)
    {
        if (mActions.TryGetValue(pMessage.aMessageType, out var action)) action(pMessage);
        else Logger.LogWarning($"No Action: {pName}, type: {pMessage.GetType().Name}, msg: {pMessage.aMessageType}");
    }
}
