using System.Numerics;

namespace Engine;

public enum NetworkKind { None, Mobile, Local }

/// <summary>Facts about the machine and the program.</summary>
public static partial class Host
{
    public static string Version { get; set; } = "1.0.0";
    public static string Platform => "Android";
    public static string Language { get; set; } = "English";
    public static string DeviceId { get; set; } = "";
    public static string GraphicsApi { get; internal set; } = "OpenGL ES 3.2";
    public static int Cores => Math.Max(8, Environment.ProcessorCount);
    public static int MemoryMb => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>0 to 2; shaders take it as a definition.</summary>
    public static int Quality { get; set; } = 2;

    /// <summary>The virtual screen, whatever the window's size.</summary>
    public static Vector2 Screen => new(1080, 1920);
    public static float Dpi => 400;
    public static Area SafeArea => new(0, 0, 1080, 1920);
    public static NetworkKind Network => NetworkKind.Local;

    /// <summary>Where preferences and caches lie.</summary>
    public static string DataFolder { get; internal set; } = "";

    public static void OpenAddress(string url) { }

    /// <summary>Saves the last picture that was drawn.</summary>
    public static void SavePicture(string file) => Display.SavePicture(file);

    /// <summary>Ends the loop after this frame.</summary>
    public static void Quit() => Loop.Quitting = true;
}
