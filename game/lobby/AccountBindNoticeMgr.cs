namespace TeeSurge;

/// <summary>Reminds guests who win to link their account.</summary>
public class AccountBindNoticeMgr : MonoSingleton<AccountBindNoticeMgr>
{
    public void AddWinStreak() { }
    public void ClearWinStreak() { }
}
