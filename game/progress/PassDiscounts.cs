namespace TeeSurge;

// What the passes take off.

public sealed partial class GolfBoxSpec
{
    /// <summary>The seconds until this box opens, on request less what the passes take off.</summary>
    public int GetCoolTime(bool passCalc)
    {
        var setting = (BOX_RATING)aBoxRating switch
        {
            BOX_RATING.GREEN => "NormalTime",
            BOX_RATING.BLUE => "SilverTime",
            BOX_RATING.GOLD => "GoldTime",
            BOX_RATING.ROYAL => "PlatinumTime",
            _ => null,
        };
        if (setting == null)
        {
            Logger.LogError("GetCoolTime is Error!");
            return 0;
        }
        var seconds = BoxSettingSpecTable.get.GetValue(setting);
        return seconds > 0 && passCalc ? GolfPassMgr.main.CalcBoxCoolTime(seconds) : seconds;
    }
}

public sealed partial class GolfClubSpec
{
    /// <summary>The coins for this level, less what the second pass takes off.</summary>
    public int aCoinCost
    {
        get
        {
            var passes = GolfPassMgr.main;
            if (passes.aSeasonType != SeasonType.Old || !passes.IsActivePass2()) return pRow.aCost;
            var discount = PassSpecTable.get.GetSpec(2)?.GetBuffValue((int)GolfPassMgr.ePASSBUFFTYPE.CLUB_UPGRADE_DISCOUNT) ?? 0;
            return discount < 1 ? pRow.aCost : (int)(Math.Max(0, 100 - discount) * (long)pRow.aCost / 100);
        }
    }
}
