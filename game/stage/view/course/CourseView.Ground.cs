using System.Numerics;

namespace TeeSurge;

public sealed partial class CourseView
{
    // Metres beyond a mark's own radius that its lines may take when a pixel covers much ground.
    const float LineRoom = 15;

    /// <summary>What lies on the ground, such as the aim marker, takes a shader that works twice as long; shadows and the cup take less, and the rest goes without.</summary>
    void DrawGround(CourseMeshes meshes, Camera camera)
    {
        Span<Vector3> marks = stackalloc Vector3[Blobs + 1];
        int count = 0;
        var sun = mCourse!.Layers.Theme.SunDirection;
        if (CoursePin.Current is { } pin) marks[count++] = new(pin.Node.Position.X, pin.Node.Position.Z, 2 + pin.PoleHeight * new Vector2(sun.X, sun.Z).Length() / sun.Y);
        for (int i = 0; i < Blobs && i < GroundShadow.All.Count; i++)
        {
            var blob = GroundShadow.All[i].Blob(mCourse);
            marks[count++] = new(blob.X, blob.Y, blob.Z + 1);
        }
        var values = Material.Global;
        bool aims = values.GetFloat("_AimMarkerMasterAlpha") > 0;
        var aim = new Vector3(-values.GetFloat("_AimMarkerPosX"), -values.GetFloat("_AimMarkerPosY"), values.GetFloat("_AimScale") + LineRoom);
        bool wide = values.GetFloat("_TutoMarkerAlpha") + values.GetFloat("_TutoMarkerVFXAlpha") + values.GetFloat("_CircleMasterAlpha") > 0, dry = mWet + mSnow == 0;
        var look = new GroundLook(mGround, aims ? [aim] : [], wide ? mGround : dry ? mPlainDryGround : mPlainGround, marks[..count], wide ? mGround : dry ? mDryGround : mBareGround,
            dry && !wide ? (mPlainGrass, mGrass) : null);
        foreach (var square in meshes.Ground) square.Draw(meshes, look, StageLayers.Ground, camera);
        if (meshes.Hills is not { } hills) return;
        var grid = mCourse.Grid;
        bool beyond = aims && (aim.X - aim.Z < grid.Left || aim.X + aim.Z > grid.Left + grid.Columns || aim.Y - aim.Z < grid.Near || aim.Y + aim.Z > grid.Near + grid.Rows);
        Draw.Mesh(hills, dry && !wide && !beyond ? mDryHills : mHills, Matrix4x4.Identity, StageLayers.Ground, camera);
    }
}
