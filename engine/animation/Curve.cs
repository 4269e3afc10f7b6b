namespace Engine;

/// <summary>A value over time; it holds its end values outside its keys.</summary>
public sealed class Curve
{
    public Curve() { }
    public Curve(params (float Time, float Value)[] keys)
    {
        foreach (var (time, value) in keys) AddKey(time, value);
    }

    public float At(float time) => 0;
    /// <summary>Refused at a taken time.</summary>
    public bool AddKey(float time, float value) => false;
    public void Smooth(int key) { }
}

public record struct ColorKey(Color Color, float Time);
public record struct AlphaKey(float Alpha, float Time);

public sealed class Gradient
{
    public ColorKey[] Colors { get; set; } = [];
    public AlphaKey[] Alphas { get; set; } = [];
    public Color At(float time) => Color.White;
}
