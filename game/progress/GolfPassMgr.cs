/*
 * Keeps the kind of season and the latest quest data in one shared instance, which the box times
 * and club prices read as well.
 */
namespace TeeSurge;

public enum SeasonType { Intermediate, Old, New, SeasonEnd }

public class GolfPassMgr
{
    /// <summary>
    /// The numbers count on from 1, so CLUB_UPGRADE_DISCOUNT is 4; they are passed to GetBuffValue
    /// as integers, so the order matters.
    /// </summary>
    public enum ePASSBUFFTYPE { BAG_UNLOCK_SPEED = 1, CHAMPIONSHIP_RANK, PIN_BAG_REWARD_TIMES, CLUB_UPGRADE_DISCOUNT }

    public static GolfPassMgr main { get; } = new();
    /// <summary>
    /// Club prices consider the pass discount only while this is Old.
    /// </summary>
    public SeasonType aSeasonType { get; set; } = SeasonType.New;
    public bool IsActivePass2() => false;
    public int CalcBoxCoolTime(int pSeconds) => pSeconds;

    public GameNetworkProtocol.QuestAchieve? aQuestAchieve { get; private set; }
    public GameNetworkProtocol.QuestDaily? aQuestDaily { get; private set; }
    public GameNetworkProtocol.QuestGoodsList? aQuestGoods { get; private set; }

    /// <summary>None changes nothing, here and below.</summary>
    public void UpdateQuestAchieve(GameNetworkProtocol.QuestAchieve? pAchieve) => aQuestAchieve = pAchieve ?? aQuestAchieve;
    public void UpdateQuestDaily(GameNetworkProtocol.QuestDaily? pDaily) => aQuestDaily = pDaily ?? aQuestDaily;
    public void UpdateQuestReward(GameNetworkProtocol.QuestGoodsList? pGoods) => aQuestGoods = pGoods ?? aQuestGoods;
}
