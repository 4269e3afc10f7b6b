using System.Numerics;

namespace TeeSurge;

/// <summary>
/// Draws a course and holds its ground for rays. The ground answers at once; the meshes are built on another
/// thread and appear when they are done.
/// </summary>
public sealed partial class CourseView : Component
{

    /// <summary>The baked hole, as the full name of an asset file.</summary>
    public string File = "";
    public int Map;

    CourseData? mCourse;
    CourseMeshes? mMeshes;
    Task<CourseMeshes>? mBuilding;

    /// <summary>The course that is shown; null while there is none.</summary>
    public static CourseView? Current { get; private set; }

    /// <summary>Null when the file is missing or damaged; whoever loads a course then goes back.</summary>
    public CourseData? Course => mCourse;

    /// <summary>Whether all that there is to see can be shown.</summary>
    public bool IsReady => mCourse != null && mBuilding == null;

    /// <summary>Whether the present course is still being made, on other threads.</summary>
    public static bool IsBuilding => Current is { mBuilding: not null };

    protected override void WhenCreated()
    {
        mCourse = Load(File);
        if (mCourse is not { } course)
        {
            TurnBack();
            return;
        }
        MakeMaterials(course);
        if (!Host.IsSeen) return;
        int quality = Host.Quality;
        mBuilding = Underway.Count(Task.Run(() => new CourseMeshes(course, quality)));
    }

    /// <summary>
    /// Tells the player that the course can't be opened, and goes to the lobby. Without it he would stand in an empty
    /// world, turn after turn.
    /// </summary>
    public static void TurnBack()
    {
        if (GameManager.main is not { } game || !game) return;
        var box = UIPopupComm.MessageBox("", "Popup_CourseBroken", pOKCallback: _ => Leave(), pCancelCallback: _ => Leave(), pSilentClosePrevPopup: true);
        if (!box) Leave();

        static void Leave()
        {
            // A lesson ends with it, or the lobby would be led by a guide that has nothing to say.
            if (TutorialHooks.IsLesson) TutorialHooks.Do(t => t.EndTutorial());
            if (GameManager.main is { } game) game.ChangeScene(SceneEState.EFront);
        }
    }

    /// <summary>Reads a baked hole; null, with a log line, when it can't be opened.</summary>
    public static CourseData? Load(string file)
    {
        if (Assets.Bytes(file) is not { } bytes)
        {
            Logger.LogError($"CourseView: there is no course file {file}");
            return null;
        }
        try
        {
            return new(CourseFile.Read(bytes));
        }
        catch (InvalidDataException e)
        {
            Logger.LogError($"CourseView: {file} can't be opened: {e.Message}");
            return null;
        }
    }

    protected override void WhenEnabled()
    {
        Current = this;
        Camera.BeforeDraw += DrawFor;
    }

    protected override void WhenDisabled()
    {
        Camera.BeforeDraw -= DrawFor;
        if (ReferenceEquals(Current, this)) Current = null;
    }

    protected override void AfterFrame()
    {
        if (mBuilding is { IsCompleted: true } done)
        {
            mBuilding = null;
            if (done.Exception is { } e) Logger.LogException(e);
            else mMeshes = done.Result;
            mMeshes?.Upload();
        }
        if (mMeshes == null) return;
        TakeSurroundings();
        GrowBlades();
    }

    protected override void WhenDestroyed()
    {
        mMeshes?.Free();
        (mMeshes, mBuilding, mCourse) = (null, null, null);
        foreach (var texture in mTextures) Destroy(texture);
        DropBlades();
        Destroy(mCut);
    }

    void DrawFor(Camera camera)
    {
        if (mMeshes is not { } meshes || (camera.Layers & (StageLayers.OnGround | StageLayers.OnProps)) == 0) return;
        var eye = camera.Node.Position;
        DrawGround(meshes, camera);
        DrawCut(camera);
        foreach (var chunk in meshes.Props)
            if ((chunk.Distance(eye) < meshes.NearTrees ? chunk.Near : chunk.Far) is { } mesh) Draw.Mesh(mesh, mProps, Matrix4x4.Identity, StageLayers.Props, camera);
        if (meshes.Water is { } water) Draw.Mesh(water, mWater, Matrix4x4.Identity, StageLayers.Ground, camera);
        if (eye.Y - mBladesAround.Y < HighestView)
            foreach (var patch in mBlades) Draw.Mesh(patch, mBladeMaterial, Matrix4x4.Identity, StageLayers.Ground, camera);
        if (meshes.Fall is { } fall && IsFalling && mWet + mSnow > 0) Draw.Mesh(fall, mFall, Matrix4x4.Identity, StageLayers.Ground, camera);
    }
}
