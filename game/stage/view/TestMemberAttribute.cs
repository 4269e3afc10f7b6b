namespace TeeSurge;

/// <summary>Marks what the developers' panel shows of the stage besides the switches of the <see cref="StageTester"/>: a value, or what a tap or a number does.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class TestMemberAttribute : Attribute;
