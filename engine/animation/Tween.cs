namespace Engine;

public enum TweenStyle { Once, Loop, PingPong }
public enum Ease { Linear, In, Out, InOut, BounceIn, BounceOut }

/// <summary>Moves one value of its node between two ends.</summary>
public abstract class Tween : Component
{
    public float Duration { get; set; } = 1;
    public float Delay { get; set; }
    public TweenStyle Style { get; set; }
    public Ease Ease { get; set; }
    public Curve? Curve { get; set; }
    public bool Frozen { get; set; }
    public bool RealTime { get; set; }
    public WiredEvent Finished { get; set; } = new();
    public void ResetToBeginning() { }
    public void PlayForward() { }
    public void PlayReverse() { }
}
