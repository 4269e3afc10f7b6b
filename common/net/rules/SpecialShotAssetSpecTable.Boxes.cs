namespace TeeSurge;

public sealed partial class SpecialShotAssetSpecTable
{
    /// <summary>Whether the player has taken all boxes of a slot.</summary>
    public static bool GetComplete(int pIndex, SpecialShotAssetSpec pSpec, GameNetworkProtocol.UserSpecialShot? pUser) =>
        pUser != null && pUser.Taken(pIndex) >= pSpec.aGetItemBoxMaxCount[pIndex];
}
