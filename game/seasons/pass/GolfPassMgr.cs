namespace TeeSurge;

/// <summary>
/// The season pass. These are the answers of the quest pass, which gives its goods for points and asks for daily quests;
/// the running manager has those of the tiers beside them and chooses by the season's type.
/// </summary>
public partial class GolfPassMgr
{
    public enum PassPointType { Tour, Champs, LongDriver, BagReward }

    const int cOldPass1 = 1, cOldPass2 = 2;

    public static GolfPassMgr main => NewGolfPassMgr.instance;

    /// <summary>As the server said last.</summary>
    protected SeasonType mSeasonType = SeasonType.New;

    /// <summary>A season that is over reads as what follows it.</summary>
    public SeasonType aSeasonType
    {
        get => mSeasonType switch
        {
            SeasonType.Old when IsSeasonOver() => SeasonType.Intermediate,
            SeasonType.New when IsSeasonOver() => SeasonType.SeasonEnd,
            _ => mSeasonType,
        };
        set => mSeasonType = value;
    }

    /// <summary>Pass points earned since the lobby last showed them.</summary>
    public int aTempAddPoint { get; protected set; }
    public void ResetTempPassPoint() => aTempAddPoint = 0;
    public virtual void AddTempPassPoint(PassPointType pType, int pValue) => aTempAddPoint += pValue;

    public bool IsActivePass() => IsActivePass1() || IsActivePass2() || IsActiveSurgePass();
    public virtual bool IsActivePass1() => aPassData is { aPass1: > 0 };
    public virtual bool IsActivePass2() => aPassData is { aPass2: > 0 };
    public virtual bool IsActiveSurgePass() => false;
    public virtual bool CanBuySurgePass() => false;

    public virtual int GetSeasonId() => 0;
    public virtual SeasonType GetSeasonType() => SeasonType.Old;
    public virtual bool IsSeasonOver() => false;
    public virtual void CheckSeasonOver(bool pShowMessageBox, Action<bool>? pCallback) => pCallback?.Invoke(false);

    public virtual DateTime GetPassEndTime() => NextMonth(TimeUtil.UtcNow);
    public virtual string GetPassRemainTimeStr() => StringBuilderUtil.get.GetRemainTimeStringDHM(GetPassEndTime() - TimeUtil.UtcNow);
    public DateTime GetSurgePassEndTime() => NextMonth(TimeUtil.TimeZoneNow);
    public virtual List<ShopBannerData2> GetSurgePassBannerDatas() => [];

    /// <summary>The passes that can still be bought, until some hours before the month ends.</summary>
    public virtual int CanBuyPassCount() => GetSeasonType() != SeasonType.Old || TimeUtil.UtcNow >= SaleEnd(NextMonth(TimeUtil.UtcNow).AddDays(-1)) ? 0
        : (IsActivePass1() ? 0 : 1) + (IsActivePass2() ? 0 : 1);

    /// <summary>The seconds that a box takes with the passes held.</summary>
    public virtual int CalcBoxCoolTime(int coolTime) => Faster(coolTime, IsActivePass1() ? cOldPass1 : 0, IsActivePass2() ? cOldPass2 : 0);

    protected static int Faster(int pSeconds, params ReadOnlySpan<int> pPasses)
    {
        var percent = 0;
        foreach (var pass in pPasses)
        {
            if (PassSpecTable.get.GetSpec(pass) is not { } spec) continue;
            percent += Speed(spec.aPassBuffID1) + Speed(spec.aPassBuffID2);
        }
        return Waits.Faster(pSeconds, percent);

        static int Speed(int pBuff) => PassBuffSpecTable.get.GetSpec(pBuff) is { aBuffType: (int)ePASSBUFFTYPE.BAG_UNLOCK_SPEED } buff ? buff.aValue : 0;
    }

    protected static DateTime NextMonth(DateTime pNow) => new DateTime(pNow.Year, pNow.Month, 1).AddMonths(1);
    /// <param name="pLastDay">The season's last, at midnight.</param>
    protected static DateTime SaleEnd(DateTime pLastDay) => pLastDay.AddHours(24 - GameConfig.get.aPassSaleLimit);

    /// <summary>Says what is wrong with a pass request, then calls back; at once when there is nothing to say.</summary>
    public virtual void ShowErrorMessageBox(ERRCODE pErrCode, Action? pCallback)
    {
        var text = pErrCode is ERRCODE.ERROR_NEWPASS_NEED_REFRESH or ERRCODE.ERROR_NEWPASS_GOODS_GAIN or ERRCODE.ERROR_NEWPASS_TIER_UNLOCK or ERRCODE.ERROR_NEWPASS_INVALID_SPEC
            ? Words.Of($"Err_SurgePass_{(int)pErrCode}") : "";
        if (text == "") pCallback?.Invoke();
        else UIPopupComm.MessageBox(text, pOKCallback: _ => pCallback?.Invoke(), pCancelCallback: _ => pCallback?.Invoke());
    }
}
