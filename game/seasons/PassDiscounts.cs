namespace TeeSurge;

/// <summary>What the passes take off.</summary>
public static class PassDiscounts
{
    extension(GolfBoxSpec pBox)
    {
        /// <summary>The seconds until this box opens, on request less what the passes take off.</summary>
        public int GetCoolTime(bool passCalc)
        {
            var seconds = pBox.GetCoolTime();
            return seconds > 0 && passCalc ? GolfPassMgr.main.CalcBoxCoolTime(seconds) : seconds;
        }
    }

    extension(GolfClubSpec pClub)
    {
        /// <summary>The coins for this level, less what the second pass takes off.</summary>
        public int aCoinCost
        {
            get
            {
                var passes = GolfPassMgr.main;
                if (passes.aSeasonType != SeasonType.Old || !passes.IsActivePass2()) return pClub.aCost;
                var discount = PassSpecTable.get.GetSpec(2)?.GetBuffValue((int)ePASSBUFFTYPE.CLUB_UPGRADE_DISCOUNT) ?? 0;
                return discount < 1 ? pClub.aCost : (int)(Math.Max(0, 100 - discount) * (long)pClub.aCost / 100);
            }
        }
    }
}
