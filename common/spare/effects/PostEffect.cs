namespace TeeSurge;

/// <summary>Brings a camera's picture to the screen through a material of its own, whose shader takes the values of "finish".</summary>
public sealed class PostEffect : Component
{
    [Optional] public Material? PostProcessMat;

    protected override void WhenCreated()
    {
        if (!PostProcessMat) Enabled = false;
    }

    protected override void WhenEnabled()
    {
        if (Node.Get<Camera>() is { } camera) camera.Finish = PostProcessMat;
    }

    protected override void WhenDisabled()
    {
        if (Node.Get<Camera>() is { } camera && ReferenceEquals(camera.Finish, PostProcessMat)) camera.Finish = null;
    }
}
