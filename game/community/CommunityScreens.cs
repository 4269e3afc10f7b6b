/*
 * Supplies a list of community screens, each an entry with a title, a prefab path and, where one
 * is given, a step that fills the created node. The sample data come from three iterators that
 * build their objects anew whenever they are enumerated. Plays makes one play for each result,
 * ShootOuts alters the first two of these, and Matches makes the records for the list of own
 * matches. MenuCommunity.Sample also draws on Plays.
 */
using static TeeSurge.CommunityLogic;

namespace TeeSurge;

/// <summary>
/// The 2 given to ShowRecent under "Own matches" is the aIdx of the second record, since Matches
/// counts from 1.
/// </summary>
sealed class CommunityScreens() : ScreenList("Community",
[
    new("Hub", "Prefab/N_Social_Main"),
    new("News", "social/events"),
    new("Own matches", "social/matches", node => node.Get<SocialReplays>()!.ShowRecent([.. Matches()], 2)),
    new("Report", "Prefab/NewPopup/N_Popup_Social_Report"),
    new("Best plays", "Prefab/N_Community_main"),
    new("Best plays, none", "Prefab/N_Community_main", node => node.Get<MenuCommunity>()!.Sample([])),
    new("A shoot-out's play", "Prefab/N_Community_main", node => node.Get<MenuCommunity>()!.Sample(ShootOuts())),
    new("Hint at a play", "Prefab/UI/N_Community_messge") { Stays = true },
    new("Plays found", "Prefab/N_Community_search"),
    new("Find a play", "Prefab/NewPopup/N_Popup_Community_search", node => node.Get<CommunitySearchPopup>()!.Init(null)),
    new("Find a play, list", "Prefab/NewPopup/N_Popup_Community_search", node =>
    {
        var popup = node.Get<CommunitySearchPopup>()!;
        popup.Init(null);
        popup.vDropDownList[2].OnClickArrow();
    }) { Stays = true },
    new("Find by clubs", "Prefab/NewPopup/N_Popup_Community_search_club", node =>
    {
        CommunityClubData.Init();
        // Stands between the two Init calls because it reads the groups of CommunityClubData and
        // the choice has to be there before the popup is set up. It picks the first two clubs of
        // the first group.
        CommunityClubData.SetSelectedClubList([.. CommunityClubData.vSpecGroupList[0].Take(2).Select(entry => entry.vSpec.aCode)]);
        node.Get<CommunityClubSelectPopup>()!.Init(null);
    }),
])
{
    /// <summary>One of each result.</summary>
    internal static IEnumerable<CommunityPlay> Plays()
    {
        (string Name, int Tour, int Course, int Hole, GolfScore Score, int Title, int Strokes)[] plays =
        [
            ("Aino", 1, 11, 1, GolfScore.HoleInOne, 9, 1), ("Somchai79", 2, 21, 3, GolfScore.Albatross, 1, 2), ("Chaewon", 3, 31, 1, GolfScore.Eagle, 5, 2), ("Old Gus", 4, 41, 2, GolfScore.Birdie, 10, 4),
        ];
        const int cup = 2;
        // The albatross below is a play of this championship, so its spec has to be loaded before
        // titles are made. Without an asset folder the tables stay as they are.
        if (ChampionShipAssetSpecTable.get.GetSpec(cup) == null && TableSource.aAssetFolder is { } assets) GameStart.LoadServerTables(assets);
        // Takes the second entry of each club type, so each type needs at least two; ElementAt
        // throws otherwise.
        var clubs = GolfClubSpecTable.get.aDefaultSpec.Values.Select(type => type.Values.ElementAt(1)).ToList();
        foreach (var (name, tour, course, hole, score, title, strokes) in plays)
        {
            // The numbers follow from the row: Old Gus, with tour 4, course 41, hole 2 and 4
            // strokes, gets GSN -4, wind force 2400, match 43 and four clubs with the values 3 to
            // 6.
            CommunityPlay play = new()
            {
                vNick = name, vTour = tour, vCourse = course, vHole = hole, vScore = (int)score, vBallId = GolfCustomBall.cDefaultBall, vWindForce = 400 * tour + 800, vMatchIdx = hole + course,
                vUserInfo = new() { aGSN = -tour, aNickname = name }, vClubIdList = [.. clubs.Take(strokes).Select((club, i) => new CommunityPlay.ClubInfo(club.aCode, 3 + i))],
            };
            (play.vIsChamps, play.vIsClanBattle) = (score == GolfScore.Albatross, score == GolfScore.Eagle);
            if (play.vIsChamps) (play.vChampsId, play.vChampsRound, play.vChampsSession) = (cup, 1, 2);
            // Needs the championship fields set above, as it branches on them. Other plays name
            // their text by number in two digits: 9 gives "Community_List_Com_Txt_09".
            play.vTitle = play.vIsChamps ? GetTitle(play, false, null) : GetTitleOf(play, $"Community_List_Com_Txt_{title:00}");
            play.vWindDirection = tour * 70_000;
            if (play.vIsClanBattle) (play.vUserInfo.aClanId, play.vUserInfo.aClanName, play.vUserInfo.aClanEmblemList) = (2, "Silver Eagles", [10, 1, 7, 1]);
            if (play.vIsChamps) CommunityPlayMgr.instance.SampleDownload(play.GetKey());
            yield return play;
        }
    }

    /// <summary>One that was close, and one that was holed.</summary>
    static IEnumerable<CommunityPlay> ShootOuts()
    {
        // Zip ends with the shorter list, so two of the four plays come out: Aino with 143 left
        // and Somchai79 with 0. Adding 1000 to their match numbers, giving 1012 and 1024, keeps
        // them apart from the plain plays.
        foreach (var (play, left) in Plays().Zip([143, 0]))
        {
            (play.vShootout, play.vIsChamps, play.vMatchIdx) = (1, false, play.vMatchIdx + 1000);
            play.vMatchRecord = new() { aShootOutYard = left, aShootoutShotIdx = 2, aShotLogs = [new() { aClubCode = 1100, aClubLevel = 1 }, new() { aClubCode = 1601, aClubLevel = 3 }] };
            yield return play;
        }
    }

    /// <summary>Won, lost, and alone.</summary>
    internal static IEnumerable<GameNetworkProtocol.MatchRecord> Matches()
    {
        for (var i = 1; i <= 3; i++)
        {
            GameNetworkProtocol.MatchRecord record = new() { aIdx = i, aPlayDate = TimeUtil.ServerUtcNow.AddHours(-i), aScore0 = 3, aScore1 = 2 + i, aWinnerGSN = i };
            (record.aMatchInfo.aCourse, record.aMatchInfo.aHole) = (11, i);
            // The third match has a single user, which makes SocialMainReplayItem hide the
            // opponent's place.
            record.aMatchInfo.aMatchUsers = i == 3 ? [new() { aProfile = Samples.Golfer(0) }] : [new() { aProfile = Samples.Golfer(0) }, new() { aProfile = Samples.Golfer(i) }];
            // The hole shown for a clan battle is the stage number modulo 100, so 408 reads as
            // hole 8.
            if (i == 3) (record.aClanBattleSeason, record.aClanBattleRound, record.aClanBattleStageId) = (6, 4, 408);
            // Six turns alternate between players 0 and 1, and both use the same shot numbers: 0,
            // 0, 1, 1, 2, 2. Only turns 4 and 5, the last of each player, carry a winning shot.
            record.aMatchReplays = [.. Enumerable.Range(0, 6).Select(turn => new GameNetworkProtocol.MatchReplay { aOrder = turn, aPlayerIdx = turn % 2, aPlayerShots = [turn / 2, turn / 2], aWinningShotID = turn > 3 ? 1 : 0 })];
            yield return record;
        }
    }
}
