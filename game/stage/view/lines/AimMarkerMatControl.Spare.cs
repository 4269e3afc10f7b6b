namespace TeeSurge;

/// <summary>Ready, but called by nothing: a change here changes no play.</summary>
public partial class AimMarkerMatControl
{
    /// <summary>As it is stored: negated.</summary>
    public Vector3 GetArrowPos() => new(GetFloatToShader("_ArrowPosX"), 0, GetFloatToShader("_ArrowPosY"));

    public void SetArrowMarkerScale(float pScale) => SetFloatToShader("_ArrowScale", pScale);
    public float GetArrowMarkerScale() => GetFloatToShader("_ArrowScale");
    public float GetMarkerAlpha() => currentMainAlpha;
    public float GetAlphaLimitDown() => GetFloatToShader("_LimitArrowMasterAlphaDown");
    public void SetScaleLimit(float pScale) => SetFloatToShader("_LimitArrowScale", pScale);
    public void SetAimMarkerOnOff(bool pOn, float pDuration) => Run(SetFloatLerp(pDuration, currentMainAlpha, pOn ? 1 : 0, SetMarkerAlpha));

    /// <summary>The same for the rings of a long drive.</summary>
    public void SetCircleOnOff(bool pOn, float pDuration) =>
        Run(SetFloatLerp(pDuration, GetFloatToShader("_CircleMasterAlpha"), pOn ? 1 : 0, value => SetFloatToShader("_CircleMasterAlpha", value)));
}
