/*
 * Loads event rows as server CSV into the shared EventSpecTable and checks what the table answers
 * at chosen moments. The constructor resets Loop and ties the device clock to mNow; a test then
 * sets the time with At, builds rows with Row and passes them to Load. Some lookups also bring the
 * player's data in GameUserData.main to the current season, so the order of calls matters in those
 * tests. Clock, table and player are static, which is why the class belongs to the Loop
 * collection.
 */
using System.Globalization;

namespace TeeSurge.Tests;

[Collection("Loop")]
public class EventTests
{
    const string cHeader = "event_uid,event_idx,event_type,shard,active_start_date,active_end_date,start_date,end_date,content\r\n";

    DateTime mNow;

    public EventTests()
    {
        Loop.Reset();
        // The lambda reads mNow at each call, so a later At moves the clock in the middle of a
        // test.
        TimeUtil.aDeviceUtcNow = () => mNow;
    }

    void At(string pTime) => mNow = DateTime.Parse("2030-05-" + pTime, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    /// <summary>Active from the 1st to the 9th, open from the 2nd to the 8th.</summary>
    static string Row(int pUid, int pIdx, int pType, string pContent) =>
        $"{pUid},{pIdx},{pType},1,2030-05-01T00:00:00.000Z,2030-05-09T00:00:00.000Z,2030-05-02T00:00:00.000Z,2030-05-08T00:00:00.000Z,\"{pContent.Replace("\"", "\"\"")}\"\r\n";

    static void Load(params string[] pRows) => EventSpecTable.get.DeserializeServerCSV(cHeader + string.Concat(pRows));

    [Theory]
    [InlineData("01T00:00:00", true, false)]
    [InlineData("02T00:00:00", true, true)]
    [InlineData("07T23:59:59.999", true, true)]
    [InlineData("08T00:00:00", true, false)]
    [InlineData("09T00:00:00", false, false)]
    public void WindowsIncludeTheirStartOnly(string pTime, bool pActive, bool pAvailable)
    {
        At(pTime);
        // Type 2 is the special shot, with its aID taken from the content. The row of type 3 isn't
        // kept, so a single spec is left.
        Load(Row(1, 1, 3, ""), Row(5, 1, 2, "7"));
        Assert.Equal((pActive, pAvailable), (EventSpecTable.get.GetActiveSpecialShotEvent()?.aID == 7, EventSpecTable.get.GetAvailableSpecialShotEvent() != null));
        Assert.Single(EventSpecTable.get.aSpecs);
    }

    /// <summary>
    /// Times are in seconds from the opening on the 2nd: two qualifying sessions fill 00:00 to
    /// 02:00, the opening round lasts to 03:00 and the final to 04:00. Each end still belongs to
    /// what ends there, so 04:00:00 is round 3 and a second later there is none.
    /// </summary>
    [Theory]
    [InlineData("01T12:00:00", 0, 0)]
    [InlineData("02T00:00:00", 1, 1)]
    [InlineData("02T01:00:00", 1, 1)] // the end of one session is also the start of the next
    [InlineData("02T01:00:01", 1, 2)]
    [InlineData("02T02:30:00", 2, 1)]
    [InlineData("02T03:00:00", 2, 1)]
    [InlineData("02T04:00:00", 3, 1)]
    [InlineData("02T04:00:01", 0, 0)]
    public void ChampionshipRoundsFollowEachOther(string pTime, int pRound, int pSession)
    {
        At(pTime);
        Load(Row(1, 1, 4, """{"id":3,"QualifyingCount":2,"QualifyingTime":3600,"OpeningActivate":1,"OpeningTime":3600,"FinalTime":3600,"Admission":"100,200"}"""));
        var championship = (GMEventChampionShip)EventSpecTable.get.GetEventList(GMEVENT.CHAMSSINGLE)[0];
        Assert.Equal((3, pRound, pSession), (championship.aId, championship.aRound, championship.aSession));
        Assert.Equal([100, 200], championship.aAdmissions);
    }

    [Fact]
    public void ClanBattleRoundsAreLaidOutByTheirTable()
    {
        At("02T02:10:00");
        Load(Row(8, 1, 8, """{"asset_id":7}"""));
        var battle = EventSpecTable.get.GetDefaultClanMatchEvent()!;
        // The event holds only the id of its table, so there is no round until that table is
        // loaded; the same battle object then finds it.
        Assert.Equal(0, battle.CurrentRound);

        // Round 1 is laid first though its row comes second: battle from 00:00 to 01:30, arranging
        // to 02:00, then round 2 fights to 03:00. At 02:10 that leaves 50 minutes. Channel 702 is
        // asset 7 times 100 plus round 2.
        ClanBattleAssetSpecTable.get.DeserializeServerCSV("id,round,battletime,arrangetime,stages\r\n7,2,60,30,\"3, 4\"\r\n7,1,90,30,5\r\n");
        Assert.Equal(702, battle.CurrentChannel);
        Assert.Equal(TimeSpan.FromMinutes(50), battle.GetCurrentSchedule()!.GetRemainBattleTIme());
        Assert.Equal([3, 4], ClanBattleAssetSpecTable.get.GetSpec(702)!.aStages);
        At("02T01:30:00");
        Assert.True(battle.GetCurrentSchedule() is { aRound: 1 } round && round.IsArrangeTime());
        Assert.Null(battle.GetScheduleByIdx(2));
    }

    [Fact]
    public void ANewSeasonStartsWithAFreeShot()
    {
        At("03T00:00:00");
        Load(Row(12, 1, 5, "1"));
        var session = GameUserData.main;
        session.SetLDInfo(new() { aPayShot = 4, aFreeShot = 0 }, null);
        session.SetLDEventInfo(11, 0, 0, null, null, 0, 0);
        // This lookup does more than read: finding season 12 while the player's data is of season
        // 11, it moves the data on and gives one free shot. The 4 paid shots stay. It must run
        // before the values below are checked.
        Assert.Equal(1, EventSpecTable.get.GetActiveLongDriverEvent()!.aID);
        Assert.Equal((12, 4, 1), (session.aLongDriverEventInfo!.vSeason, session.aUserLongDriver!.aPayShot, session.aUserLongDriver.aFreeShot));
    }

    /// <summary>The lobby stays open over the week's end.</summary>
    [Fact]
    public void ANewWeekOfSpecialShotsHasAllItsBagsAgain()
    {
        At("03T00:00:00");
        Load(Row(12, 1, 2, "1"));
        GameUserData.main.aUserSpecialShot = new() { aId = 11, aPayShot = 2, aSP = 16, aItemBox1 = 1, aItemBox5 = 1 };
        // Season 12 replaces 11 at this lookup: the item boxes go back to 0, while paid shots and
        // SP are kept.
        Assert.NotNull(EventSpecTable.get.GetAvailableSpecialShotEvent());
        var mine = GameUserData.main.aUserSpecialShot;
        Assert.Equal((12, 2, 16, 0, 0), (mine.aId, mine.aPayShot, mine.aSP, mine.aItemBox1, mine.aItemBox5));
        // A box taken within the same season must survive the next lookup, so the reset happens
        // once a season.
        mine.aItemBox1 = 1;
        Assert.Equal(1, EventSpecTable.get.GetActiveSpecialShotEvent()!.aID);
        Assert.Equal(1, GameUserData.main.aUserSpecialShot.aItemBox1);
    }

    /// <summary>After a new start the login has told the purse with the bag in it; the bag's show counts up to that, not beyond.</summary>
    [Theory]
    [InlineData(700, false), InlineData(1000, true)]
    public void ADriveResultThatIsToldAgainAddsNothing(int purse, bool isOwned)
    {
        var session = GameUserData.main;
        session.CreateDummyData();
        // The reward is 300 coins and the result tells a purse of 1000. A purse of 700 has yet to
        // receive them; one of 1000 holds them already, so the reward counts as owned.
        session.UpdateCoins(new() { aCoins = purse });
        session.SetLDEventInfo(11, 0, 11500901, new([new(REWARD_TYPE.COIN, 0, 300)]), new() { aCoins = new() { aCoins = 1000 } }, 1, 50);
        Assert.Equal(isOwned, session.aLongDriverEventInfo!.vIsOwned);
    }

    [Fact]
    public void BadEventsFailTheLoad()
    {
        At("03T00:00:00");
        // Uid and idx together are the key, so a second row with both the same is refused even
        // with another type.
        Assert.Throws<ArgumentException>(() => Load(Row(1, 1, 5, "1"), Row(1, 1, 6, "1")));
        Assert.Throws<FormatException>(() => Load(Row(1, 1, 4, "{}")));
        // Dates need their milliseconds; without them the text doesn't fit the expected format.
        Assert.Throws<FormatException>(() => Load(Row(1, 1, 5, "1").Replace(".000Z", "Z")));
    }
}
