namespace TeeSurge;

public enum SeasonType { Intermediate, Old, New, SeasonEnd }

public class GolfPassMgr
{
    public enum ePASSBUFFTYPE { BAG_UNLOCK_SPEED = 1, CHAMPIONSHIP_RANK, PIN_BAG_REWARD_TIMES, CLUB_UPGRADE_DISCOUNT }

    public static GolfPassMgr main { get; } = new();
    public SeasonType aSeasonType { get; set; } = SeasonType.New;
    public bool IsActivePass2() => false;
    public int CalcBoxCoolTime(int pSeconds) => pSeconds;
}
