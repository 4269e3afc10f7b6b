using System.Globalization;

namespace TeeSurge;

/// <summary>The wind of a play: how strong, and where it blew as one looks at the hole from above.</summary>
public sealed class CommunityWindArrow : Component
{
    public Text vWindForce = null!;
    public Node vWindArrow = null!;

    /// <param name="pDirection">In degrees, clockwise from the way up.</param>
    public void SetWindInformation(float pDirection, float pForce)
    {
        vWindForce.Value = pForce.ToString("0.0", CultureInfo.InvariantCulture);
        vWindArrow.LocalAngles = new(0, 0, -pDirection);
    }
}
