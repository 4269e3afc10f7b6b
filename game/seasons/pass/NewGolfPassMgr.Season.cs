/*
 * Answers which passes are held or on sale, when the season ends and what its type changes, from
 * the server's record in mSurgePassAchieve. Where an answer depends on aSeasonType, New reads the
 * record, Old falls back to the quest pass of the base class, and the other types give zero, null
 * or an unchanged value. CheckSeasonOver leads on to the next season: RequestRefresh fetches it,
 * and UpdateData then replaces the record read here. Purchases in progress lie apart from that, in
 * the account's preferences.
 */
using PASS_MISSION_TYPE = TeeSurge.PassQuestPointSpecTable.PASS_MISSION_TYPE;

namespace TeeSurge;

/// <summary>Passes held and on sale, the season's dates, and the answers that depend on its type.</summary>
public sealed partial class NewGolfPassMgr
{
    const int cPassA = 3, cPassADouble = 5, cPassB = 7, cPassBDouble = 9;
    /// <summary>
    /// One mark for each line, shared by the plain and the doubled pass, so a purchase on line A
    /// and one on line B can be open together.
    /// </summary>
    const string cPurchase1 = "NewGolfPassMgr_Purchase_Pass1", cPurchase2 = "NewGolfPassMgr_Purchase_Pass2";
    /// <summary>Without a season nothing ends.</summary>
    static readonly DateTime sNever = new(2999, 1, 1);

    /// <summary>Three slots a tier, not two.</summary>
    public bool IsNewPassType => mSurgePassAchieve.aPassType > 0;

    public override bool IsActiveSurgePass() => aSeasonType == SeasonType.New && HasA;
    public bool IsActiveSurgePassB() => HasB;
    public bool IsActiveSurgePassDouble() => mSurgePassAchieve.aBuyPassDouble == 1;
    public bool IsActiveSurgePassBDouble() => mSurgePassAchieve.aBuyPassBDouble == 1;
    public bool IsActiveAnySurgePass() => IsActiveSurgePass() || IsActiveSurgePassB();
    public bool IsActiveAllSurgePasses() => IsActiveSurgePass() && IsActiveSurgePassB();
    /// <summary>
    /// The doubled pass is asked first, because HasB is true for it as well and would hide it
    /// behind the plain id.
    /// </summary>
    public int GetActiveSurgePassBID() => IsActiveSurgePassBDouble() ? cPassBDouble : HasB ? cPassB : 0;
    public bool IsActiveSecretSafe() => mSurgePassAchieve.aBuyPass2 == 1;
    /// <summary>
    /// Chooses between dates of the golfer's own and calendar months, and between shared and
    /// numbered pictures. With the starting value 5, season 4 goes by the month and season 5 by its
    /// own dates.
    /// </summary>
    public bool IsPersonalPassSeason() => GetSeasonId() >= vSurgepassSeasonPersonal;
    /// <summary>The doubled passes are on offer.</summary>
    public bool IsDoublePassVisible() => IsPersonalPassSeason() && mSurgePassAchieve.aPrevBuyPass == 1;
    public int GetTierBuff() => mSurgePassAchieve.aTierBuff;

    bool HasA => mSurgePassAchieve.aBuyPass == 1 || mSurgePassAchieve.aBuyPassDouble == 1;
    bool HasB => mSurgePassAchieve.aBuyPassB == 1 || mSurgePassAchieve.aBuyPassBDouble == 1;
    /// <summary>
    /// A season with two slots has no pass B, so there it never counts as lacking.
    /// </summary>
    bool LacksB => IsNewPassType && !HasB;

    public override bool CanBuySurgePass() => aSeasonType == SeasonType.New && GameUserData.main.aProfile?.aUserInfo != null
        && IsOnSale && (!HasA || LacksB);
    /// <summary>By the golfer's own clock.</summary>
    public DateTime GetSaleEnd() => SaleEnd(GetPassLastDay());
    /// <summary>
    /// The sale stops before the season does. With a limit of 3 hours and a last day of 30 June,
    /// SaleEnd gives 21:00 on that day.
    /// </summary>
    public bool IsOnSale => TimeUtil.TimeZoneNow < GetSaleEnd();
    public bool CanBuySurgePassA() => CanBuySurgePass() && !HasA;
    public bool CanBuySurgePassB() => CanBuySurgePass() && LacksB;

    /// <summary>
    /// In a New season with nothing held this gives 2 with three slots a tier and 1 with two.
    /// </summary>
    public override int CanBuyPassCount() => aSeasonType switch { SeasonType.New => (HasA ? 0 : 1) + (LacksB ? 1 : 0), SeasonType.Old => base.CanBuyPassCount(), _ => 0 };

    public override int GetSeasonId() => mSurgePassAchieve.aSeason;
    public override SeasonType GetSeasonType() => aSeasonType;
    /// <summary>
    /// Comes from aStanding, so while the data type is Backup or Temp these are the points being
    /// drawn, not those of the record.
    /// </summary>
    public override int GetMyPoint() => aSeasonType switch { SeasonType.New => aStanding.TierPoint, SeasonType.Old => base.GetMyPoint(), _ => 0 };
    public override bool IsActivePass1() => aSeasonType == SeasonType.Old && base.IsActivePass1();
    public override bool IsActivePass2() => aSeasonType == SeasonType.Old && base.IsActivePass2();
    public override int GetMaxPoint() => aSeasonType switch { SeasonType.New => vSurgePassMaxTierPoint * mSurgePassGoods.Count, SeasonType.Old => base.GetMaxPoint(), _ => 0 };

    /// <summary>
    /// Points above the most are cut, so the rate ends at 100; without goods the most is 0 and the
    /// division is skipped. 45 points of 150 give 30.
    /// </summary>
    public override float NowAchieveRate() => aSeasonType switch
    {
        SeasonType.New => GetMaxPoint() is > 0 and var most ? Math.Min(GetMyPoint(), most) * 100f / most : 0,
        SeasonType.Old => base.NowAchieveRate(),
        _ => 0,
    };

    public override PassQuestPointSpec? GetUnCompletedDailyQuest(PASS_MISSION_TYPE mission_type) => aSeasonType == SeasonType.Old ? base.GetUnCompletedDailyQuest(mission_type) : null;

    /// <summary>
    /// HasA covers the doubled pass too, so either form of pass A brings the buff of cPassA; pass B
    /// adds nothing here.
    /// </summary>
    public override int CalcBoxCoolTime(int coolTime) => aSeasonType switch
    {
        SeasonType.New => Faster(coolTime, IsActiveSurgePass() ? cPassA : 0),
        SeasonType.Old => base.CalcBoxCoolTime(coolTime),
        _ => coolTime,
    };

    public override List<ShopBannerData2> GetSurgePassBannerDatas() => CanBuySurgePass() ? [ShopBannerData2.InitSurgePass()] : [];

    // Dates are midnights by the golfer's own clock.

    /// <summary>Before the personal seasons one lasted a month.</summary>
    DateTime Month => mSurgePassAchieve.aYear > 0 ? new(mSurgePassAchieve.aYear, mSurgePassAchieve.GetMonth(), 1) : sNever;

    /// <summary>
    /// The end date is the first midnight outside the season, hence the day taken off: an end on 11
    /// June makes 10 June the last day.
    /// </summary>
    public DateTime GetPassLastDay() => IsPersonalPassSeason() ? GetPassEndTime().AddDays(-1) : NextMonth(TimeUtil.TimeZoneNow).AddDays(-1);
    public override DateTime GetPassEndTime() => IsPersonalPassSeason() ? mSurgePassAchieve.aEndDate : Month.AddMonths(1);
    public override string GetPassRemainTimeStr() => StringBuilderUtil.get.GetRemainTimeStringDHM(GetPassEndTime() - TimeUtil.TimeZoneNow);

    /// <summary>When a tier opens.</summary>
    public DateTime GetNextUnlockTime(int pTierNum) =>
        (IsPersonalPassSeason() ? mSurgePassAchieve.aStartDate : Month).AddDays(Math.Max(1, GetGoods(pTierNum)?.aTierDay ?? 1) - 1);

    /// <summary>When the first frozen tier opens.</summary>
    public DateTime GetNextUnlockTime() => GetNextUnlockTime(GetFirstLockTierIndex() is not cNone and var frozen ? frozen : GetMaxTierIndex());

    /// <summary>
    /// Compares with the day of the last UpdateData; UpdatePassAchieve doesn't move that date.
    /// </summary>
    public bool IsDayOver() => mLastUpdateDate.Date != TimeUtil.TimeZoneNow.Date;

    public override bool IsSeasonOver()
    {
        // Reads the field, not aSeasonType, whose getter calls this method and would recurse
        // without end. The old pass ends by UTC, at the end time of the first listed season; an
        // empty list never ends.
        if (mSeasonType == SeasonType.Old) return vPassSeasonList is [var first, ..] && TimeUtil.UtcNow > first.aEndTime;
        // Without a season number or a loaded profile there is nothing to judge by, so the season
        // counts as running.
        if (mSeasonType != SeasonType.New || mSurgePassAchieve.aSeason == 0 || GameUserData.main.aProfile?.aUserInfo == null) return false;
        var now = TimeUtil.TimeZoneNow;
        // A personal season is over from the very moment of its end date. A monthly one is over as
        // soon as the clock's year or month differs from the record's.
        return IsPersonalPassSeason() ? now >= mSurgePassAchieve.aEndDate : (now.Year, now.Month) != (mSurgePassAchieve.aYear, mSurgePassAchieve.GetMonth());
    }

    /// <summary>Asks for the next season when this one is over; says so once that has come.</summary>
    public override void CheckSeasonOver(bool pShowMessageBox, Action<bool>? pCallback)
    {
        // A running season calls back at once with false. Otherwise the callback waits for the
        // server, and with a message box also for the player, where both buttons refresh.
        if (!IsSeasonOver()) pCallback?.Invoke(false);
        else if (pShowMessageBox) UIPopupComm.MessageBox("", "SurgePass_Lobybanner_Desc1", pOKCallback: _ => Refresh(), pCancelCallback: _ => Refresh());
        else Refresh();

        void Refresh() => RequestRefresh(_ =>
        {
            // Marked only after the reply, because the key takes its number from the current
            // record: when season 5 gives way to 6, the mark is PassSeasonOver_6.
            if (pShowMessageBox) SeenOnce.Mark(aEndOfLast);
            // What the last season left lies there from now on.
            HttpClient.main?.RequestInbox();
            pCallback?.Invoke(true);
        });
    }

    /// <summary>Marks that the player knows of the end of the season before this one.</summary>
    public string aEndOfLast => $"PassSeasonOver_{GetSeasonId()}";

    public string GetSeasonTitle() => vSurgePassSeasonTitleKey == "" ? "New Season" : Words.Of(vSurgePassSeasonTitleKey);
    /// <summary>
    /// Personal seasons share one picture, while each earlier season has its own by number.
    /// </summary>
    public string GetPassLobbyBundleImgName() => IsPersonalPassSeason() ? "lobby_pass_bg_4" : $"lobby_pass_bg_{GetSeasonId()}";
    public string GetPassTopBundleImgName() => !IsPersonalPassSeason() ? $"top_pass_bg_{GetSeasonId()}" : IsActiveSurgePassDouble() ? "top_pass_bg_4" : "top_pass_bg_1";

    /// <summary>Remembers, also for the next start, that the store is at work on a pass.</summary>
    /// <param name="value">The pass, or -1 when the purchase has ended.</param>
    public void SavePurchasePass(int passId, int value) => GolfPlayerPref.aAccount?.Set(passId is cPassA or cPassADouble ? cPurchase1 : cPurchase2, value);
    /// <summary>The lobby has delivered all that was open.</summary>
    public void EndPurchases()
    {
        // Either id of a line leads to the same key, so clearing with the plain one also ends a
        // doubled purchase. The check spares a write when nothing is open.
        if (GetPurchasePass(false) != cNone) SavePurchasePass(cPassA, cNone);
        if (GetPurchasePass(true) != cNone) SavePurchasePass(cPassB, cNone);
    }

    /// <summary>
    /// Gives -1 when nothing is stored or no account's preferences are there.
    /// </summary>
    public int GetPurchasePass(bool bPass2) => Mark(bPass2 ? cPurchase2 : cPurchase1);
}
