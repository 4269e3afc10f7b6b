/*
 * Holds the lobby's optional link to its pass display.
 */
namespace TeeSurge;

public partial class FEUserInfo : Component
{
    [Optional] public NewPassLobbyInfo? vNewPassInfo;
}
