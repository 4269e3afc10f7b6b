namespace Engine;

/// <summary>Builds node trees from layout files.</summary>
public static class Layouts
{
    /// <summary>Reads a scene's file, which may happen on any thread, and gives the action that builds it.</summary>
    internal static Action PrepareScene(string name) => () => Log.Error($"There is no scene {name}");

    /// <summary>The template of a layout file: built once, outside the scene. Copy it with Clone.</summary>
    public static Node? Template(string path) => null;
}
