using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The rings of a special shot, from the cup outwards: 0 is the cup itself.</summary>
public static class SpecialRings
{
    /// <summary>Outside all rings, which is also how many there are.</summary>
    public const int cNone = 5;
    /// <summary>How many metres a thousandth of a yard is, in which the game tells distances.</summary>
    public const double cMetres = 0.000914;

    /// <summary>What is shown of a radius in metres.</summary>
    public static int Yards(int metres) => (int)Math.Round(metres / cMetres / 1000);

    /// <summary>The smallest ring that holds the ball.</summary>
    /// <param name="remain">To the cup, in thousandths of a yard; 0 in it.</param>
    public static int Of(SpecialShotStageSpec stage, int remain)
    {
        if (remain <= 0) return 0;
        var metres = remain * cMetres;
        var ring = Array.FindIndex(stage.aAimRadius, radius => metres <= radius);
        return ring < 0 ? cNone : ring + 1;
    }

    /// <summary>The ring whose bag the ball wins: one that has no bag left counts as the next one around it.</summary>
    public static int Open(int ring, SpecialShotAssetSpec asset, UserSpecialShot? user)
    {
        while (ring < cNone && SpecialShotAssetSpecTable.GetComplete(ring, asset, user)) ring++;
        return ring;
    }

    public static bool IsOver(SpecialShotAssetSpec asset, UserSpecialShot? user) => Open(0, asset, user) == cNone;

    public static int Taken(this UserSpecialShot user, int ring) => ring switch { 0 => user.aItemBox1, 1 => user.aItemBox2, 2 => user.aItemBox3, 3 => user.aItemBox4, _ => user.aItemBox5 };

    public static void Take(this UserSpecialShot user, int ring)
    {
        switch (ring)
        {
            case 0: user.aItemBox1++; break;
            case 1: user.aItemBox2++; break;
            case 2: user.aItemBox3++; break;
            case 3: user.aItemBox4++; break;
            default: user.aItemBox5++; break;
        }
    }
}
