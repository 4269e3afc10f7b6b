/*
 * Compares the boxes taken from a slot with that slot's maximum; slots count from 0, so index 2
 * reads aItemBox3, and without a user record nothing is complete.
 */
namespace TeeSurge;

public sealed partial class SpecialShotAssetSpecTable
{
    /// <summary>Whether the player has taken all boxes of a slot.</summary>
    public static bool GetComplete(int pIndex, SpecialShotAssetSpec pSpec, GameNetworkProtocol.UserSpecialShot? pUser)
    {
        if (pUser == null) return false;
        var taken = pIndex switch
        {
            0 => pUser.aItemBox1,
            1 => pUser.aItemBox2,
            2 => pUser.aItemBox3,
            3 => pUser.aItemBox4,
            _ => pUser.aItemBox5,
        };
        return taken >= pSpec.aGetItemBoxMaxCount[pIndex];
    }
}
