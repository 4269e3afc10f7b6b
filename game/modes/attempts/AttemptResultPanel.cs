using System.Collections;

namespace TeeSurge;

/// <summary>Shows what an attempt has brought, and asks for the next one.</summary>
public abstract class AttemptResultPanel : Component
{
    public abstract IEnumerator Init(AttemptResult pResult);

    /// <summary>The hole is set up again behind it.</summary>
    public abstract void Leave();
}
