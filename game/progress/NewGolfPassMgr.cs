namespace TeeSurge;

/// <summary>The season pass.</summary>
public partial class NewGolfPassMgr : Singleton<NewGolfPassMgr>
{
    public enum ePointType { BagReward = 3 }

    public GameNetworkProtocol.SurgePassAchieve? aSurgePassAchieve { get; private set; }
    public bool IsNewPassType => aSurgePassAchieve is { aPassType: > 0 };

    public int GetTierBuff() => aSurgePassAchieve?.aTierBuff ?? 0;
    public int GetCurrentTierIndex() => 0;

    /// <summary>None changes nothing.</summary>
    public void UpdatePassAchieve(GameNetworkProtocol.SurgePassAchieve? pAchieve, bool pSkipNoti) => aSurgePassAchieve = pAchieve ?? aSurgePassAchieve;

    /// <summary>The season, its goods and the golfer's place in it, from the lobby's news.</summary>
    public void UpdatePass(HttpPacketLobbyInfo pNews) => UpdatePassAchieve(pNews.vSurgePassAchieve, true);

    /// <summary>Points gained, which the lobby shows later.</summary>
    public void AddTempPassPoint(ePointType pType, int pPoint) { }
    public void AddTempBonusPoint(ePointType pType, int pPoint) { }
    public void AddTempHiddenPoint(ePointType pType, int pPoint) { }
}
