namespace TeeSurge;

/// <summary>Draws the aim marker on the ground by values of the ground's shader.</summary>
public partial class AimMarkerMatControl : Component
{
    public float currentMainAlpha { get; protected set; }
    /// <summary>Keeps the marker off the ground.</summary>
    public bool rendBlock { get; set; }

    public void SetMarkerPos(Vector3 pPosition) { }
    public void SetArrowPos(Vector3 pPosition) { }
    public void SetMarkerScale(float pScale) { }
    public void SetMarkerAlpha(float pAlpha) => currentMainAlpha = pAlpha;
    public void ActivateLimitUp(Vector3 pPosition, float pAngle) { }
    public void ActivateLimitDown(Vector3 pPosition, float pAngle) { }
    public void SetAlphaLimitUp(float pAlpha) { }
    public void SetAlphaLimitDown(float pAlpha) { }
    public void SetAimMarkerOnOB(bool pOn) { }
    public void InitTuto() { }
    public void SetPosTutoOut(Vector3 pPosition) { }
    public void SetScaleTutoOut(float pScale) { }
    public void SetScaleTutoVfx(float pScale) { }
    public void SetAlphaTutoOut(float pAlpha) { }
    public float GetTutoOutSize() => 0;
}
