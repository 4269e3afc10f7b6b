using System.Numerics;

namespace Engine;

/// <summary>Lies over others and takes the taps that are meant for them.</summary>
public interface IStandIn
{
    /// <summary>Whom a tap at this point of the virtual screen is meant for; none while taps don't count.</summary>
    Node? Meant(Vector2 point);
}
