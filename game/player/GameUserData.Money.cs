namespace TeeSurge;

public sealed partial class GameUserData
{
    public enum PAY_TYPE { GEM, COIN }

    public long aTotalCoins => aProfile?.aUserInfo?.aCoins?.aTotal ?? 0;
    public long aTotalGems => aProfile?.aUserInfo?.aGems?.aTotal ?? 0;
    public int aPassTierBuffPoint { get; set; }

    /// <summary>Gained in the last match; the lobby shows them and empties them.</summary>
    public long aTempCoin { get; private set; }
    /// <inheritdoc cref="aTempCoin"/>
    public long aTempGem { get; private set; }
    /// <inheritdoc cref="aTempCoin"/>
    public int aTempTrophy { get; private set; }
    /// <inheritdoc cref="aTempCoin"/>
    public (int Code, int Count) aTempBall { get; private set; }

    public void UpdateCoins(UserInfo.Coins? pCoins)
    {
        if (pCoins == null || aProfile?.aUserInfo is not { } user || pCoins.IsOlderThan(user.aCoins)) return;
        user.aCoins = pCoins;
        Changed.Raise();
    }

    public void UpdateGems(UserInfo.Gems? pGems)
    {
        if (pGems == null || aProfile?.aUserInfo is not { } user || pGems.IsOlderThan(user.aGems)) return;
        user.aGems = pGems;
        Changed.Raise();
    }

    /// <summary>What the player owns after a reward takes the place of what was known, but for what the server has told since.</summary>
    public void UpdateAfterReward(FinalAfterReward pFinal)
    {
        if (pFinal.aGolfClubDic is { } clubs)
            foreach (var club in clubs.aClubDic.Values) aGolfInven.UpdateClub(club);
        if (pFinal.aGolfBallDic is { } balls)
            foreach (var ball in balls.aBallDic.Values) aGolfInven.UpdateBall(ball);
        // An empty purse counts as well: the last gem may have paid for the bag.
        UpdateCoins(pFinal.aCoins);
        UpdateGems(pFinal.aGems);
        aGolfShotGuide = pFinal.aGolfShotGuide ?? aGolfShotGuide;
    }

    public bool CanPay(long pAmount, PAY_TYPE pType) => pType switch
    {
        PAY_TYPE.GEM => aProfile?.aUserInfo?.aGems?.CanPay(pAmount) ?? false,
        PAY_TYPE.COIN => aProfile?.aUserInfo?.aCoins?.CanPay(pAmount) ?? false,
        _ => false,
    };

    public void AddTempCoin(long pCoins) => aTempCoin += pCoins;
    public void AddTempGem(long pGems) => aTempGem += pGems;
    public void AddTempTrophy(int pTrophies) => aTempTrophy += pTrophies;
    public void SetTempBall(int pCode, int pCount) => aTempBall = (pCode, pCount);
    public void ResetTempCoin() => aTempCoin = 0;
    public void ResetTempGem() => aTempGem = 0;
    public void ResetTempTrophy() => aTempTrophy = 0;
    public void ResetTempBall() => aTempBall = default;

    /// <summary>The reward of a won clan battle counts at once and is shown in the lobby.</summary>
    public void AddClanBattleReward(UserMatchResult.ResultClanBattle pReward)
    {
        UpdateGems(pReward.aGems);
        if (pReward.aRewardCode < 1) return;
        aGolfInven.UpdateBall(new(pReward.aRewardCode) { aCount = (aGolfInven.GetBall(pReward.aRewardCode)?.aBallCount ?? 0) + pReward.aRewardCount });
        SetTempBall(pReward.aRewardCode, pReward.aRewardCount);
    }
}
