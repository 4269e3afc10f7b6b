namespace TeeSurge;

/// <summary>The kinds of fly-ins; each has its entry among the effect's set-ups.</summary>
public enum REWARD_EFFECT_SETUP { LEATHER_BAG, MAIN_MENU, MATCHING, MATCH_RESULT, BALL }

/// <summary>How the icons of one kind of fly-in move: they burst around a middle point, then fly to the counter.</summary>
public sealed class RewardEffectSetupInfo
{
    public REWARD_EFFECT_SETUP fType;
    public int fCreateNum;
    public float fDirection;
    /// <summary>World units.</summary>
    public float fMiddlePosDist;
    public float fStartToMiddleTimeMin, fStartToMiddleTimeMax, fMiddleToTargetTimeMin, fMiddleToTargetTimeMax;
    public Curve fStartToMiddleCurve = new((0, 0), (1, 1)), fMiddleToTargetCurve = new((0, 0), (1, 1));
}

public sealed class EffectSetterInfo
{
    public string vTriggerName = "";
    public float vMin, vMax;
}

/// <summary>Lets equal icons move differently: it draws parameters of their animation by lot.</summary>
public sealed class RewardEffectSetter : Component
{
    [Optional] public Animator? vAnim;
    public EffectSetterInfo vInfoA = new(), vInfoB = new(), vInfoC = new();

    protected override void WhenEnabled()
    {
        if (!vAnim) vAnim = Node.Get<Animator>();
        Draw(vInfoA);
        Draw(vInfoB);
        Draw(vInfoC);
    }

    void Draw(EffectSetterInfo pInfo)
    {
        if (vAnim && pInfo.vTriggerName != "") vAnim.Set(pInfo.vTriggerName, float.Lerp(pInfo.vMin, pInfo.vMax, Random.Shared.NextSingle()));
    }
}
