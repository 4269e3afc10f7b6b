namespace Engine;

/// <summary>The sun: it shines along its node's forward direction. The one that was enabled first counts.</summary>
public sealed class Light : Component
{
    static readonly List<Light> sLive = [];

    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;

    internal static Light? Sun => sLive.Count > 0 ? sLive[0] : null;

    internal override void LiveChanged()
    {
        if (IsLive) sLive.Add(this);
        else sLive.Remove(this);
    }
}
