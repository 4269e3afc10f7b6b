namespace TeeSurge;

/// <summary>Lights a ball model as its course wants it, and shows its outline through what hides it.</summary>
public partial class StageBallRendControl : Component
{
    const int cBlockedRays = 2;
    /// <summary>Canvas units below which a ball far away can't be followed, and a ball's size in metres.</summary>
    const float cLeastWidth = 8, cBallWidth = 0.086f;

    /// <summary>Drawn over everything, while the ball is hidden.</summary>
    public List<MeshView> ghostRend = [];
    [Optional] public ViewGolfBall? getBall;
    ViewGolfBall? transBall;

    protected override void WhenEnabled() => SetCubeNMats();

    public void SetCubeNMats()
    {
        if (!getBall) getBall = Node.FindAny<ViewGolfBall>();
        transBall = Node.GetAbove<ViewGolfBall>();
        foreach (var view in Node.AllBelow<MeshView>(true))
        {
            // Own is a copy that belongs to this model alone.
            if (!getBall || !view.Own.Has("_Ambient")) continue;
            view.Own.Set("_LightMulti", getBall.vBallLightMulti);
            view.Own.Set("_Ambient", getBall.vBallAmbientColor);
        }
    }

    /// <summary>From afar the ball is drawn larger than it is.</summary>
    protected override void AfterFrame()
    {
        if (!transBall || Camera.Main is not { } camera || !camera) return;
        var away = Vector3.Dot(Node.Position - camera.Node.Position, camera.Node.Forward);
        var unit = 2 * away * MathF.Tan(camera.FieldOfView * MathF.PI / 360) / 1920;
        Node.LocalScale = new(Math.Max(1, cLeastWidth * unit / cBallWidth));
    }

    public void OverDrawOnOFf(bool pOn)
    {
        if (!getBall) return;
        var shown = pOn && CheckRayBlock(getBall.GetRayCheckPos());
        foreach (var ghost in ghostRend) ghost.Node.Active = shown;
    }

    /// <summary>Whether most of the places can't be seen from the last one.</summary>
    static bool CheckRayBlock(List<Vector3> places)
    {
        if (places.Count == 0) return false;
        var eye = places[^1];
        var blocked = 0;
        for (var i = 0; i < places.Count - 1; i++)
        {
            var way = places[i] - eye;
            if (way.Length() is > 1e-4f and var length && Rays.Cast(new(eye, way), length, -1, out _)) blocked++;
        }
        return blocked > cBlockedRays;
    }
}
