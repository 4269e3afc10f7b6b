/*
 * Checks the choice of opponent, hole, weather and ball by calling the matchmaker and its
 * neighbours directly in a local world, without a connection. Tests that need a player call Begin
 * first and then change or read him inside Do; the others use only the tables, the house golfers
 * or a bare Player. As several choices vary from match to match, Meet and the loops repeat them
 * many times and compare the collected set.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Whom a golfer meets, and where.</summary>
public sealed class MatchmakerTests : LocalWorld
{
    /// <summary>
    /// Eighty tries are plenty for a handful of possible outcomes to turn up at least once.
    /// </summary>
    const int cMatches = 80, cTour = 4, cSoldBall = 2002;

    /// <summary>The room of the next match against a house golfer.</summary>
    RoomState Meet(int ball = Account.PlainBall)
    {
        Do(() =>
        {
            // He is taken out of his last room and given ample coins, so that neither an old match
            // nor the fees of eighty new ones stop the next.
            Me.Room = null;
            Me.Info.aCoins!.aCoins = 1_000_000;
            // The house golfer is passed first, yet the person has to come out as Golfers[0],
            // which the first test checks.
            mWorld.Area<Matchmaker>().Make([new() { Gsn = -1, Ready = true, Bag = 1 }, new() { Gsn = Me.Gsn, Bag = 1, BallCode = ball }], cTour);
        });
        return mWorld.Rooms.Peek(Me.Room!)!;
    }

    [Fact]
    public void APersonBeginsOnAHoleThatHeHasNotJustPlayedAndOnAlpineOnesItSnows()
    {
        Begin();
        HashSet<int> holes = [];
        HashSet<(bool Alpine, int Weather)> weathers = [];
        for (var (i, last) = (0, 0); i < cMatches; i++)
        {
            var room = Meet();
            var hole = GolfMapSpec.GetKey(room.Match.aCourse, room.Match.aHole);
            Assert.Equal((Me.Gsn, 0), (room.Golfers[0].Gsn, room.Golfers[1].Form));
            // "last" starts at 0 and is set anew as each hole is added, so every match is compared
            // with the one just before it.
            Assert.NotEqual(last, hole);
            holes.Add(last = hole);
            weathers.Add((room.Match.aCourse == 41, room.Match.aWeatherType));
        }
        Assert.Equal(4, holes.Count);
        // Sorted, false comes before true and then the lower number, so the list must match
        // exactly: weather 1 never occurs on course 41, and 2 occurs only there.
        Assert.Equal([(false, 0), (false, 1), (true, 0), (true, 2)], weathers.Order());
    }

    /// <summary>With a photo of his own he looks like that.</summary>
    [Theory, InlineData(""), InlineData("golfer_3"), InlineData("golfer_34")]
    public void NobodyMeetsHisOwnFace(string photo)
    {
        Begin();
        HashSet<int> faces = [];
        Do(() =>
        {
            (Me.Info.aProfileImageUrl, Me.Info.aProfileImageToggle) = (photo, 1);
            for (var i = 0; i < cMatches; i++)
            {
                // Both faces go through the same function, so equal numbers mean the same picture
                // whether it comes from the photo or the golfer's number.
                var golfer = mWorld.HouseGolfers.Get(mWorld.Area<Matchmaker>().HouseGolferFor(Me).Gsn);
                faces.Add(Portraits.Face(golfer.Gsn, golfer.Picture));
            }
        });
        Assert.DoesNotContain(Portraits.Face(Me.Gsn, photo), faces);
        // Several faces must have come up, or the check before it would prove little.
        Assert.True(faces.Count > 2);
    }

    /// <summary>The shop's balls run out, also between a match and its rematch.</summary>
    [Fact]
    public void WhoHasNoSuchBallLeftPlaysThePlainOne()
    {
        Begin();
        Assert.Equal(Account.PlainBall, Meet(cSoldBall).Golfers[0].BallCode);
        Do(() => Me.Balls.aBallDic[cSoldBall] = new(cSoldBall) { aCount = 1 });
        Assert.Equal(cSoldBall, Meet(cSoldBall).Golfers[0].BallCode);
        // The entry stays in the dictionary with a count of 0 and must be treated like one that is
        // missing.
        Do(() => Me.Balls.aBallDic[cSoldBall].aCount = 0);
        Assert.Equal(Account.PlainBall, Meet(cSoldBall).Golfers[0].BallCode);
        SocketRequestEnterChannel wish = new() { vGameMode = GAMEMODE.TOUR, vChannel = 1, vBagId = 1, vGolfBallCode = cSoldBall };
        // Asking for the ball directly is refused with an error, whereas the matchmaker quietly
        // gives the plain one.
        Assert.Throws<GameError>(() => Do(() => mWorld.Handlers.Find(typeof(SocketRequestEnterChannel))!(Me, wish)));
    }

    /// <summary>Victories (w) and defeats (l) so far, and the form of the next house golfer; 4 is what the tour asks for.</summary>
    [Theory]
    [InlineData("", 0), InlineData("ww", 0), InlineData("www", 4), InlineData("wll", 0), InlineData("lwlw", 1), InlineData("wwwwwwl", 3), InlineData("llllll", 0), InlineData("llllllw", 1)]
    [InlineData("lllllllllllllllllllllllllllwwl", 4), InlineData("wwwwwwwwwwwwwwwwwwwwwwwwwwwlll", 1), InlineData("wwwwwwwwwwwwwwwwwwwwwwwwwwwllll", 0), InlineData("wwwwwwwwwwwwwwwwwwwwwwwwwwwllllw", 4)]
    public void AHouseGolfersFormFollowsThePlayers(string past, int form)
    {
        // The matches are booked one by one, since their order matters: after a long run of
        // victories three defeats give 1, a fourth gives 0, and a victory after that goes back to
        // 4.
        Player player = new();
        foreach (var match in past) player.Fared(match == 'w');
        Assert.Equal(form, Matchmaker.FormAgainst(player));
    }

    [Fact]
    public void BeginnersFindGolfersWithAsFewTrophies()
    {
        var trophies = mWorld.HouseGolfers.All.Select(golfer => golfer.Trophies).Order().ToList();
        // In ascending order this is the twentieth, so at least twenty golfers have 60 trophies or
        // fewer.
        Assert.InRange(trophies[19], 0, 60);
        Assert.InRange(trophies[^1], 3500, 4000);
    }

    /// <summary>Whoever plays alone meets them in every list and match, and some have won a cup.</summary>
    [Fact]
    public void HouseGolfersAreSeenWithTheirClanAndTheirCups()
    {
        Begin();
        UserProfile Profile(long gsn) => Ask(new HttpPacketProfile { vTarget = gsn })!.vProfile!;
        // House golfers have negative numbers, which picks them out of the ranking.
        var league = Ask(new HttpPacketLeagueRank())!.vRankers!.FindAll(golfer => golfer.aGSN < 0);
        // Whoever has no clan must have an empty name in the list, not a missing one.
        Assert.All(league, golfer => Assert.Equal(Profile(golfer.aGSN).aClanInfo!.aClan?.aName ?? "", golfer.aClanName));
        Assert.Contains(league, golfer => golfer.aClanId > 0);

        var rival = Profile(league.Find(golfer => golfer.aClanId > 0)!.aGSN);
        Assert.True(rival.aClanInfo!.aClanLeagueUsers!.Count > 2, "He has no seasons behind him.");
        MatchInfo match = new() { aMatchUsers = [HouseGolfer.User(mWorld.HouseGolfers.Get(rival.aUserInfo!.aGSN), 1)] };
        // Sign writes the clan into the match's users, and it must be the one that the profile
        // shows.
        Do(() => mWorld.Area<Clans>().Sign(match));
        Assert.Equal(rival.aClanInfo!.aClan!.aID, match.aMatchUsers[0].aProfile!.aUserInfo!.aClanId);

        var all = mWorld.HouseGolfers.All.Select(golfer => Profile(golfer.Gsn)).ToList();
        // At least one golfer has no cup, and the most successful has five.
        Assert.Equal((0, 5), (all.Min(golfer => golfer.aChampsHistory.Count), all.Max(golfer => golfer.aChampsHistory.Count)));
        // Whoever has trophies has won them, and their coins.
        Assert.All(all.Select(golfer => golfer.aAccumRecord!), record => Assert.True(record.aWin * 36 >= record.aTotalTrophies - 18 && record.aWin <= record.aTotalGames && record.aTotalEarned >= record.aWin * 180));
    }

    /// <summary>
    /// The cases are zero, a number beyond the last golfer, and the one long whose negation
    /// overflows and stays negative.
    /// </summary>
    [Theory, InlineData(0), InlineData(-1000), InlineData(long.MinValue)]
    public void OnlyHouseGolfersHaveTheirNumbers(long number) => Assert.Throws<GameError>(() => mWorld.HouseGolfers.Get(number));

    // The loop stays on its thread.
    static int BadWeather(int course, int hole) => TrueShots.Course(GolfMapSpec.GetKey(course, hole)).Result.BadWeather;

    public static TheoryData<string> Stages => ["clanbattlestage", "championshipstage"];

    /// <summary>Rain never falls where snow lies in bad weather, nor the other way round.</summary>
    [Theory, MemberData(nameof(Stages))]
    public void TheWeatherOfAStageFitsItsCourse(string table)
    {
        // Rows with 0 in the fourth column have no bad weather to check. The first column stands
        // on both sides only to name the row when the comparison fails.
        foreach (var row in mWorld.Tables.Rows(table).Select(row => row.Select(int.Parse).ToArray()).Where(row => row[3] > 0))
            Assert.Equal((row[0], BadWeather(row[1], row[2])), (row[0], row[3]));
    }
}
