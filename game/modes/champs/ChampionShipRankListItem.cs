namespace TeeSurge;

/// <summary>A golfer of a championship's group, or the line below the last one who goes on.</summary>
public sealed class ChampionShipRankListItem : Component
{
    public GolferRow vRow = null!;
    public Node vNormalObj = null!, vPromotionObj = null!, vClanRoot = null!;
    public Text vPromotion = null!, vClanName = null!;
    public ClanEmblemIcon vClanEmblem = null!;
    /// <summary>Tells why two with one score stand as they do.</summary>
    public Node vCompareRank = null!;

    ChampionShipRankList? mList;
    CustomChampsData? mData, mPrevData;

    static GameUserData User => GameUserData.main;

    public bool aIsMine => IsMine(mData);
    static bool IsMine(CustomChampsData? pData) => pData?.aChampsInfo is { aIsBot: false } score && score.aGsn == User.aGSN;

    /// <summary>The player may have changed his name since the table was made.</summary>
    public static string NameOf(CustomChampsData pData) => IsMine(pData) ? User.aNickname : pData.aChampsInfo?.aNickname ?? "";

    /// <param name="pChampsRankList">None where the row only moves.</param>
    /// <param name="pPrevData">The golfer above.</param>
    /// <param name="pPlace">Another place than that of the table, while the row climbs.</param>
    public void UpdateInfo(ChampionShipRankList? pChampsRankList, CustomChampsData pChampData, CustomChampsData? pPrevData, int pPlace = 0)
    {
        (mList, mData, mPrevData) = (pChampsRankList, pChampData, pPrevData);
        vNormalObj.Active = true;
        vPromotionObj.Active = false;
        if (pChampData.aChampsInfo is not { } score) return;
        vRow.Init(pPlace > 0 ? pPlace : pChampData.vRank, NameOf(pChampData), Words.Of(score.aPlayed == 1 ? "Championship_Played_One" : "Championship_Played", score.aPlayed),
                  score.aPlayed == 0 ? "-" : ChampionShipScoreCardItem.ToPar(score.aTotalScore), aIsMine);
        if (aIsMine) vRow.vFace.Init(User.aProfile, false);
        else vRow.vFace.Init(score);
        ShowClan(score);
        vCompareRank.Active = pChampsRankList && pPrevData?.aChampsInfo is { } above && above.aTotalScore == score.aTotalScore
            && (above.aPlayed > 0 && score.aPlayed > 0 || pChampData.FirstDifference(pPrevData) >= 0);
    }

    void ShowClan(GameNetworkProtocol.ChampsScore pScore)
    {
        var clan = aIsMine ? User.aMyDetailClanUserProfile?.aClanInfoData : null;
        var (name, emblem) = aIsMine ? (clan?.aClanName, clan?.aEmblemValues) : pScore.aClanId != 0 ? (pScore.aClanName, [.. pScore.aClanEmblemList]) : (null, null);
        vClanRoot.Active = !string.IsNullOrEmpty(name) && emblem is { Length: > 3 };
        if (!vClanRoot.Active) return;
        vClanName.Value = name!;
        vClanEmblem.Init(emblem!);
    }

    /// <param name="pThrough">So many go on.</param>
    public void UpdatePromotion(int pThrough)
    {
        (mData, mPrevData) = (null, null);
        vNormalObj.Active = false;
        vPromotionObj.Active = true;
        vPromotion.Value = Words.Of("Championship_CutLine", pThrough);
    }

    public void OnClickItem()
    {
        if (mData is { aChampsInfo: { } score } data && mList) FrontPopupMgr.ShowChampsScorePopup(score.aRound, data);
    }

    public void OnClickCompare()
    {
        if (mList is { } list && mData != null && mPrevData != null) list.ShowCompare(mPrevData, mData);
    }
}
