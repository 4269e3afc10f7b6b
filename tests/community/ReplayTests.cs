using TeeSurge.Server;
using static TeeSurge.CommunityLogic;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

[Collection("Loop"), Trait("Category", "Window")] // in the process of the window tests, where no other stage was open before
public sealed class ReplayTests
{
    /// <summary>A play as the server stores it, and as the wire brings it.</summary>
    static (CommunityPlay Play, HttpPacketCommunityReplayEventData Events) Fetch(Feat pFeat, int pMap)
    {
        Exhibition.Round? round = null;
        for (var seed = 1; round == null; seed++)
        {
            MatchInfo match = new() { aChannel = 1, aCourse = pMap / 10, aHole = pMap % 10, aMatchUsers = [.. new[] { -1, -2 }.Select(gsn => HouseGolfer.User(new(gsn, $"Golfer{-gsn}", "", 1, 60), 1))] };
            round = Exhibition.Play(ShippedHolesTests.Content(), match, new(seed), pFeat, out _);
        }
        var record = Wire.Read<MatchRecord>(Json.Parse(Json.Text(Wire.Members(Recorder.Record(round.Room, 0, true, DateTime.UnixEpoch)))));
        ParseRecommendPacket([new() { aRecommendReason = pFeat.Reason, aPlayerGSN = -1, aChannel = 1, aCourse = pMap / 10, aHole = pMap % 10 }], [record], []);
        HttpPacketCommunityReplayEventData events = new();
        events.eventdata.AddRange(round.Room.Turns.Zip(round.Turns).Where(turn => turn.First.aPlayerIdx == 0)
            .Select(turn => Wire.Read<CommunityReplayEventData>(Json.Parse(Json.Text(Wire.Members(new CommunityReplayEventData { aOrder = turn.First.aOrder, aEvents = Recording.Write(turn.Second) }))))));
        return (vCommunityPlay[PlayType.Recommend].Single(), events);
    }

    /// <summary>The stage with an approach that is holed.</summary>
    /// <param name="pOwn">Turns it into a match of the player's own list.</param>
    static HoleStage Open(out CommunityPlay pPlay, Action<MatchRecord>? pOwn = null, E_REPLAY_TYPE type = E_REPLAY_TYPE.ECOMMUNITY)
    {
        const int map = 113;
        CommunityPlay play = null!;
        HoleStage stage = new(map, mode: new ReplayMode(new MatchMode(), type), before: () =>
        {
            (play, var events) = Fetch(Feat.Approach, map);
            Assert.True(CommunityPlayMgr.TakeSteps(play, events));
            pOwn?.Invoke(play.vMatchRecord!);
            ReplayPlayer.Take(pOwn == null ? play.vReplayList : ReplayPlayer.Join(play.vMatchRecord!, play.vReplayList.Select(step => (step.aMatchReplay.aOrder, step.aReplayBehaviour)), true));
        });
        pPlay = play;
        // If an earlier test has left a window open, other threads make the course.
        Beside.Until(() => stage.Hole is { aEvents: not null }, 1 / 60f);
        return stage;
    }

    /// <summary>One step for each stroke, the next by itself, and the last one ends in the cup.</summary>
    [Fact]
    public void AFeatIsSeenFromTheTeeToTheCup()
    {
        using var stage = Open(out var play);
        Assert.Equal((play.vMatchRecord!.aShotCount, play.vClubIdList.Count, (int)GolfScore.Eagle), (play.vReplayList.Count, play.vReplayList.Count, play.vScore));
        List<string> seen = [];
        float opened = 0, longest = 0;
        stage.Hole.aEvents.TurnOpened += _ => opened = Clock.Now;
        stage.Hole.aEvents.BallStruck += _ =>
        {
            seen.Add($"struck {ReplayPlayer.aCurrent}");
            longest = Math.Max(longest, Clock.Now - opened);
            var ends = stage.Hole.vUIDragBall;
            Assert.True(ends.vRightCullLine!.Rect!.Position.X - ends.vLeftCullLine!.Rect!.Position.X > 200); // how far aside the ball could go
            Assert.InRange(int.Parse(ends.vUIStageAnimPad.vType2PowerText.Value.TrimEnd('%')), 90, 100);
        };
        stage.Hole.aEvents.BallRested += holed => seen.Add(holed ? "holed" : "rested");
        stage.Until(() => seen.Contains("holed"), "the ball in the cup", 60);
        Assert.Equal(["struck 0", "rested", "struck 1", "holed"], seen);
        Assert.InRange(longest, 1, 4);
        Assert.Empty(stage.Errors);
    }

    /// <summary>The pad stands closer to the ball here, to make room for the buttons. Each pull reads as it did when it was recorded, also one that went aside.</summary>
    [Fact]
    public void APullIsReadAsItWasPlayed()
    {
        using var stage = Open(out _);
        var ball = stage.Hole.vUIDragBall;
        stage.Until(() => ball.aInitialized, "the pad", 20);
        var pad = ball.vUIStageAnimPad;
        foreach (var (down, force) in new[] { (60f, "0%"), (230, "36%"), (430, "92%"), (460, "100%"), (510, "110%"), (560, "120%") })
            foreach (var aside in (float[])[0, 300, -150])
            {
                var pull = pad.FitPull(new(aside, -down));
                pad.SetAimUINew(0, ball.GetDistance(pull), ball.aSourceDistance, ball.aMinDistance, ball.aMaxDistance);
                Assert.Equal(force, pad.vType2PowerText.Value);
                Assert.Equal(aside / down, pull.X / -pull.Y, 0.001f);
            }
    }

    /// <summary>Back and on in the middle of a flight; a tap into the fade, or beyond the ends, is dropped.</summary>
    [Fact]
    public void AnotherShotIsChosenWhileTheBallFlies()
    {
        using var stage = Open(out _);
        List<int> struck = [];
        stage.Hole.aEvents.BallStruck += _ => struck.Add(ReplayPlayer.aCurrent);
        foreach (var (count, tap) in new (int, Action)[] { (1, stage.Hole.OnClickNextReplay), (2, stage.Hole.OnClickPrevReplay), (3, stage.Hole.OnClickPrevReplay) })
        {
            stage.Until(() => struck.Count == count, $"shot {count}", 30);
            stage.Step(1);
            tap();
            tap();
        }
        Assert.Equal([0, 1, 0], struck);
        Assert.Equal((0, false, true), (ReplayPlayer.aCurrent, ReplayPlayer.CanGo(-1), ReplayPlayer.CanGo(1)));
        stage.Until(() => struck.Count == 4, "the shot after it", 40);
        Assert.Equal(1, struck[^1]);
        Assert.Empty(stage.Errors);
    }

    /// <summary>Whoever goes back from a chip that is shown slowly, or has just dropped, sees the next shot without its bands and sparks.</summary>
    [Theory, InlineData(false), InlineData(true)]
    public void WhatAChipHasShownGoesWithIt(bool holed)
    {
        using var stage = Open(out _);
        var (ball, bands) = (stage.Hole.aViewGolfBall, stage.Hole.aViewGolfBall.vChipInAnimator!);
        stage.Until(() => holed ? ball.vHoleInEffect.Exists(effect => effect.Active) : bands.State == "In", "the chip", 90);
        Assert.True(stage.Hole.vUIReplayCommunityButtonMgr!.Node.ActiveInTree);
        stage.Hole.OnClickPrevReplay();
        stage.Until(() => ReplayPlayer.aCurrent == 0 && !ball.aUpdatable, "the shot before it");
        stage.Until(() => ball.aUpdatable, "its flight");
        Assert.Equal(0, bands.Node.Child("Top")!.Rect!.Size.Y);
        Assert.DoesNotContain(ball.vHoleInEffect, effect => effect.Active);
    }

    [Theory, InlineData(E_REPLAY_TYPE.ECOMMUNITY), InlineData(E_REPLAY_TYPE.ESOCIALHUB)]
    public void EscapeLeavesTheReplay(E_REPLAY_TYPE type)
    {
        using var stage = Open(out _, type: type);
        var device = stage.Touchable();
        var isStruck = false;
        stage.Hole.aEvents.BallStruck += _ => isStruck = true;
        stage.Until(() => isStruck, "a shot", 20);
        device.Keys.Add(Key.Escape);
        stage.Step(0.1f);
        Assert.False(GameLock.GetInstance().aIsLock);
        device.Keys.Clear();
        stage.Step(0.05f);
        Assert.True(GameLock.GetInstance().aIsLock); // the way to the lobby has begun
        Assert.Empty(stage.Errors);
    }

    /// <summary>The golfer was alone, and the stage tells of the round.</summary>
    [Fact]
    public void AHoleForTheClanIsSeenAgain()
    {
        using var stage = Open(out _, record =>
        {
            (record.aClanBattleSeason, record.aClanBattleRound, record.aClanBattleStageId) = (6, 4, 405);
            record.aMatchInfo.aMatchUsers.RemoveAt(1);
        });
        var holed = false;
        stage.Hole.aEvents.BallRested += isIn => holed |= isIn;
        stage.Until(() => holed, "the ball in the cup", 60);
        Assert.Equal((6, 4, 5), stage.Tour.aTourInfo.aMatchClanBattle is { } battle ? (battle.aSeason, battle.aRound, battle.aHole) : default);
        Assert.Empty(stage.Errors);
    }

    /// <summary>Each fault costs its own entry only.</summary>
    [Fact]
    public void AListKeepsWhatCanBeShown()
    {
        TestTables.Share();
        MatchRecord Record(long pIdx, Action<MatchRecord>? pSpoil = null)
        {
            MatchRecord record = new()
            {
                aIdx = pIdx, aWinnerScore = 4, aShotCount = 3, aBallCode = 2001, aShotLogs = [.. Enumerable.Range(0, 8).Select(i => new ShotLog { aClubCode = 1100 + i, aClubLevel = 1 })],
                aMatchInfo = new() { aChannel = 1, aCourse = 11, aHole = 3, aMatchUsers = [new() { aProfile = new() { aUserInfo = new() { aNickname = "One" } } }] },
            };
            pSpoil?.Invoke(record);
            return record;
        }
        CommunityRecommend Entry(long pIdx, int pReason = 1, int pPlayer = 0) => new() { aMatchIdx = pIdx, aRecommendReason = pReason, aPlayerIndex = pPlayer, aChannel = 1, aCourse = 11, aHole = 3 };
        ParseRecommendPacket([Entry(1), Entry(1), Entry(1, 9), Entry(2), Entry(3), Entry(4, 1, 1), Entry(5), Entry(6), Entry(7)],
            [Record(1), Record(2, r => r.aShotLogs = null), Record(3, r => r.aWinnerScore = 0), Record(4), Record(5, r => r.aShotCount = 9), Record(6, r => r.aChampsID = 2)], []);
        Assert.Equal(["1_1_0", "1_9_0"], vCommunityPlay[PlayType.Recommend].Select(play => play.GetKey()));
        Assert.Equal((3, "One"), (vCommunityPlay[PlayType.Recommend][0].vClubIdList.Count, vCommunityPlay[PlayType.Recommend][0].vNick));
        var title = vCommunityPlay[PlayType.Recommend][1].vTitle = "kept";
        ParseRecommendPacket([Entry(1, 9), Entry(8)], [Record(1), Record(8)], []);
        Assert.Equal((title, 1L), (vCommunityPlay[PlayType.Recommend][0].vTitle, GetMinMatchIdx(0)));
    }
}
