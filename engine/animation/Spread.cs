namespace Engine;

/// <summary>A value that is drawn by lot between two ends; written "3" or "2,5".</summary>
public readonly record struct Spread(float Min, float Max)
{
    public static implicit operator Spread(float value) => new(value, value);
    internal float At(float part) => Min + (Max - Min) * part;
    internal bool IsZero => Min == 0 && Max == 0;

    internal static Spread? Parse(string text) =>
        Values.Number(text, out var one) ? new(one, one) : Values.Numbers(text, 2) is { } two ? new(two[0], two[1]) : null;
}
