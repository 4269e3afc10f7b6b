namespace TeeSurge;

/// <summary>An attempt in an event mode begins, paid or free.</summary>
public abstract class AttemptStartMsg(int pType) : GolfMessage(pType)
{
    public bool aFreeShot { get; private set; }
    public void SetFreeShot(bool pFree) => aFreeShot = pFree;
}

/// <summary>The next attempt is set up; with a direct start it begins without the start panel.</summary>
public abstract class AttemptResetMsg(int pType) : GolfMessage(pType)
{
    public bool aDirectStart { get; private set; }
    public void SetDirectStart(bool pDirect) => aDirectStart = pDirect;
}

public sealed class SpecialShotStartMsg() : AttemptStartMsg(1101);
public sealed class SpecialShotResetMsg() : AttemptResetMsg(1102);

public sealed class LongDriverStartMsg() : AttemptStartMsg(1203)
{
    public bool aPlayPromotionShot { get; private set; }
    public void SetPlayPromotionShot(bool pPromotion) => aPlayPromotionShot = pPromotion;
}

public sealed class LongDriverResetMsg() : AttemptResetMsg(1204);
public sealed class PuttChallengeStartMsg() : AttemptStartMsg(1205);
public sealed class PuttChallengeResetMsg() : AttemptResetMsg(1206);

/// <summary>The match ended in a draw and goes into a shoot-out.</summary>
public sealed class WinningShotMsg() : GolfMessage(1999)
{
    public int aHole { get; set; }
}

/// <summary>Sets the hole up again from its start.</summary>
public sealed class GolfResetMsg() : GolfMessage(9001);
