namespace TeeSurge;

/// <summary>Lights a ball model as its course wants it, and shows its outline through what hides it.</summary>
public partial class StageBallRendControl : Component
{
    const int cBlockedRays = 2;
    /// <summary>Canvas units below which a ball far away can't be followed, and a ball's size in metres.</summary>
    const float cLeastWidth = 26, cBallWidth = 0.086f, cFarLight = 2;

    /// <summary>Drawn over everything, while the ball is hidden.</summary>
    public List<MeshView> ghostRend = [];
    [Optional] public ViewGolfBall? getBall;
    readonly List<MeshView> mLit = [];
    ViewGolfBall? transBall;
    float mLight;

    protected override void WhenEnabled() => SetCubeNMats();

    public void SetCubeNMats()
    {
        if (!getBall) getBall = Node.FindAny<ViewGolfBall>();
        transBall = Node.GetAbove<ViewGolfBall>();
        if (!getBall) return;
        mLit.Clear();
        mLit.AddRange(Node.AllBelow<MeshView>(true).Where(v => v.Shared.Length > 0 && v.Shared[0].Has("_Ambient")));
        // The course names the light around its balls; the shader takes it as a part of the light around everything.
        Color around = Surroundings.Ambient, ball = getBall.vBallAmbientColor;
        var part = new Color(ball.R / Math.Max(around.R, 0.1f), ball.G / Math.Max(around.G, 0.1f), ball.B / Math.Max(around.B, 0.1f));
        // Own is a copy that belongs to this model alone.
        foreach (var view in mLit) view.Own.Set("_Ambient", part);
        mLight = 0;
        Light(1);
    }

    /// <summary>From afar the ball is drawn larger than it is.</summary>
    protected override void AfterFrame()
    {
        if (!transBall || Camera.Main is not { } camera || !camera) return;
        var away = Vector3.Dot(Node.Position - camera.Node.Position, camera.Node.Forward);
        var unit = 2 * away * MathF.Tan(camera.FieldOfView * MathF.PI / 360) / 1920;
        var size = Math.Max(1, cLeastWidth * unit / cBallWidth);
        Node.LocalScale = new(transBall.aSank ? 0 : size);
        // High up one sees its dark side.
        Light(Math.Min(size, cFarLight));
    }

    void Light(float factor)
    {
        if (mLight == factor || !getBall) return;
        mLight = factor;
        foreach (var view in mLit) view.Own.Set("_LightMulti", getBall.vBallLightMulti * factor);
    }

    public void OverDrawOnOFf(bool pOn)
    {
        if (!getBall) return;
        var shown = pOn && !IsInCup && CheckRayBlock(getBall.GetRayCheckPos());
        foreach (var ghost in ghostRend) ghost.Node.Active = shown;
    }

    /// <summary>Seen through the ground a ball in the cup would lie before it.</summary>
    bool IsInCup => CoursePin.Current is { } pin && ((Node.Position - pin.Node.Position) with { Y = 0 }).Length() < CoursePin.CupRadius && Node.Position.Y < pin.Node.Position.Y + cBallWidth;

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
