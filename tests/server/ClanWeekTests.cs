using TeeSurge.Server;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

/// <summary>Clans while their persons are away.</summary>
public sealed class ClanWeekTests : LocalWorld
{
    const long cClan = 1, cPlace = 49;
    const int cLevel = 6, cPerDivision = 8, cHouseMembers = 8;

    ClanState Clan => mWorld.Clans.Peek(cClan)!;

    /// <summary>Played up from the lowest division, a house clan has fewer members than its rivals. Golfers join it, so that it holds its ground.</summary>
    [Theory]
    [InlineData(0), InlineData(3)]
    public void AHouseClanDoesWithoutItsPersonsForWeeks(int others)
    {
        mNow = new(2030, 5, 6, 12, 0, 0, DateTimeKind.Utc);
        Begin();
        Do(() =>
        {
            mWorld.Area<Clans>().Settle();
            // As they were founded, but for two that have changed places.
            foreach (var clan in mWorld.Area<Clans>().All().Select(clan => mWorld.Clans.Get(clan.Clan.aID)!).ToList())
            {
                var place = clan.Clan.aID switch { cClan => cPlace, cPlace => cClan, var own => own };
                (clan.Clan.aDivision, clan.League, clan.History) = (eClanDivision.DIVISION_1 + (int)(place - 1) / cPerDivision, [], []);
            }
            mWorld.Clans.Get(cClan)!.Clan.aJoinType = Clan_Jointype.Auto;
        });
        for (var i = 0; i <= others; i++)
        {
            Begin(name: $"golfer{i}");
            Assert.NotNull(Ask(new HttpPacketTryClanJoin { vClanId = cClan }));
        }
        // Nobody is there to answer requests.
        Do(() => mWorld.Clans.Get(cClan)!.Clan.aJoinType = Clan_Jointype.Confirm);

        mNow = mNow.AddDays(35);
        Assert.NotNull(Ask(new HttpPacketClanInfo()));
        Assert.InRange(Clan.Level, cLevel - 2, cLevel + 1);
        Assert.Equal((cHouseMembers + 1 + others, 0, 5), (Clan.Members.Count, Clan.Requests.Count, Clan.History.Count));
        var golfers = mWorld.Area<Clans>().All().SelectMany(clan => clan.Members.Select(member => member.aGSN)).ToList();
        Assert.Equal(golfers.Count, golfers.Distinct().Count());
        // They came one after the other, and none of them before the person.
        var came = Clan.Members.Where(member => member.aGSN < 0 && member.aRegDate > mNow.AddDays(-35)).Select(member => member.aRegDate).ToList();
        Assert.Equal(came.Count, came.Distinct().Count());
    }
}
