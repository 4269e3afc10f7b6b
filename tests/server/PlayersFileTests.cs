/*
 * Covers the two ways in which the server's file is kept small. ClearOfDay in the Recorder removes
 * old plays, their turns and stale rooms, at most once a day; Store.Shrink gives back the room
 * that deleted rows leave in an SQLite file. The first is tested on rows written by hand into the
 * test world, the second on a file of its own.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>What a server that is used for months does with its file.</summary>
public sealed class PlayersFileTests : LocalWorld
{
    const int cPlays = 300, cKept = 50;

    /// <summary>
    /// A table's name can't be a parameter in SQL, so it goes into the text; pass only fixed names.
    /// </summary>
    long Count(string table) => (long)mWorld.Store.One($"SELECT COUNT(*) FROM {table}")!;

    /// <summary>A match under way lies in its room, and its turns aren't anybody's play yet.</summary>
    [Fact]
    public void EachDayOldPlaysGoAndAMatchUnderWayStays()
    {
        Begin();
        var me = Me.Gsn;
        Do(() =>
        {
            // Uses up this day's clearing while there is nothing to clear, so the call after the
            // rows are written must leave all of them.
            mWorld.Area<Recorder>().ClearOfDay();
            for (var i = 1; i <= cPlays; i++)
            {
                mWorld.Write("INSERT INTO played VALUES(@0, @1, 0, 11, 1, '', '{\"feat\":0}')", i, me);
                mWorld.Write("INSERT INTO turn VALUES(@0, 1, '{}', '')", i);
            }
            // No row in played belongs to this turn; only the room 'now', whose idx is 7000, says
            // that it is still needed. It is the one more than cKept below.
            mWorld.Write("INSERT INTO turn VALUES(7000, 1, '{}', '')");
            mWorld.Write("INSERT INTO room VALUES('now', @0)", $$"""{"idx":7000,"made":"{{ParseUtil.Text(mNow.AddDays(1))}}"}""");
            mWorld.Write("INSERT INTO room VALUES('old', @0)", $$"""{"idx":7001,"state":{{(int)ROOM_FSM_STATE.END}},"made":"{{ParseUtil.Text(mNow.AddDays(-3))}}"}""");
            // Matches that were left open; one of them alone, in a round that is over.
            foreach (var (id, golfers) in new[] { ("left", "{},{}"), ("alone", "{}") })
                mWorld.Write("INSERT INTO room VALUES(@0, @1)", id, $$"""{"idx":7002,"state":{{(int)ROOM_FSM_STATE.SHOT}},"golfers":[{{golfers}}],"made":"{{ParseUtil.Text(mNow.AddDays(-99))}}"}""");
        });
        Do(mWorld.Area<Recorder>().ClearOfDay);
        Assert.Equal((cPlays, cPlays + 1, 4), (Count("played"), Count("turn"), Count("room")));
        mNow = mNow.AddDays(1);
        Do(mWorld.Area<Recorder>().ClearOfDay);
        Assert.Equal((cKept, cKept + 1, 2), (Count("played"), Count("turn"), Count("room")));
        // The highest idx is still there, so the clearing didn't begin with the newest play.
        Assert.Equal((long)cPlays, mWorld.Store.One("SELECT MAX(idx) FROM played"));
    }

    [Theory]
    [InlineData(9, true), InlineData(3, false)]
    public void AFileThatIsMostlyEmptyShrinks(int pTenths, bool pShrinks)
    {
        var file = Path.Combine(Directory.CreateTempSubdirectory("store-").FullName, "server.db");
        using (var store = Server.Store.Open(file))
        {
            for (var i = 0; i < 1000; i++) store.Run("INSERT INTO turn VALUES(@0, 0, @1, '')", i, new string('x', 8000));
            store.Commit();
            // With 9, the rows whose idx ends in 0 to 8 go and 100 of 1000 stay, well below the
            // quarter asked for later. With 3, 700 stay.
            store.Run("DELETE FROM turn WHERE idx % 10 < @0", pTenths);
            store.Commit();
        }
        var full = new FileInfo(file).Length;
        using (var store = Server.Store.Open(file))
        {
            store.Shrink();
            Assert.Equal(1000L - pTenths * 100, store.One("SELECT COUNT(*) FROM turn"));
            Assert.Equal("ok", store.One("PRAGMA integrity_check"));
            Assert.Equal(pShrinks, new FileInfo(file).Length < full / 4);
        }
        Directory.Delete(Path.GetDirectoryName(file)!, true);
    }
}
