/*
 * Holds the state of the aim marker and passes it, with the values of the limit arrows and the
 * tutorial's ring, to global shader values. Anything that decides whether the marker is seen ends
 * in ShowMarker, which writes either the wanted alpha or 0. Positions go through SetPlace, which
 * negates them, and numbers through SetFloatToShader, which drops what isn't finite. Changes over
 * time run as routines of SetFloatLerp.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Draws the aim marker, the tutorial's ring and the rings of the long drive: values of the ground's shader, which takes positions negated.</summary>
public partial class AimMarkerMatControl : Component
{
    const float cBlendTime = 0.1f;

    Routine? mBlend;
    bool mBlocked;

    public bool isOnOB { get; private set; }
    /// <summary>
    /// The wanted alpha, kept also while ShowMarker writes 0, so that the marker returns as it was
    /// once the block ends.
    /// </summary>
    public float currentMainAlpha { get; private set; }

    /// <summary>Keeps the marker off the ground, except in a long drive.</summary>
    public bool rendBlock
    {
        get => mBlocked;
        set
        {
            mBlocked = value;
            ShowMarker();
        }
    }

    /// <summary>For developers: the ground without any marker.</summary>
    [TestMember]
    public bool RenderBreak
    {
        get;
        set
        {
            field = value;
            ShowMarker();
        }
    }

    /// <summary>
    /// Written at once, because the global value may still be that of an earlier scene.
    /// </summary>
    protected override void WhenCreated() => SetMarkerAlpha(0);

    // The values outlive the scene.
    protected override void WhenDestroyed()
    {
        foreach (var name in new[] { "_AimMarkerMasterAlpha", "_TutoMarkerAlpha", "_TutoMarkerVFXAlpha", "_CircleMasterAlpha", "_AimMarkerBlendOB" }) SetFloatToShader(name, 0);
    }

    static void SetFloatToShader(string name, float value)
    {
        // NaN or infinity leaves the value before it in place.
        if (float.IsFinite(value)) Material.Global.Set(name, value);
    }

    static void SetColorToShader(string name, Color value) => Material.Global.Set(name, value);
    static float GetFloatToShader(string name) => Material.Global.GetFloat(name);

    /// <summary>
    /// The shader's second coordinate is the world's Z, whatever the name ends in: (3, 1, 40) is
    /// stored as -3 and -40.
    /// </summary>
    static void SetPlace(string x, string z, Vector3 place)
    {
        SetFloatToShader(x, -place.X);
        SetFloatToShader(z, -place.Z);
    }

    public void SetMarkerPos(Vector3 pPosition) => SetPlace("_AimMarkerPosX", "_AimMarkerPosY", pPosition);
    public void SetArrowPos(Vector3 pPosition) => SetPlace("_ArrowPosX", "_ArrowPosY", pPosition);
    public void SetMarkerScale(float pScale) => SetFloatToShader("_AimScale", pScale);

    public void SetMarkerAlpha(float pAlpha)
    {
        currentMainAlpha = pAlpha;
        ShowMarker();
    }

    /// <summary>
    /// RenderBreak wins over everything; mBlocked counts only outside a long drive.
    /// </summary>
    void ShowMarker() => SetFloatToShader("_AimMarkerMasterAlpha", RenderBreak || mBlocked && !isLongDriver ? 0 : currentMainAlpha);

    public void ActivateLimitUp(Vector3 pPosition, float pAngle)
    {
        SetPlace("_LimitPosUpX", "_LimitPosUpY", pPosition);
        SetFloatToShader("_LimitArrowAngle", pAngle);
    }

    public void ActivateLimitDown(Vector3 pPosition, float pAngle)
    {
        SetPlace("_LimitPosDownX", "_LimitPosDownY", pPosition);
        // The same angle as in ActivateLimitUp, so the later call decides it for both.
        SetFloatToShader("_LimitArrowAngle", pAngle);
    }

    public void SetAlphaLimitUp(float pAlpha) => SetFloatToShader("_LimitArrowMasterAlphaUP", pAlpha);
    public void SetAlphaLimitDown(float pAlpha) => SetFloatToShader("_LimitArrowMasterAlphaDown", pAlpha);

    /// <summary>The tutorial's ring begins unseen.</summary>
    public void InitTuto()
    {
        SetAlphaTutoOut(0);
        SetAlphaTutoVfx(0);
    }

    public void SetPosTutoOut(Vector3 pPosition) => SetPlace("_TutoMarkerPosX", "_TutoMarkerPosY", pPosition);
    public void SetScaleTutoOut(float pScale) => SetFloatToShader("_TutoMarkerScale", pScale);
    public float GetTutoOutSize() => GetFloatToShader("_TutoMarkerScale");
    public void SetAlphaTutoOut(float pAlpha) => SetFloatToShader("_TutoMarkerAlpha", pAlpha);
    public void SetScaleTutoVfx(float pScale) => SetFloatToShader("_TutoMarkerVFXScale", pScale);
    public void SetAlphaTutoVfx(float pAlpha) => SetFloatToShader("_TutoMarkerVFXAlpha", pAlpha);

    /// <summary>Red while the aim is out of bounds.</summary>
    public void SetAimMarkerOnOB(bool pOn)
    {
        // Lets a caller repeat the same state in each frame without starting the blend over.
        if (isOnOB == pOn) return;
        isOnOB = pOn;
        Stop(mBlend);
        // Begins at the value reached so far, so a change back in the middle of a blend doesn't
        // jump.
        mBlend = Run(SetFloatLerp(cBlendTime, GetFloatToShader("_AimMarkerBlendOB"), pOn ? 1 : 0, value => SetFloatToShader("_AimMarkerBlendOB", value)));
    }

    /// <summary>
    /// Calls set once a frame and ends with exactly the target. With 0.1 s and frames of 0.04 s,
    /// going from 0 to 1, it sets 0, 0.4, 0.8 and then 1; a duration of 0 sets only the target.
    /// </summary>
    static IEnumerator SetFloatLerp(float duration, float from, float to, Action<float> set)
    {
        for (var passed = 0f; passed < duration; passed += Clock.Delta)
        {
            set(float.Lerp(from, to, passed / duration));
            yield return null;
        }
        set(to);
    }
}
