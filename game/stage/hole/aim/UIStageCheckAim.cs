/*
 * Grades the angle of a stopped arrow, writes and speaks the grade, and shows it for a second.
 * SetAimCheckText has to come before ShowCheckAim, as it sets both the words and the flag that can
 * keep them hidden. SetMarkerPos moves the text to a point of the course as seen by the camera.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Names how well the arrow was stopped.</summary>
public sealed class UIStageCheckAim : Component
{
    /// <summary>
    /// Indexed by CHECK_AIM_STATUS, so the order must follow that enum. PUTTING has no entry and is
    /// turned away before the lookup.
    /// </summary>
    static readonly (string Key, int Number, int Male, string Suffix, int Female)[] sGrades =
    [
        ("Shot_CheckAim_Hook", 40, 1, "hooked", 0), ("Shot_CheckAim_Slice", 41, 1, "sliced", 0), ("Shot_CheckAim_Good", 39, 2, "goodshot", 0),
        ("Shot_CheckAim_Great", 38, 2, "greatshot", 0), ("Shot_CheckAim_Perfect", 37, 4, "perfectshot", 3),
    ];

    public Node root = null!, baseRect = null!;
    public Text vCheckAimText = null!;
    public UIAnimControl vUIAnimControl = null!;
    [Optional] public UITextEffectSwitch? vUITextEffectSwitch;

    bool mNoUIPutting;
    Routine? mHide;

    public CHECK_AIM_STATUS mAimStatus { get; private set; }
    /// <summary>Nothing worse is named: lessons don't speak of failure.</summary>
    public CHECK_AIM_STATUS aLeast { get; set; }
    public CHECK_AIM_STATUS GetAimStatus() => mAimStatus;

    protected override void WhenCreated() => vCheckAimText.Value = "";

    public void SetMarkerPos(Vector3 pPoint)
    {
        if (Camera.Main is not { } camera) return;
        var screen = camera.ToScreen(pPoint);
        // Where the canvas gives no local point, the text goes to the origin.
        root.Rect!.Position = Canvas.ToLocal(baseRect, new(screen.X, screen.Y)) ?? default;
    }

    public void SetAimCheckText(float pAngle, bool pIsPutting, bool pNoUIPutting)
    {
        mNoUIPutting = pNoUIPutting;
        mAimStatus = AimGrade.Of(pAngle, pIsPutting);
        if (vUITextEffectSwitch) vUITextEffectSwitch.SetEffectData(mAimStatus switch { CHECK_AIM_STATUS.PERFECT => 0, CHECK_AIM_STATUS.GREAT => 1, _ => 2 });
        // The status is stored before this, so GetAimStatus gives the real grade even when no
        // words are shown.
        if (mAimStatus < aLeast || mAimStatus == CHECK_AIM_STATUS.PUTTING)
        {
            vCheckAimText.Value = "";
            return;
        }
        var grade = sGrades[(int)mAimStatus];
        vCheckAimText.Value = Words.Of(grade.Key);
        if (!pIsPutting && SoundManager.main is { } sound) sound.PlayVox(grade.Number, grade.Male, grade.Suffix, grade.Female, 0);
    }

    public void ShowCheckAim()
    {
        if (mNoUIPutting) return;
        // An earlier countdown would otherwise hide the new text too soon.
        Stop(mHide);
        vUIAnimControl.SetClearAnimState(true);
        vUIAnimControl.ActivateAnim();
        mHide = Run(HideLater());
    }

    IEnumerator HideLater()
    {
        yield return Wait.Seconds(1);
        vUIAnimControl.DeactivateAnim();
    }
}
