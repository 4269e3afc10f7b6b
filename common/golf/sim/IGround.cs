namespace TeeSurge;

/// <summary>What the simulation reads of one ground type, the weather already applied. Thousandths where the table has them.</summary>
public sealed record GroundRow(int Type, int Cor, int CorM, int StaticCofg, int KineticCofg, int Cofg, int PCofg,
                               int MinRoll, int PMinRoll, int Sinking, bool AddCorf, bool Out);

/// <summary>The course as the ball feels it.</summary>
public interface IGround
{
    /// <summary>Height, normal and row of the course at (x, z); false where there is no course.</summary>
    bool Ground(double x, double z, out double height, out V3 normal, out GroundRow row);

    /// <summary>First obstacle entered between two points: share of the way, outward normal, tag.</summary>
    bool Hit(V3 from, V3 to, out double part, out V3 normal, out string tag);
}
