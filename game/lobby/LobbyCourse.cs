using System.Collections;

namespace TeeSurge;

/// <summary>The first tee behind the lobby's menus. Its node stands at the tee and looks along the hole.</summary>
public sealed class LobbyCourse : Component
{
    public int Map = 111;
    /// <summary>Shown until the course is there, and for good where drawing one would slow the menus down.</summary>
    public Node Still = null!;
    public LobbyCamControl View = null!;

    protected override void WhenCreated() => View.Node.Active = false;

    protected override void WhenStarted()
    {
        if (Host.Quality > 0) Run(Open());
    }

    IEnumerator Open()
    {
        yield return null;
        if (GolfMapSpecTable.get.GetSpec(Map) is not { } spec) yield break;
        spec.SetWeather(0);
        if (AssetBundleMgr.get.LoadMap(spec.aAssetBundlePath, spec.aResourceName) is not { } map) yield break;
        map.Position = CourseData.Placement;
        if (CourseView.Current is not { Course: { } course } view || map.Child("Regular_Tee") is not { } tee) yield break;
        view.ShowWeather(0);
        if (AssetBundleMgr.get.LoadMat(spec.aMapDepenPath, spec.aSkyBoxMat) is { } sky) Surroundings.Sky = sky;
        if (Color.TryParse("#" + spec.aAmbientColor, out var ambient)) Surroundings.Ambient = ambient;
        if (Color.TryParse("#" + spec.aFogColor, out var fog)) Surroundings.Fog = fog;
        var ahead = course.Line.FirstAim - new Vector2(tee.Position.X, tee.Position.Z);
        (Node.Position, Node.Angles) = (tee.Position, new(0, float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Y)), 0));
        while (view && !view.IsReady) yield return null;
        View.Node.Active = true;
        Still.Active = false;
        View.SetCamMove(LobbyCamMoveData.PosType.Menu2);
    }
}
