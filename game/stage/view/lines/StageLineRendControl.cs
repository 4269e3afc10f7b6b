namespace TeeSurge;

/// <summary>The guide lines over the course and the trail behind the ball.</summary>
public partial class StageLineRendControl : Component
{
    [Optional] public AdvanceTrailRenderer? advanceLineRend, advanceTrailTend, shotGuideLineRend;
    [Optional] public Line? lineRenderer, testLineRenderer;

    public void DrawLine(List<Vector3> pPoints, bool pSample, LINE_RENDERER_TYPE pType, bool pPutting) { }
    public void SetGuideAlphaPosition(float pDistance, bool pPutting, bool pTestLine) { }
    public void SetShotGuideAlphaPosition(float pDistance) { }
    public void SetGuideWidthCurve(float pLength, bool pPutting, SplineInfo? pPath, LINE_RENDERER_TYPE pType) { }
    public void SetObstacleGuideColor(float pFraction) { }
    public bool SetGuideColor(UIUtil.E_GRADIENT pGradient) => false;
    public void StopGuide() { }
    public void ShotGuideAnimLine() { }
    public void LineRendOnOff(bool pOn) { }
    public void SetGuideSize(float pWidth) { }
    public void SetAlphaByValue(float pAlpha) { }
    public void SetGuidMaterial(bool pPutting) { }
    public void TrailOnOff(bool pOn) { }
}
