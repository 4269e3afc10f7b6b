/*
 * Guides the wind lesson in numbered steps and fills a gauge from the aim marker. Show places the
 * node over the aim point when the step changes, then switches the two animations and the arrows.
 * EachFrame works apart from that: while the lesson is on and the gauge is visible, it copies the
 * marker's snap value and rewards a full gauge.
 */
namespace TeeSurge;

/// <summary>Shows where to drag the aim marker in the lesson on wind.</summary>
public sealed class UIStageTutorialWind : Component
{
    const float cDrop = 50;

    public UIAnimControl anim01 = null!, anim02 = null!;
    public Node arrow02 = null!, arrow03 = null!, fullGuageEffect = null!;
    public Image guage = null!;
    UIStageAimMarker? mMarker;
    int prevTargetNo;
    float prevGuageValue;

    public void Show(int targetNo)
    {
        if (prevTargetNo != targetNo) InitPos(targetNo);
        prevTargetNo = targetNo;
        Node.Active = true;
        // Other numbers only place and show the node. Step 3 turns off the first animation and the
        // arrows but starts nothing.
        if (targetNo is < 1 or > 3) return;
        anim01.Node.Active = targetNo == 1;
        if (targetNo == 1) anim02.Node.Active = false;
        else arrow02.Active = arrow03.Active = targetNo == 2;
        if (targetNo == 2) anim02.Node.Active = true;
        if (targetNo < 3) (targetNo == 1 ? anim01 : anim02).ActivateAnim();
    }

    public void Hide() => Node.Active = false;

    public void InitPos(int targetNo)
    {
        if (Camera.Main is not { } camera || Node.Find("WindTutorialAimEnd") is not { } aim || Node.Parent is not { } room) return;
        var point = camera.ToScreen(GetGroundPos(aim.Position));
        if (Canvas.ToLocal(room, new(point.X, point.Y)) is not { } place) return;
        // The first step sits a little further right and higher than the later ones. If the
        // camera, the aim node, the parent or the projection is missing, the node stays where it
        // was.
        Node.LocalPosition = new(place + (targetNo <= 1 ? new Vector2(40, 262.12f) : new Vector2(20, 242.12f)), 0);
    }

    /// <summary>The course below a point; the raised point where there is none.</summary>
    public static Vector3 GetGroundPos(Vector3 point)
    {
        // The ray starts 50 above the point so that ground higher than the point is found too. A
        // point at height 3 is cast from 53, and 53 comes back where nothing is hit.
        var above = point + Vector3.UnitY * cDrop;
        return Rays.Cast(new(above, -Vector3.UnitY), float.PositiveInfinity, StageLayers.OnGround, out var hit) ? hit.Point : above;
    }

    protected override void EachFrame()
    {
        if (TutorialManager._instance is not { } tutorial || !tutorial.IsTutorialOn(TutorialManager.eTutorialType.Wind, false) || !guage.Node.ActiveInTree) return;
        if (!mMarker) mMarker = Node.FindAny<UIStageAimMarker>();
        if (!mMarker) return;
        var value = mMarker.GetSnapGuageValue();
        guage.FillAmount = value;
        // Fires on the rise to full only: 0.9 to 1 plays it, 1 to 1 doesn't. Switching the effect
        // off and on makes it start over.
        if (value >= 1 && value > prevGuageValue)
        {
            fullGuageEffect.Active = false;
            fullGuageEffect.Active = true;
            Sounds.Play("BE_tutorial_wind_efx_target_move");
        }
        prevGuageValue = value;
    }
}
