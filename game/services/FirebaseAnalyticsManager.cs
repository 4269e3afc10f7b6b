namespace TeeSurge;

/// <summary>Statistics of play, and messages that are pushed to the device.</summary>
public partial class FirebaseAnalyticsManager : MonoSingleton<FirebaseAnalyticsManager>
{
    public Action<object, string>? aOnToken { get; set; }
    public Action<object, string>? aOnMessage { get; set; }

    public void Init(Action<bool>? pAnswer) => pAnswer?.Invoke(true);
}
