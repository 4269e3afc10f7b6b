namespace TeeSurge;

/// <summary>A drop on the lens: grows, runs down and goes. One that leaves a trail also wanders sideways.</summary>
public sealed class RainObject
{
    public enum RainObjectType { simpleDrop, DropTrail }

    public RainObjectType rainType;
    /// <summary>From and to: its radius as a part of the picture's height, seconds, and heights a second.</summary>
    public Vector2 scaleMinMax, lifeTimeMinMax, speedMinMax, frictionMinMax;
    /// <summary>Over its life, from 0 to 1.</summary>
    public Curve lifeTimeDistortion = new((0, 1)), lifeTimeScale = new((0, 1)), lifeTimeSpeed = new((0, 1));

    float currentScale, currentLifeTime, currentVelocity, time;

    public bool isOnSimulated { get; private set; }
    public Vector2 Position { get; private set; }
    /// <summary>Where it came from, and a place on its way.</summary>
    public Vector2 Start { get; private set; }
    public Vector2 Between { get; private set; }
    public float Radius { get; private set; }
    public float Strength { get; private set; }

    public RainObject Copy() => (RainObject)MemberwiseClone();

    public void SetInitRain(Vector2 initPos)
    {
        if (isOnSimulated) return;
        isOnSimulated = true;
        Position = Start = Between = initPos;
        time = 0;
        (currentScale, currentLifeTime, currentVelocity) = (Within(scaleMinMax), Within(lifeTimeMinMax), Within(speedMinMax));
    }

    /// <param name="friction">Which way the glass leads it here, from -0.5 to 0.5.</param>
    public void Move(float seconds, float friction)
    {
        if (!isOnSimulated) return;
        time += seconds;
        var lerp = time / currentLifeTime;
        var down = lifeTimeSpeed.At(lerp) * currentVelocity * seconds;
        Position += new Vector2(friction * Within(frictionMinMax) * down, -down);
        // The trail follows around the last bend.
        Between = Vector2.Lerp(Between, (Start + Position) / 2, Math.Clamp(2 * seconds, 0, 1));
        Radius = currentScale * Math.Clamp(lifeTimeScale.At(lerp), 0, 1);
        Strength = lifeTimeDistortion.At(lerp);
        if (time >= currentLifeTime) DoCaching();
    }

    public void DoCaching() => (isOnSimulated, Radius) = (false, 0);

    static float Within(Vector2 range) => float.Lerp(range.X, range.Y, Random.Shared.NextSingle());
}
