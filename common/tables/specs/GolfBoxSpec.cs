/*
 * Wraps one row of the box table and works out what the row alone doesn't tell: guaranteed items,
 * opening time, names, sprite and the number of guaranteed club cards. The rating steers most of
 * this, as a switch value or as part of a text key. Whether winter items count is asked of
 * GameConfig at each read, so the same spec can give different items later on.
 */
namespace TeeSurge;

/// <summary>What a reward box holds.</summary>
public sealed class GolfBoxSpec(ItemBoxData pRow)
{
    /// <summary>
    /// The values are compared with the rating column, so they must match the data. Their order
    /// matters too: aGuaranteedItems treats 11 to 13 as a range and 14, CHAMPION_ROYAL, on its own.
    /// </summary>
    public enum BOX_RATING
    {
        GREEN = 1, BLUE, GOLD, ROYAL, LEGENDARY,
        CHAMPION_GREEN = 11, CHAMPION_BLUE, CHAMPION_GOLD, CHAMPION_ROYAL,
        PASS_EPIC = 260,
    }

    public readonly record struct GuaranteedItem(REWARD_TYPE aType, int aCode, int aCount);

    /// <summary>
    /// Shared by all boxes. aWinterItems hands out sWinter itself, so callers must not write to the
    /// result.
    /// </summary>
    static readonly GuaranteedItem[] sWinter = [new(REWARD_TYPE.GOLFBALL, 7001, 1)], sBestWinter = [new(REWARD_TYPE.GOLFBALL, 7002, 1)];

    /// <summary>
    /// Has three entries even where a box guarantees fewer items, so readers must go by type and
    /// count, not by length.
    /// </summary>
    readonly GuaranteedItem[] mGuaranteedItems =
    [
        new((REWARD_TYPE)pRow.aType_1, pRow.aCode_1, pRow.aCardCount_1),
        new((REWARD_TYPE)pRow.aType_2, pRow.aCode_2, pRow.aCardCount_2),
        new((REWARD_TYPE)pRow.aType_3, pRow.aCode_3, pRow.aCardCount_3),
    ];

    public int aID => pRow.aItemBoxID;
    public int aBoxRating => pRow.aBoxRating;
    public int aTourLevel => pRow.aTourLevel;
    public int aPassPoint => pRow.aPassPoint;
    public int aTotalCardCount => pRow.aTotalCardCount;
    public int aNormalCard => pRow.aNormalCard;
    public int aRareCard => pRow.aRareCard;
    public int aHeroCard => pRow.aHeroCard;
    public int aLegendCard => pRow.aLegendCard;
    public int aCoinMin => pRow.aGameMoney_Min;
    public int aCoinMax => pRow.aGameMoney_Max;
    public int aJamMin => pRow.aCash_Min;
    public int aJamMax => pRow.aCash_Max;
    public int aItemSelectID => pRow.aItemSelectID;
    public int aClanPoint => pRow.aClanPoint;

    /// <summary>What a bag for a place holds more in winter.</summary>
    public static GuaranteedItem[] aWinterItems => GameConfig.get.aIsActive_Christmas_Prize ? sWinter : [];

    /// <summary>Of today: bags that only places bring have their winter ball among them, the best one a rarer ball.</summary>
    public GuaranteedItem[] aGuaranteedItems => (BOX_RATING)aBoxRating switch
    {
        >= BOX_RATING.CHAMPION_GREEN and < BOX_RATING.CHAMPION_ROYAL => [.. mGuaranteedItems, .. aWinterItems],
        BOX_RATING.CHAMPION_ROYAL when aWinterItems.Length > 0 => [.. mGuaranteedItems, .. sBestWinter],
        _ => mGuaranteedItems,
    };

    /// <summary>The seconds until this box opens, without a pass.</summary>
    public int GetCoolTime()
    {
        // Only these four ratings have a setting. Any other, LEGENDARY and the champion ones
        // included, logs an error and gives 0 seconds.
        var setting = (BOX_RATING)aBoxRating switch
        {
            BOX_RATING.GREEN => "NormalTime",
            BOX_RATING.BLUE => "SilverTime",
            BOX_RATING.GOLD => "GoldTime",
            BOX_RATING.ROYAL => "PlatinumTime",
            _ => null,
        };
        if (setting != null) return BoxSettingSpecTable.get.GetValue(setting);
        Logger.LogError("GetCoolTime is Error!");
        return 0;
    }

    public string GetTourName() => Words.Of("GolfBags_Club_TourLock", aTourLevel);

    public string GetBoxName() => GetBoxName(aBoxRating);
    public static string GetBoxName(int pRating) => $"{Words.Of("Chest_Rating_" + pRating)} {Words.Of("Chest_Name")}";

    /// <summary>
    /// Null comes back both for rating 0, which skips the detail table, and for a rating without a
    /// row there.
    /// </summary>
    public string? GetSpriteName() => aBoxRating == 0 ? null : GolfBoxDetailSpecTable.get.GetSpec(aBoxRating)?.aImageName;

    /// <summary>
    /// Sums cards, not entries: two HERO entries with 3 and 1 cards give 4. It goes through
    /// aGuaranteedItems, so it follows the season too, though balls never add to it.
    /// </summary>
    public int GetGuaranteedClubCardCount(CLUB_GRADE pGrade)
    {
        var count = 0;
        foreach (var item in aGuaranteedItems)
        {
            // A club's grade is read from its level 1 row. Other item types and unknown clubs give
            // null, which equals no grade, not even NONE, and so they are left out.
            var grade = item.aType switch
            {
                REWARD_TYPE.GOLFCLUB => GolfClubSpecTable.get.GetSpec(item.aCode, 1)?.aGrade,
                REWARD_TYPE.EPIC_GUARANTEE => CLUB_GRADE.HERO,
                _ => null,
            };
            if (grade == pGrade) count += item.aCount;
        }
        return count;
    }
}
