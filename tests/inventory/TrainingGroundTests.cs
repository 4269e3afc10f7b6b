namespace TeeSurge.Tests;

/// <summary>The training ground with a server that says what the test wants.</summary>
[Collection("Loop")]
public sealed class TrainingGroundTests : UiFixture
{
    readonly StandInServer mServer = new();
    readonly TrainingMainPopup mGround;

    static GameUserData User => GameUserData.main;

    public TrainingGroundTests()
    {
        LoadTables();
        Samples.Player();
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        GameNetworkManager.ServerAddress = mServer.Address;
        new Node("Network").Add<GameNetworkManager>();
        NewGolfPassMgr.instance.UpdatePassAchieve(new() { aSeason = 6 }, true);
        var later = TimeUtil.ServerUtcNow.AddDays(9);
        // Just the first end date is set, and the ground then shows two open places and a locked
        // third one.
        TrainingPurchaseManager.instance.SetBuyTrainingSlot(new() { endDate = later });
        // The tests train this club, so it must be in the inventory before it can go into the bag.
        User.aGolfInven.UpdateClub(new(1103, 7, 0));
        User.GetCurrentGolfBag()!.SetClub(User.aGolfInven.GetClub(1103)!);
        // User data is shared between tests; this empties the places before the popup reads them.
        User.aTraining.Init(new());
        mGround = Make<TrainingMainPopup>("Prefab/NewPopup/N_Popup_Training_Main");
        Frames();
        mGround.Init();
        Seconds(1);
    }

    public override void Dispose()
    {
        mServer.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The states in the order of the places, read anew at each use, such as "Training Empty
    /// Locked".
    /// </summary>
    string States => string.Join(' ', mGround.vSlot.Select(slot => slot.mState));

    static T Popup<T>() where T : BasePopup => Node.FindAny<T>()!;

    /// <summary>A refused or forgotten start leaves the place free; a finished training leads to the next level.</summary>
    [Fact]
    public void AClubIsChosenRefusedStartedAndTakenOut()
    {
        Assert.Equal("Empty Empty Locked", States);
        mGround.vSlot[0].OnSelectClub();
        Seconds(1);
        var list = Popup<TrainingClubSelectPopup>();
        list.Choose(1103);
        Seconds(1);
        Assert.Equal("Selected Empty Locked", States);
        // Closing the start popup gives the place back and brings up the list again, so the same
        // list can be used for the next choice.
        Popup<TrainingStartPopup>().OnClickClose();
        Seconds(1);
        Assert.Equal(("Empty Empty Locked", true), (States, list.aActiveStatus));

        list.Choose(1103);
        Seconds(1);
        mServer.Answer = (_, _) => (200, """{"errcode":15}""");
        Popup<TrainingStartPopup>().RequestStartTraining();
        // A box counts when it is there and still alive, which is what its conversion to bool
        // tells.
        Until(() => UIPopupComm.aOpenBox is { } box && box);
        UIPopupComm.aOpenBox!.OnClickOk();
        Seconds(1);
        var now = TimeUtil.ServerUtcNow;
        mServer.Answer = (_, _) => (200, $$"""{"errcode":0,"slot":0,"code":1103,"end_level":1,"start_date":"{{now:yyyy-MM-ddTHH:mm:ss.fffZ}}","end_date":"{{now.AddHours(1):yyyy-MM-ddTHH:mm:ss.fffZ}}","decrease_time_min":0}""");
        // The same popup is asked again, so a refusal must leave it open and usable.
        Popup<TrainingStartPopup>().RequestStartTraining();
        Until(() => States.StartsWith("Training"));
        Seconds(1);
        Assert.False(list.aActiveStatus);
        Assert.Equal("Training_Popup_Warning_03", TrainingClubSelectPopup.GetWarning(User.aGolfInven.GetClub(1103)!));
        Assert.Equal("Training_Popup_Warning_01", TrainingClubSelectPopup.GetWarning(GolfCustomClub.GetInstance(1800, 1, 0, 0)!));

        // The training lasts an hour, so 60 saved minutes move its end to now, and it completes
        // without waiting.
        User.aTraining.UpdateFromPacket(0, 60);
        Frames(3);
        Assert.Equal("Complete Empty Locked", States);
        mServer.Answer = (_, _) => (200, """{"errcode":0,"slot":0,"code":1103,"end_level":1}""");
        mGround.vSlot[0].OnLevelUpByTime();
        Until(() => User.aGolfInven.GetClub(1103)!.aImpactLevel == 1);
        // The level-up show needs time to appear after the answer. Skipping it must free the place
        // and release the game lock.
        Seconds(5);
        Popup<TrainingLevelUp>().OnClickSkip();
        Seconds(1);
        Assert.Equal("Empty Empty Locked", States);
        Assert.False(GameLock.GetInstance().aIsLock);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void AMissingClubCanOnlyBeLookedAt(bool isJustForShow)
    {
        FrontPopupMgr.ShowTrainingClubSelectPopup(0, (int)TrainingClubSelectPopup.TabType.All, isJustForShow, null);
        Seconds(1);
        bool CanTap(int code) => Popup<TrainingClubSelectPopup>().GetCard(code)!.Get<TrainingClub>()!.vCard.vButton!.Enabled;
        // The club that the player has can be tapped in both cases, the missing one just when the
        // list is for show.
        Assert.Equal((true, isJustForShow), (CanTap(1103), CanTap(1109)));
    }

    /// <summary>After a video a second bar runs ahead to what it has saved, and then the first one follows.</summary>
    [Fact]
    public void TheBarFollowsAVideo()
    {
        var now = TimeUtil.ServerUtcNow;
        // The slot is written past the popup, so Init has to run again. One hour of two is over,
        // which makes 50%.
        User.aTraining.vTrainingSlot[0] = new() { vState = Training.TrainingState.Training, vCode = 1103, vStartDate = now.AddHours(-1), vEndDate = now.AddHours(1) };
        mGround.Init();
        Frames(3);
        var gauge = mGround.vSlot[0].vGauge;
        Assert.Equal("50%", gauge.vPercent.Value);
        new Node("Ads").Add<GameAdMobMgr>().Init(0);
        // 30 saved minutes on top of the 60 that have passed are 90 of 120, so the bar has to end
        // at 75%.
        mServer.Answer = (_, _) => (200, """{"errcode":0,"slot":0,"decrease_time_min":30}""");
        mGround.vSlot[0].OnClickAdTraining();
        Until(() => Node.FindAny<AdmobRewardedVideo>());
        Seconds(6);
        Node.FindAny<AdmobRewardedVideo>()!.OnClickLeave();
        // Who closes the game before the answer gets it with the next visit.
        Assert.Equal(1, Preferences.GetInt(GolfFront.Due(TrainingMainSlot.cVideo + 0)));
        // This catches the moment between the two movements: the second bar is past 70% while the
        // first still stands at 50%.
        Until(() => gauge.vAhead.Node.Active && gauge.vAhead.Value > 0.7f);
        Assert.Equal(0.5f, gauge.vBar.Value, 0.02f);
        // The slot holds back its own updates while the bars move; the final text is right only
        // after that.
        Until(() => !mGround.vSlot[0].mIsUpdateBlocked);
        Frames(2);
        Assert.Equal(("75%", false, false), (gauge.vPercent.Value, gauge.vAhead.Node.Active, GameLock.GetInstance().aIsLock));
        // The note of an unanswered video was 1 before the answer and is cleared by it, so the
        // next visit won't claim the video again.
        Assert.Equal(0, Preferences.GetInt(GolfFront.Due(TrainingMainSlot.cVideo + 0)));
        Assert.Equal(0.75f, gauge.vBar.Value, 0.02f);
    }

    [Fact]
    public void WhatATrainingGainedComesWithItsBar()
    {
        var now = TimeUtil.ServerUtcNow;
        // The bonus line appears only while such an event runs, so its dates lie around now.
        User.SetUserGameEventList(new() { aUserEventList = [new() { event_type = GameNetworkProtocol.eUSER_GAME_EVENT_TYPE.TRAINING_LV_BONUS, start_date = now.AddHours(-1), end_date = now.AddHours(1) }] });
        FrontPopupMgr.Show_TrainingLevelUp(GolfCustomClub.GetInstance(1103, 7, 0, 0)!, GolfCustomClub.GetInstance(1103, 7, 0, 2)!, null);
        var show = Popup<TrainingLevelUp>();
        (bool Row, bool Gain, bool Bonus) Seen() => (show.vRows[0].Node.ActiveInTree, show.vGain.Node.ActiveInTree, show.vBonus.Active);
        // The rows come first; half a second later the gain and the bonus have joined them.
        Seconds(1.25f);
        Assert.Equal((true, false, false), Seen());
        Seconds(0.5f);
        Assert.Equal((true, true, true), Seen());
    }

    [Theory]
    [InlineData(60, true), InlineData(-1, false)]
    public void OnThePageAClubMovesWhileItTrains(int minutesLeft, bool moves)
    {
        var now = TimeUtil.ServerUtcNow;
        // With -1 the end is a minute ago although the state still says Training: the club is
        // shown but must stand still.
        User.aTraining.vTrainingSlot[0] = new() { vState = Training.TrainingState.Training, vCode = 1103, vStartDate = now.AddHours(-1), vEndDate = now.AddMinutes(minutesLeft) };
        var button = Make<TrainingButton>("inventory/training_button");
        Seconds(1);
        var club = button.vPlaces[0].vClub.Node;
        // A set keeps each angle once, so a club at rest leaves one entry however many frames
        // pass.
        HashSet<float> angles = [];
        // It rests in between.
        for (var i = 0; i < 180; i++)
        {
            Frames();
            angles.Add(club.LocalAngles.Z);
        }
        Assert.Equal((true, moves), (club.ActiveInTree, angles.Count > 1));
    }
}
