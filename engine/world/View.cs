using System.Numerics;

namespace Engine;

/// <summary>From where a picture is drawn, and under which light. Every shader may declare what is named here.</summary>
sealed class View
{
    static int sStamp;

    public static readonly string[] Names = ["toClip", "fromClip", "eye", "cameraRight", "cameraUp", "cameraAhead", "picture", "time", "toSun", "sunColor", "ambient", "fogColor", "fogRange", "fade"];

    public Matrix4x4 ToClip { get; private set; }
    public Matrix4x4 FromClip { get; private set; }
    public Vector3 Eye { get; private set; }
    /// <summary>Without perspective, seen from all places alike.</summary>
    public bool Flat { get; private set; }
    public Vector3 Right = Vector3.UnitX, Up = Vector3.UnitY, Ahead = Vector3.UnitZ;
    /// <summary>Towards the sun, and its colour.</summary>
    public Vector3 ToSun, Sun;
    public Vector3 Ambient;
    public Vector4 Fog;
    public Vector2 FogRange;
    /// <summary>The alpha of everything.</summary>
    public float Fade = 1;
    public int Width, Height;

    /// <summary>Tells a shader whether it knows this view already.</summary>
    public int Stamp { get; private set; }
    public void Changed() => Stamp = ++sStamp;

    public void Look(in Matrix4x4 toClip, Vector3 eye, bool flat)
    {
        (ToClip, Eye, Flat) = (toClip, eye, flat);
        FromClip = Matrix4x4.Invert(toClip, out var back) ? back : Matrix4x4.Identity;
    }

    public void Set(IGraphics g, int[] places)
    {
        if (places[0] >= 0) g.Set(places[0], ToClip);
        if (places[1] >= 0) g.Set(places[1], FromClip);
        if (places[2] >= 0) g.Set(places[2], Eye);
        if (places[3] >= 0) g.Set(places[3], Right);
        if (places[4] >= 0) g.Set(places[4], Up);
        if (places[5] >= 0) g.Set(places[5], Ahead);
        if (places[6] >= 0) g.Set(places[6], new Vector4(Width, Height, 1f / Width, 1f / Height));
        if (places[7] >= 0) g.Set(places[7], Clock.Now % 3600);
        if (places[8] >= 0) g.Set(places[8], ToSun);
        if (places[9] >= 0) g.Set(places[9], Sun);
        if (places[10] >= 0) g.Set(places[10], Ambient);
        if (places[11] >= 0) g.Set(places[11], Fog);
        if (places[12] >= 0) g.Set(places[12], FogRange);
        if (places[13] >= 0) g.Set(places[13], Fade);
    }
}
