namespace TeeSurge;

/// <summary>Widens a film that was made for 9:16, so that it fills narrower screens too.</summary>
public sealed class VideoBG : Component
{
    const float cUsual = 0.5625f, cNarrow = 0.8307692f, cNarrowBelow = 0.4f;

    protected override void WhenCreated()
    {
        var aspect = Host.Screen.X / Host.Screen.Y;
        var scale = Node.LocalScale.Y + (aspect < cNarrowBelow ? cNarrow : cUsual) - aspect;
        Node.LocalScale = new(scale);
        Logger.Log($"VideoBG: aspect = {aspect}, scale = {scale}");
    }
}
