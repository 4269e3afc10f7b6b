namespace TeeSurge;

/// <summary>A module that wants to be started with the library.</summary>
public interface IBrumeInit
{
    Task InitAsync(string environment);
}

/// <summary>Starts the modules of the base library.</summary>
public static class BrumeBase
{
    /// <summary>How each module is made, in the order of their start.</summary>
    public static List<Func<IBrumeInit>> Modules { get; } = [];

    /// <summary>One after the other; the first failure ends it.</summary>
    public static async Task InitBrumeModulesAsync(string environment)
    {
        foreach (var make in Modules) await make().InitAsync(environment);
    }
}

/// <summary>Results show themselves as JSON.</summary>
public abstract class BrumeBaseResult
{
    public override string ToString() => JSON.ToJson(this);
}
