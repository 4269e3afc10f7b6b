/*
 * Gives AttemptCard what the long drive needs: its season, hole, attempts, record and places lost,
 * the request that enters the player, and the mode that is then started. The base classes decide
 * when each is asked for.
 */
namespace TeeSurge;

/// <summary>The long drive's card, with the player's best drive and his place.</summary>
public sealed class ModeSelectLongDriver : AttemptCard
{
    public bool aIsFreeLongDrive => aIsFree;

    protected override NewAssetBundleMgr.ChannelType aChannel => NewAssetBundleMgr.ChannelType.LongDriver;
    protected override EventUser? aUser => User.aUserLongDriver;
    protected override bool aIsCounted => User.aLongDriverEventInfo is { vTallying: > 0 };

    /// <summary>
    /// A score of 0 or less gives an empty record, which also makes the base card hide its row.
    /// </summary>
    protected override string aRecord => User.GetLongDriverScore(User.aGSN) is > 0 and var score
        ? $"{Words.Of("DistanceYard", UILongDriverStart.Yards(score))}  ·  {Place(User.GetLongDriverRank(User.aGSN))}" : "";

    /// <summary>The start panel keeps the place that it has shown.</summary>
    protected override int aPlacesLost
    {
        get
        {
            var seen = User.aGolfLongDriverTimerPref;
            // Seen in place 8 and now in 12 gives 4; a better place gives 0, as does a rank kept
            // from another season or none at all.
            return User.aLongDriverEventInfo is { vSeason: > 0 } info && seen.GetSeason() == info.vSeason && seen.GetMyRank() > 0 ? Math.Max(0, User.GetLongDriverRank(User.aGSN) - seen.GetMyRank()) : 0;
        }
    }

    protected override (string, string, string) aHoliday => (GameConfig.get.aChristmas_Event_LongDrive_Opendate, GameConfig.get.aChristmas_Event_LongDrive_Closedate, "event_christmas_tooltip");

    static string Place(int pRank) => StringBuilderUtil.get.GetPlace(pRank);

    protected override GMEventSpec? FindSeason() => EventSpecTable.get.GetAvailableLongDriverEvent() ?? EventSpecTable.get.GetActiveLongDriverEvent();
    /// <summary>
    /// The cast relies on FindSeason, whose seasons must be GMEventLongDriver. Without a spec both
    /// course and hole are 0.
    /// </summary>
    protected override (int, int) FindMap(GMEventSpec pSeason) => LongDriverAssetSpecTable.get.GetSpec(((GMEventLongDriver)pSeason).aID) is { } field ? (field.aCourse, field.aHole) : default;
    protected override HttpPacket Enter(HttpClient pServer) => pServer.RequestLDEnter();
    protected override AttemptMode NewMode() => new LongDriveMode();
}
