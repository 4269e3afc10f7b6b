namespace TeeSurge;

/// <summary>Tells why the game doesn't start a second time.</summary>
public sealed class AlreadyOpenNotice : Component
{
    protected override void WhenStarted() => LaunchBox.End(LaunchBox.Text("Loading_Already_Open", "The game is already open in another window."));
}
