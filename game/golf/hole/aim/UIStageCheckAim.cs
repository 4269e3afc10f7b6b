namespace TeeSurge;

/// <summary>Names how well the arrow was stopped.</summary>
public class UIStageCheckAim : Component
{
    public enum CHECK_AIM_STATUS { HOOK, SLICE, GOOD, GREAT, PERFECT, PUTTING }
}
