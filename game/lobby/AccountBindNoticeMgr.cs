namespace TeeSurge;

/// <summary>Reminds guests who win to link their account.</summary>
public class AccountBindNoticeMgr : MonoSingleton<AccountBindNoticeMgr>
{
    /// <summary>Something was bought since the last reminder.</summary>
    public bool Consumed { get; set; }
    public void AddWinStreak() { }
    public void ClearWinStreak() { }
}
