/*
 * Adds up aClubBuffPointExp over the inventory's clubs, type by type from DRIVER to just before
 * MAX; rented clubs, a missing inventory and types without clubs add nothing.
 */
using static TeeSurge.GolfClubSpec;

namespace TeeSurge;

/// <summary>What the player's own clubs add up to.</summary>
public class GolfClubBuff
{
    GolfInven? golfInven;

    public void SetInven(GolfInven pInven) => golfInven = pInven;

    public int GetBuffPoint()
    {
        var sum = 0;
        for (var type = ECLUB_TYPE.DRIVER; type < ECLUB_TYPE.MAX; type++)
            foreach (var club in golfInven?.GetClubDic(type)?.Values ?? Enumerable.Empty<GolfCustomClub>())
                if (club.rentGolfClub == null) sum += club.aGolfClubSpec.aClubBuffPointExp;
        return sum;
    }
}
