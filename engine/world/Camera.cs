using System.Numerics;

namespace Engine;

public sealed class Camera : Component
{
    public float FieldOfView { get; set; } = 60;
    public float HalfHeight { get; set; } = 5;
    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 1000;
    /// <summary>Lower ones draw first.</summary>
    public float Depth { get; set; }
    public bool Orthographic { get; set; }
    /// <summary>The part of the screen it fills, 0 to 1.</summary>
    public Area View { get; set; } = new(0, 0, 1, 1);
    /// <summary>One bit for each layer.</summary>
    public int Layers { get; set; } = -1;
    public Texture? Target { get; set; }

    /// <summary>The enabled camera on the node "Main Camera".</summary>
    public static Camera? Main => null;
    public static event Action<Camera>? BeforeDraw;

    public Ray ScreenRay(Vector2 point) => default;
    /// <summary>Screen point and distance ahead.</summary>
    public Vector3 ToScreen(Vector3 world) => default;
    public Texture Capture() => new();

    internal static void RaiseBeforeDraw(Camera camera) => BeforeDraw?.Invoke(camera);

    /// <summary>Draws the 3D picture of this camera into the frame.</summary>
    internal void Draw(IGraphics graphics, in GpuTarget frame) { }
}

/// <summary>Meshes drawn for this frame only.</summary>
public static class Draw
{
    public static void Mesh(Mesh m, Material with, Matrix4x4 pose, int layer, Camera? only = null) { }
    public static void Instances(Mesh m, Material with, Matrix4x4[] poses, int layer) { }
}
