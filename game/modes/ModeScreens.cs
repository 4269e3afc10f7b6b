/*
 * Lists sample views of the search, mode and tour screens and of what events are played with,
 * giving a title, an asset path and, where a view needs it, a callback that fills the screen. The
 * callbacks mostly write invented progress, promotions and opponents into GameUserData.main and
 * then call the screen's own Sample or ShowSample. That user is shared by the views, so values
 * written for one remain for the next. Modes, Tours and Open therefore set the promotion again on
 * each call.
 */
namespace TeeSurge;

sealed class ModeScreens() : ScreenList("Modes",
[
    new("Search", cVersus, screen => Open(screen).ShowSample(false)) { Stays = true },
    new("The first search", cVersus, screen =>
    {
        var page = Open(screen);
        page.ShowSample(false);
        page.vTourThumb.Active = true;
    }) { Stays = true },
    new("Search without connection", cVersus, screen => Open(screen).ShowSampleLost()) { Stays = true },
    new("Golfer found", cVersus, screen => Open(screen).ShowSample(false, Match(3))) { Stays = true },
    new("Golfer found, of a clan", cVersus, screen => Open(screen).ShowSample(false, Match(6, true))) { Stays = true },
    new("Golfer found, with a promotion", cVersus, screen => Open(screen, eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD).ShowSample(false, Match(4))) { Stays = true },
    new("Rematch", cVersus, ShowRematch) { Stays = true },
    new("Modes", "modes/modes", screen => Modes(screen, default, 0)) { Stays = true },
    new("Modes, free drives and a promotion", "modes/modes", screen => Modes(screen, eUSER_GAME_EVENT_TYPE.TOUR_FEE, 2)) { Stays = true },
    new("Modes for a new golfer", "modes/modes", screen => Modes(screen, default, 0, true)) { Stays = true },
    new("Tours", "modes/tours", screen => Tours(screen, default)) { Stays = true },
    new("Tours, one locked", "modes/tours", screen => Tours(screen, default, 5)) { Stays = true },
    new("Tours with a lower fee", "modes/tours", screen => Tours(screen, eUSER_GAME_EVENT_TYPE.TOUR_FEE)) { Stays = true },
    new("Tours with a larger prize", "modes/tours", screen => Tours(screen, eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD)) { Stays = true },
    new("Tours with free shot guides", "modes/tours", screen => Tours(screen, eUSER_GAME_EVENT_TYPE.SHOTGUIDE)) { Stays = true },
    new("An older card of a tour", "modes/tour_card_tabs", screen => { Promote(default); Play(GameUserData.main); screen.Get<TourSelectItem>()!.Sample(); }) { Stays = true },
    new("An older search", "Prefab/Matching", screen => Open(screen).ShowSample(false)) { Stays = true },
    new("Rules of a tour", "Prefab/NewPopup/N_Popup_RulesInfo"),
    new("Clubs of an event", "stage/events/clubs"),
    new("The long drive's club", "stage/events/clubs", screen => screen.Get<AttemptClubs>()!.Init([Driver], GolfCustomBall.GetInstance(GolfCustomBall.cDefaultBall), true)),
    new("A club of an event", "stage/events/club", screen => AttemptClubs.Tell(screen.Get<GolfBagSinglePopup>()!, Driver)),
    new("Holes of the special shot", "modes/special_shot"),
    new("Search over a screen", "Prefab/SilentMatching") { Stays = true },
])
{
    const string cVersus = "modes/versus";
    const int cTour = 3, cCourse = 31;

    static GolfCustomClub Driver => GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(GolfClubSpecTable.cEventDriver, 1))!;

    // More than zero free drives also turns on the holiday and a better remembered rank, so one
    // argument makes up the whole promoted view.
    static void Modes(Node screen, eUSER_GAME_EVENT_TYPE promotion, int free, bool isNew = false)
    {
        ChampsScreens.Stand(isNew ? 0 : 2, isNew ? 1 : 2, isNew ? 0 : 1);
        var user = GameUserData.main;
        // Play would leave four tours in the shared user, so the new golfer's view has to empty
        // them instead of just skipping the call.
        if (!isNew) Play(user);
        else user.aUserTourDic.Clear();
        user.aProfile!.aUserInfo!.aCurrentLeague = isNew ? "157,1001,1" : "157,1003,1";
        Promote(promotion);
        user.SetLDInfo(new() { aFreeShot = free, aPayShot = 1 }, isNew ? [] : [new() { aGSN = user.aGSN, aRank = 12, aScore = 301_400 }]);
        user.SetLDEventInfo(50001, 1, 0, null, null, 0, 50);
        user.aGolfLongDriverTimerPref.SetSeason(50001);
        // The list above ranks the player 12th. Remembering 12 makes the two agree, while 9 in the
        // view with free drives puts the remembered rank three places away from the listed one.
        user.aGolfLongDriverTimerPref.SetMyRank(free > 0 ? 9 : 12);
        user.SetPuttChallengeInfo(new() { aPayShot = 2 }, isNew ? null : new() { aSeason = 60001, aSuccessCount = 2, aGainRewardCount = 5, aTotalRewardCount = 30 });
        Samples.Holiday(free > 0);
        user.aUserSpecialShot = new() { aFreeShot = 1, aSP = isNew ? 0 : 18 };
        screen.Get<NewGolfTourSelect>()!.Sample();
    }

    static void Play(GameUserData user)
    {
        foreach (var (tour, trophies) in (ReadOnlySpan<(int, int)>)[(1, 300), (2, 400), (3, 262), (4, 278)]) (user.aUserTourDic[tour], user.aUserTourTotalGameDic[tour]) = (trophies, 30);
    }

    static void Tours(Node screen, eUSER_GAME_EVENT_TYPE promotion, int place = 2)
    {
        Promote(promotion);
        var user = GameUserData.main;
        Play(user);
        (user.aUserTourTrophyReward[1], user.aUserTourTrophyReward[2]) = (2, 1);
        var seen = GameUserData.main.aGolfTourPref;
        for (var tour = 2; tour <= 5; tour++) seen.SetUnlockedTour(tour, 1);
        user.mLastSelectTour = 2;
        var tours = screen.Get<ModeSelectTour>()!;
        tours.Sample();
        // Moves only after Sample has run. The default place 2 equals the tour selected above, so
        // nothing scrolls; place 5 differs and scrolls on to tour 5.
        if (place != user.mLastSelectTour) tours.vTourHorizonScroll.MoveAction(place);
    }

    static NewGolfMatching Open(Node screen, eUSER_GAME_EVENT_TYPE promotion = default)
    {
        GameUserData.main.aSelectedTour = cTour;
        Promote(promotion);
        return screen.Get<NewGolfMatching>()!;
    }

    // The default value stands for no promotion and hands over null, so an event type whose value
    // is zero can't be shown this way. Otherwise the promotion began an hour ago and ends in a day
    // by the server's clock, which makes it a running one whenever the view is opened.
    static void Promote(eUSER_GAME_EVENT_TYPE promotion)
    {
        GameUserData.main.SetUserGameEventList(promotion == default ? null : new()
        {
            aUserEventList = [new() { event_type = promotion, value = 20, count = 3, channel_list = [0], start_date = TimeUtil.ServerUtcNow.AddHours(-1), end_date = TimeUtil.ServerUtcNow.AddDays(1) }],
        });
    }

    static UserProfile Golfer(int number, bool inClan)
    {
        var golfer = Samples.Golfer(number);
        if (inClan) (golfer.aUserInfo!.aClanId, golfer.aUserInfo.aClanName, golfer.aUserInfo.aClanEmblemList) = (1, "Early Birds", [4, 2, 3, 5]);
        return golfer;
    }

    // The player's profile goes first and the opponent's second. The number also picks the weather
    // by its remainder: golfer 3 gets type 1, golfers 4 and 6 get type 0.
    static PreMatchInfo Match(int number, bool inClan = false) => new() { aChannel = cTour, aCourse = cCourse, aHole = 1, aWeatherType = number % 2, aUserProfiles = [GameUserData.main.aProfile!, Golfer(number, inClan)] };

    static void ShowRematch(Node screen)
    {
        // The match info has to name both golfers before ShowSample(true) runs, because no match
        // is passed to it here.
        GameUserData.main.aMatchInfo = new() { aMatchUsers = [new() { aProfile = GameUserData.main.aProfile }, new() { aProfile = Golfer(3, false) }] };
        Open(screen).ShowSample(true);
    }
}
