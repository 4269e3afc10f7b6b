namespace TeeSurge;

/// <summary>Lets all shaders sample what its camera shows, for glass or water; the picture is a frame old.</summary>
public sealed class StagePostRenderer : Component
{
    public string postTextureString = "_OnRenderTexture";

    public Texture? rendTex { get; private set; }
    public int width { get; private set; }
    public int height { get; private set; }

    protected override void WhenStarted() => RefreshRendTex();

    /// <summary>Makes the texture anew in the size of the screen.</summary>
    public void RefreshRendTex()
    {
        if (rendTex) Destroy(rendTex);
        (width, height) = ((int)Host.Screen.X, (int)Host.Screen.Y);
        rendTex = new(width, height);
    }

    protected override void AfterFrame()
    {
        if (!rendTex || Node.Get<Camera>() is not { } camera) return;
        if (Host.Screen != new Vector2(width, height)) RefreshRendTex();
        camera.Capture(rendTex);
        Material.Global.Set(postTextureString, rendTex);
    }

    // The value outlives the scene, its texture doesn't.
    protected override void WhenDestroyed()
    {
        Material.Global.Set(postTextureString, (Texture?)null);
        if (rendTex) Destroy(rendTex);
    }
}
