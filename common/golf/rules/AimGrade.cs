namespace TeeSurge;

public enum CHECK_AIM_STATUS { HOOK, SLICE, GOOD, GREAT, PERFECT, PUTTING }

/// <summary>How well the arrow was stopped.</summary>
public static class AimGrade
{
    /// <summary>What an error of the arrow counts as; at a threshold the better grade.</summary>
    public static CHECK_AIM_STATUS Of(float pAngle, bool pIsPutting)
    {
        var config = GameConfig.get;
        var (perfect, great, good) = pIsPutting
            ? (config.aCheckAim_Putting_Perfect, config.aCheckAim_Putting_Great, config.aCheckAim_Putting_Good)
            : (config.aCheckAim_Shot_Perfect, config.aCheckAim_Shot_Great, config.aCheckAim_Shot_Good);
        var miss = Math.Abs(pAngle);
        return miss <= perfect * 0.001f ? CHECK_AIM_STATUS.PERFECT
            : miss <= great * 0.001f ? CHECK_AIM_STATUS.GREAT
            : miss <= good * 0.001f ? CHECK_AIM_STATUS.GOOD
            : pIsPutting ? CHECK_AIM_STATUS.PUTTING : pAngle < 0 ? CHECK_AIM_STATUS.HOOK : CHECK_AIM_STATUS.SLICE;
    }
}
