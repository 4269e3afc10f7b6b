namespace TeeSurge;

/// <summary>
/// The running season pass: what the server said of it last, and where the golfer stands.
/// Its tiers open by points and by days; goods lie on three lines, free, pass A and pass B.
/// </summary>
public sealed partial class NewGolfPassMgr : GolfPassMgr
{
    /// <summary>Which standing the screens draw: the present one, that of the last visit to the pass page, or one made for a gauge.</summary>
    public enum DataType { Current, Backup, Temp }

    const string cBackupDataSeason = "__PassDataBackup_Season", cBackupDataTierIndex = "__PassDataBackup_TierIndex", cBackupDataPassPoint = "__PassDataBackup_PassPoint";
    const int cNone = -1;

    /// <summary>Belongs to the session, so that a return to loading begins anew.</summary>
    public static NewGolfPassMgr instance => GameUserData.main.aPass;

    SurgePassAchieve mSurgePassAchieve = new();
    List<SurgePassGoods> mSurgePassGoods = [];
    DataType mDataType;
    (int Tier, int Bonus) mDataBackup, mDataTemp;
    internal DateTime mLastUpdateDate;

    public int aTempAddHiddenPoint { get; private set; }
    public int aTempAddBonusPoint { get; private set; }

    public List<PassOpDate> vPassSeasonList { get; private set; } = [];
    public int vSurgePassMaxTierPoint { get; private set; } = 5;
    public int vMaxSurgePassBounsBoxCount { get; private set; } = 50;
    public int vSurgePassBonusGemAmount { get; private set; } = 20;
    public int vSurgePassBonusGemAmountA { get; private set; } = 20;
    public int vSurgePassBonusGemAmountB { get; private set; } = 40;
    /// <summary>From this season on each golfer has dates of his own.</summary>
    public int vSurgepassSeasonPersonal { get; private set; } = 5;
    public int vSurgepassTierPerDay { get; private set; } = 2;
    public string vSurgePassSeasonTitleKey { get; private set; } = "";

    /// <summary>A pass was bought, and the page has yet to celebrate it.</summary>
    public bool vHasPassPurchaseAnim { get; set; }
    public int vPassPurchaseID { get; set; }
    /// <summary>While the page's list travels.</summary>
    public bool vHideGemLine { get; set; }

    /// <summary>The server's record. Points to draw are those of <see cref="aStanding"/>.</summary>
    public SurgePassAchieve aSurgePassAchieve => mSurgePassAchieve;
    /// <summary>By tier.</summary>
    public IReadOnlyList<SurgePassGoods> aSurgePassGoods => mSurgePassGoods;

    public PassTrack aTrack => new(vSurgePassMaxTierPoint, GetMaxTierIndex(), GetFirstLockTierIndex(), HasBonus ? vMaxSurgePassBounsBoxCount : 0);
    public PassStanding aStanding => mDataType switch
    {
        DataType.Backup => StandingAt(mDataBackup.Tier, mDataBackup.Bonus),
        DataType.Temp => StandingAt(mDataTemp.Tier, mDataTemp.Bonus),
        _ => Present,
    };

    PassStanding Present => StandingAt(mSurgePassAchieve.aTierPoint, mSurgePassAchieve.aBonusPoint);

    /// <summary>How a gauge stands at other points than the present ones.</summary>
    public PassStanding StandingAt(int pTierPoint, int pBonusPoint) => new(aTrack, pTierPoint, pBonusPoint, mSurgePassAchieve.aHiddenPoint);

    /// <summary>The season, its goods and the golfer's place in it, from the lobby's news.</summary>
    public void UpdatePass(HttpPacketLobbyInfo pNews) => UpdateData(pNews.vPassOpType, pNews.vPassOpDateList, pNews.vSurgePassAchieve, pNews.vSurgePassGoods,
        pNews.vMaxSurgePassPointPerTier, pNews.vMaxSurgePassBounsBoxCount, pNews.vSurgePassBonusGemAmount, pNews.vSurgePassSeasonTitleKey,
        pNews.vSurgepassSeasonPersonal, pNews.vSurgepassTierPerDay, pNews.vSurgePassBonusGemAmountA, pNews.vSurgePassBonusGemAmountB, true);

    /// <summary>The same from the reply to a claim or a tier bought for gems.</summary>
    public void UpdateData(HttpPacketPassState pReply) => UpdateData(pReply.vPassOpType, pReply.vPassOpDateList, pReply.vSurgePassAchieve, pReply.vSurgePassGoods);

    /// <summary>The same from the reply to a purchase.</summary>
    public void UpdateData(HttpPacketPassNumbers pReply) => UpdateData(pReply.vPassOpType, pReply.vPassOpDateList, pReply.vSurgePassAchieve, pReply.vSurgePassGoods,
        pReply.vMaxSurgePassPointPerTier, pReply.vMaxSurgePassBounsBoxCount, pReply.vSurgePassBonusGemAmount,
        pSurgePassBonusGemAmountA: pReply.vSurgePassBonusGemAmountA, pSurgePassBonusGemAmountB: pReply.vSurgePassBonusGemAmountB);

    /// <summary>What a reply lacks, 0 or no text, stays as it is.</summary>
    public void UpdateData(int pPassOpType, PassOpDateList? pPassOpDateList, SurgePassAchieve? pSurgePassAchieve, SurgePassGoodsList? pSurgePassGoodsList,
                           int pMaxSurgePassPointPerTier = 0, int pMaxSurgePassBounsBoxCount = 0, int pSurgePassBonusGemAmount = 0, string? pSurgePassSeasonTitleKey = null,
                           int pSurgepassSeasonPersonal = 0, int pSurgepassTierPerDay = 0, int pSurgePassBonusGemAmountA = 0, int pSurgePassBonusGemAmountB = 0, bool pSkipPush = false)
    {
        static int Or(int pNew, int pOld) => pNew > 0 ? pNew : pOld;

        if (pSurgePassAchieve == null) return;
        if (mSurgePassAchieve.aSeason != 0 && mSurgePassAchieve.aSeason != pSurgePassAchieve.aSeason) ForgetGains();
        setSeasonType(pPassOpType);
        vSurgePassMaxTierPoint = Or(pMaxSurgePassPointPerTier, vSurgePassMaxTierPoint);
        vMaxSurgePassBounsBoxCount = Or(pMaxSurgePassBounsBoxCount, vMaxSurgePassBounsBoxCount);
        vSurgePassBonusGemAmount = Or(pSurgePassBonusGemAmount, vSurgePassBonusGemAmount);
        vSurgePassBonusGemAmountA = Or(pSurgePassBonusGemAmountA, vSurgePassBonusGemAmountA);
        vSurgePassBonusGemAmountB = Or(pSurgePassBonusGemAmountB, vSurgePassBonusGemAmountB);
        vSurgepassSeasonPersonal = Or(pSurgepassSeasonPersonal, vSurgepassSeasonPersonal);
        vSurgepassTierPerDay = Or(pSurgepassTierPerDay, vSurgepassTierPerDay);
        (vPassSeasonList, mSurgePassAchieve, mSurgePassGoods) = (pPassOpDateList?.aPassOpDateList ?? [], pSurgePassAchieve, pSurgePassGoodsList?.aSurgePassGoodsList ?? []);
        if (!string.IsNullOrEmpty(pSurgePassSeasonTitleKey)) vSurgePassSeasonTitleKey = pSurgePassSeasonTitleKey;
        mLastUpdateDate = TimeUtil.TimeZoneNow;
        if (aSeasonType == SeasonType.New && Mark(cBackupDataSeason) != mSurgePassAchieve.aSeason) BackupDataToFile();
        if (!pSkipPush) LocalNotificationMgr.instance._RefreshRemindNoti();
    }

    /// <summary>None changes nothing.</summary>
    public void UpdatePassAchieve(SurgePassAchieve? pSurgePassAchieve, bool pSkipPush)
    {
        mSurgePassAchieve = pSurgePassAchieve ?? mSurgePassAchieve;
        if (!pSkipPush) LocalNotificationMgr.instance._RefreshRemindNoti();
    }

    public void setSeasonType(SeasonType pSeasonType)
    {
        mSeasonType = pSeasonType;
        Logger.Log($"SetSeasonType: season type = {aSeasonType}");
    }

    public void setSeasonType(int pSeasonType) => setSeasonType(pSeasonType switch { 1 => SeasonType.Old, 2 => SeasonType.New, _ => SeasonType.Intermediate });

    /// <param name="pCallback">Whether the season is up to date.</param>
    public void RequestRefresh(Action<bool>? pCallback)
    {
        if (HttpClient.main is not { } server)
        {
            pCallback?.Invoke(false);
            return;
        }
        server.RequestSurgePass((code, reply) =>
        {
            if (code != ERRCODE.NONE)
            {
                ShowErrorMessageBox(code, () => pCallback?.Invoke(false));
                return;
            }
            UpdateData(reply.vPassOpType, reply.vPassOpDateList, reply.vSurgePassAchieve, reply.vSurgePassGoods, reply.vMaxSurgePassPointPerTier, reply.vMaxSurgePassBounsBoxCount,
                reply.vSurgePassBonusGemAmount, reply.vSurgePassSeasonTitleKey, reply.vSurgepassSeasonPersonal, reply.vSurgepassTierPerDay, reply.vSurgePassBonusGemAmountA, reply.vSurgePassBonusGemAmountB);
            pCallback?.Invoke(true);
        }, _ => pCallback?.Invoke(false));
    }

    public override void AddTempPassPoint(PassPointType pType, int pValue)
    {
        if (aSeasonType == SeasonType.Old || aSeasonType == SeasonType.New && pType is PassPointType.BagReward or PassPointType.Tour) base.AddTempPassPoint(pType, pValue);
    }

    public void AddTempBonusPoint(PassPointType pType, int pValue) => aTempAddBonusPoint += pValue;
    public void AddTempHiddenPoint(PassPointType pType, int pValue) => aTempAddHiddenPoint += pValue;
    public void ResetTempBonusPoint() => aTempAddBonusPoint = 0;
    public void ResetTempHiddenPoint() => aTempAddHiddenPoint = 0;

    /// <summary>No gauge counts up what another season has brought.</summary>
    void ForgetGains()
    {
        ResetTempPassPoint();
        ResetTempBonusPoint();
        ResetTempHiddenPoint();
        mDataType = DataType.Current;
    }

    public DataType GetDataType() => mDataType;

    public void SetDataType(DataType pDataType)
    {
        if (pDataType == DataType.Backup) restoreDataFromFile();
        Logger.Log($"SetDataType succ: pDataType = {pDataType}, current = {mDataType}");
        mDataType = pDataType;
    }

    public void SetTempData(int pTierPoint, int pBonusPoint) => mDataTemp = (pTierPoint, pBonusPoint);

    public void restoreDataFromFile() =>
        mDataBackup = (GolfPlayerPref.aAccount?.GetInt(cBackupDataPassPoint, mSurgePassAchieve.aTierPoint) ?? mSurgePassAchieve.aTierPoint, mSurgePassAchieve.aBonusPoint);

    /// <summary>What the pass page has shown, for its next opening.</summary>
    public void BackupDataToFile()
    {
        if (GolfPlayerPref.aAccount is not { } marks) return;
        marks.Set(cBackupDataSeason, mSurgePassAchieve.aSeason);
        marks.Set(cBackupDataTierIndex, Present.Reached);
        marks.Set(cBackupDataPassPoint, mSurgePassAchieve.aTierPoint);
        GolfPlayerPref.Save();
    }

    /// <summary>The lock line has moved since the page was seen last, so it travels there.</summary>
    public bool CheckDataBackup()
    {
        var (season, tier, point) = (Mark(cBackupDataSeason), Mark(cBackupDataTierIndex), Mark(cBackupDataPassPoint));
        if (season == cNone) return false;
        if (season != mSurgePassAchieve.aSeason)
        {
            GolfPlayerPref.aAccount?.Set(cBackupDataSeason, cNone);
            GolfPlayerPref.aAccount?.Set(cBackupDataTierIndex, cNone);
            GolfPlayerPref.Save();
            return false;
        }
        var (now, last) = (aStanding, GetMaxTierIndex());
        if (tier == cNone || tier >= now.Reached || point == cNone) return false;
        var (from, to) = (now.ActiveAfter(tier), now.Active);
        if (tier < last && now.Reached >= last && (from < last || now.Track.FirstFrozen == cNone && to >= last && point / vSurgePassMaxTierPoint != now.Reached)) return true;
        return from != to;
    }

    static int Mark(string pKey) => GolfPlayerPref.aAccount?.GetInt(pKey, cNone) ?? cNone;
}
