using System.Collections;

namespace TeeSurge;

/// <summary>The first tee behind the lobby's menus. Its node stands at the tee and looks along the hole.</summary>
public sealed class LobbyCourse : Component
{
    public static LobbyCourse? sMain { get; private set; }
    static LobbyCourse() => Loop.Resetting += () => sMain = null;

    public int Map = 111;
    /// <summary>Shown until the course is there, and for good where the processor would have to draw it.</summary>
    public Node Still = null!;
    /// <summary>The chosen ball before that picture.</summary>
    public Node Ball = null!;
    public LobbyCamControl View = null!;

    bool mIsDone;
    static bool IsDrawn => Host.Quality > 0 || !Host.GraphicsApi.EndsWith("software");

    protected override void WhenCreated()
    {
        sMain = this;
        View.Node.Active = false;
        Ball.Active = false;
    }

    protected override void EachFrame()
    {
        var isSeen = !IsDrawn && GolfFront.sMain is { mNowMenu: EMainMenu.EPlay } && !GolfFront.isPlaySubActive();
        if (Ball.Active != isSeen) Ball.Active = isSeen;
    }

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(sMain, this)) sMain = null;
    }

    /// <summary>Until it can be seen; at once where none is drawn.</summary>
    public IEnumerator WaitForCourse()
    {
        while (IsDrawn && !mIsDone) yield return null;
    }

    protected override void WhenStarted()
    {
        if (IsDrawn) Run(OpenOrNot());
    }

    IEnumerator OpenOrNot()
    {
        yield return Open();
        mIsDone = true;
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
        // A page that opened meanwhile has its place already.
        if (GolfFront.sMain is { mNowMenu: not EMainMenu.ENone } front && front) View.SetCamMove(GolfFront.GetPosType(front.mNowMenu));
    }
}
