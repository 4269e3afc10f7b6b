namespace TeeSurge;

/// <summary>Statistics of play, and messages that are pushed to the device. Both stay at home: events are lines in the log.</summary>
public sealed class FirebaseAnalyticsManager : MonoSingleton<FirebaseAnalyticsManager>
{
    public Action<object, string>? aOnToken { get; set; }
    public Action<object, string>? aOnMessage { get; set; }

    bool aDependencyChecked, mIsAllowed = true;

    public void Init(Action<bool>? pAnswer)
    {
        aDependencyChecked = true;
        pAnswer?.Invoke(true);
    }

    public void SetConsent(bool pIsAllowed) => mIsAllowed = pIsAllowed;

    public void SendEvent(string pName, string pGSN)
    {
        if (aDependencyChecked && mIsAllowed) Logger.Log($"[FirebaseAnalyticsManager.SendEvent] eventName = {pName}, GSN = {pGSN}");
    }
}
