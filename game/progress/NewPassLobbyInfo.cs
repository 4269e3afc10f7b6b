namespace TeeSurge;

/// <summary>The season pass as the lobby shows it.</summary>
public partial class NewPassLobbyInfo : Component
{
    [Optional] public Node? vPointEffectTarget;
}
