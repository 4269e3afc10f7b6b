/*
 * Lists the clan screens and popups that can be shown with made-up data, and makes much of that
 * data. An entry pairs a title with the path of what to show and, where needed, a callback that
 * brings the node into the wanted state. Some callbacks call the Sample methods of the node's own
 * components, others the Show methods below, which fill rows and tiles from Record, Clan or values
 * worked out in place. Everything but the login times is computed from fixed numbers, so a screen
 * looks alike each time.
 */
namespace TeeSurge;

/// <summary>
/// The list is an argument to the base constructor, where no instance exists yet, so its callbacks
/// can only use static members. Several entries share one path and differ only in their callback,
/// so a changed path has to be changed in each of them.
/// </summary>
sealed class ClanScreens() : ScreenList("Clans",
[
    new("Emblems", "clan/emblems", ShowEmblems) { Stays = true },
    new("Clans in a list", "clan/rows", ShowRows) { Stays = true },
    new("Smaller parts", "clan/cells", ShowCells) { Stays = true },
    new("Find one", "Prefab/MenuClan", node => node.Get<MenuClan>()!.Sample(false)) { Stays = true },
    new("Members", "Prefab/MenuClan", node => node.Get<MenuClan>()!.Sample(true)) { Stays = true },
    new("Cards are counted", "Prefab/MenuClan", node =>
    {
        // The page is first put into its member state, then the battle inside that member part
        // gets its own sample.
        node.Get<MenuClan>()!.Sample(true);
        node.Get<MenuClan>()!.vClanMember.vBattle.Sample(ClanBottomState.ROUND_TALLY);
    }) { Stays = true },
    new("Guide to find one", "Prefab/MenuClan", node => ShowGuide(node, false)) { Stays = true },
    new("Guide to find one, end", "Prefab/MenuClan", node => ShowGuide(node, false, 3)) { Stays = true },
    new("Guide for members", "Prefab/MenuClan", node => ShowGuide(node, true)) { Stays = true },
    new("League", "Prefab/MenuClan", node => ShowTab(node, 2)) { Stays = true },
    new("Road", "Prefab/MenuClan", node => ShowTab(node, 0)) { Stays = true },
    new("Road's end", "Prefab/MenuClan", node =>
    {
        ShowTab(node, 0);
        node.Get<MenuClan>()!.vClanMember.vPoint.Sample(390);
    }) { Stays = true },
    new("Week's end", "clan/league_result"),
    new("Another division", "clan/league_change") { Stays = true },
    new("Week is counted", "clan/league_counting"),
    new("Divisions", "Prefab/NewPopup/N_Popup_Clan_League_info"),
    new("Points gained", "clan/points_gained") { Stays = true }, // not before the points have arrived
    new("Found", "Prefab/MenuClan", node => node.Get<MenuClan>()!.SampleFound()) { Stays = true },
    new("Its name", "Prefab/MenuClan", node => node.Get<MenuClan>()!.SampleCreate(0)) { Stays = true },
    new("Its emblem", "Prefab/MenuClan", node => node.Get<MenuClan>()!.SampleCreate(1)) { Stays = true },
    new("Its nation", "Prefab/MenuClan", node => node.Get<MenuClan>()!.SampleCreate(2)) { Stays = true },
    new("Its style", "Prefab/MenuClan", node => node.Get<MenuClan>()!.SampleCreate(3)) { Stays = true },
    new("Who may join", "Prefab/MenuClan", node => node.Get<MenuClan>()!.SampleCreate(4)) { Stays = true },
    new("Its greeting", "Prefab/MenuClan", node => node.Get<MenuClan>()!.SampleCreate(5)) { Stays = true },
    new("All set", "Prefab/MenuClan", node => node.Get<MenuClan>()!.SampleCreate(6)) { Stays = true },
    new("Founded", "Prefab/NewPopup/N_Clan_Main_Create_Success") { Stays = true }, // it closes by itself
    new("Another name", "Prefab/NewPopup/N_Popup_Clan_name", node => Edit(node)),
    new("Another emblem", "Prefab/NewPopup/N_Popup_Clan_Emblum", node => Edit(node)),
    new("Another greeting", "Prefab/NewPopup/N_Popup_Clan_Info_Edit", node => Edit(node)),
    new("Requests", "Prefab/NewPopup/N_Popup_Clan_Mail"),
    new("Answers", "Prefab/NewPopup/N_Popup_Clan_Mail", node => node.Get<ClanMailPopup>()!.Sample(false)),
    new("In a golfer's profile", "popup/profile", node => node.Get<PlayerProfilePopup>()!.SampleClan()),
    new("Search", "Prefab/NewPopup/N_Popup_Clan_Search"),
    new("One of several", "Prefab/NewPopup/N_Popup_Clan_Choice"),
    new("One of several, none yet", "Prefab/NewPopup/N_Popup_Clan_Choice", node => node.Get<ClanChoicePopup>()!.SampleQuestion()),
    new("A clan", "Prefab/NewPopup/N_Popup_Clan_Profile"),
    new("The own clan", "Prefab/NewPopup/N_Popup_Clan_Profile", node => node.Get<ClanProfilePopup>()!.SampleMaster()),
    new("Its golfers", "Prefab/NewPopup/N_Popup_Clan_MemberList"),
    new("Benefits", "Prefab/NewPopup/N_Popup_Clan_Main_reward"),
    new("Leave?", "Prefab/NewPopup/N_Popup_Clan_Comm"),
    new("What a win pays", "Prefab/NewPopup/N_Popup_Clan_Comm", node => node.Get<ClanCommPopup>()!.InitWin()),
    new("Another captain", "Prefab/NewPopup/N_Popup_Clan_Comm", node => node.Get<ClanCommPopup>()!.SampleOfCaptain()),
    new("Chat", "clan/chat", node => node.Get<ClanChatSystem.ClanInnerChat>()!.Sample()) { Stays = true },
    new("Chat over a keyboard", "clan/chat", node => node.Get<ClanChatSystem.ClanInnerChat>()!.SampleInput()) { Stays = true },
    new("Battle", "clan/battle", node => node.Get<ClanMainMatch>()!.Sample(false)) { Stays = true },
    new("Battle's card", "clan/battle", node => node.Get<ClanMainMatch>()!.Sample(true)) { Stays = true },
    new("Battle in winter", "clan/battle", node => { Samples.Holiday(true); node.Get<ClanMainMatch>()!.Sample(false); }) { Stays = true },
    new("Battle's card in winter", "clan/battle", node => { Samples.Holiday(true); node.Get<ClanMainMatch>()!.Sample(true); }) { Stays = true },
    new("Battle's round", "Prefab/NewPopup/N_Popup_Clan_Round_Result"),
    new("Battle's versus", "Prefab/NewPopup/N_Popup_Clan_Versus") { Stays = true, Time = 1.4f },
    new("Battle's covered score", "Prefab/NewPopup/N_Popup_Clan_Score_Open"),
    new("Battle's best of a hole", "Prefab/NewPopup/N_Popup_Clan_Hole_Ranking"),
    new("Battle's ranking", "Prefab/NewPopup/N_Popup_Clan_Battle_Ranking"),
    new("Battle's rewards", "Prefab/NewPopup/N_Popup_Clan_Battle_Rewards"),
    new("Battle's rewards in winter", "Prefab/NewPopup/N_Popup_Clan_Battle_Rewards", node => { Samples.Holiday(true); node.Get<ClanBattleRewardPopup>()!.Sample(); }),
    new("Battle's season", "Prefab/NewPopup/N_Popup_Clan_Battle_Season"),
    new("Battle's rules", "Prefab/NewPopup/N_Popup_Clan_Battle_Rules"),
    new("Battle's rules, end", "Prefab/NewPopup/N_Popup_Clan_Battle_Rules", node =>
    {
        // Starts from the same popup as the entry before, sets up its sample and then goes one
        // step on, as a click on Next would.
        node.Get<ClanMatchRoundTutorial>()!.Sample();
        node.Get<ClanMatchRoundTutorial>()!.OnClickNext();
    }),
    new("Battle's marks", "Prefab/NewPopup/N_Popup_Clan_Hole_Rules"),
])
{
    // Upper ends of the emblem numbers, which start at 1. Hence the form 1 + n % c below: with 12
    // icons, n = 11 gives 12 and n = 12 gives 1 again.
    const int cIcons = 12, cGrounds = 8, cColors = 10;

    // Lengths run from 1 to 17 characters, with an accent and Hangul among them, so lists drawn
    // from these names meet short, long and non-Latin text.
    static readonly string[] sNames = ["Early Birds", "Silver Eagles", "Night Owls", "Die Bunkerfreunde", "Café du Green", "나이스샷", "W"];

    /// <summary>A made-up clan, each number a different one.</summary>
    public static ClanInfoData Clan(int number) => new(Record(number));

    // The number must not be negative, as it picks the name by remainder. Number 7 takes the first
    // name again but has ID 8 and a full clan of 12 out of 12. The nation stays within 1 to 42:
    // number 9 gives 1 + 45 % 42 = 4. Points fall by 70 a step and drop below zero from number 19
    // on.
    public static Clan Record(int number) => new()
    {
        aID = number + 1, aName = sNames[number % sNames.Length], aNation = 1 + number * 5 % 42, aMemNo = 5 + number % 8, aMemMax = 12, aPoint = 1310 - number * 70,
        aEmblem01 = 1 + number % cIcons, aEmblem02 = 1 + number % 3, aEmblem03 = 1 + number % cGrounds, aEmblem04 = 1 + number * 3 % cColors,
        aDivision = eClanDivision.DIVISION_3, aJoinType = Clan_Jointype.Auto, aCharacter = Clan_Tendency.Middle, aMsg = Words.Of("Clan_Desc_Sample_1"),
    };

    /// <summary>Made-up golfers of one clan.</summary>
    public static (List<ClanUserInfoData> Members, List<DetailClanUserProfile> Profiles) Members()
    {
        string[] names = ["Nora Lind", "Tomo", "Mia", "Old Gus", "Bruno", "Lila Moon", "민준", "Jack"];
        // Minutes since the last login, one for each name above, so both arrays must keep the same
        // length. Zero also marks the golfer as connected; 185 is a little over three hours, 9000
        // a little over six days.
        double[] minutes = [0, 0, 5, 20, 185, 1500, 2900, 9000];
        // The aGSN of i + 1 ties a golfer's points, user record and profiles together, so all of
        // them must count alike. Points run from 412 down to 83.
        var points = names.Select((_, i) => new ClanLeagueUser { aGSN = i + 1, aPoint = 412 - i * 47 }).ToList();
        return (names.Select((name, i) => new ClanUserInfoData(new ClanUser { aGSN = i + 1, aAuth = i == 0 ? eClanUserAuth.MASTER : i == 1 ? eClanUserAuth.MANAGER : eClanUserAuth.NONE },
                new ClanUserProfile { aGSN = i + 1, aNickname = name, aLoginDate = TimeUtil.UtcNow.AddMinutes(-minutes[i]), aConnected = minutes[i] == 0 }, points)).ToList(),
            names.Select((name, i) => new DetailClanUserProfile { vProfile = new() { aUserInfo = new() { aGSN = i + 1, aNickname = name, aCurrentLeague = "1005" } } }).ToList());
    }

    // Serves the name, emblem and greeting popups alike through their common ClanCreateBase. The
    // callback does nothing, so whatever is handed to it is dropped.
    static void Edit(Node popup) => popup.Get<ClanCreateBase>()!.Edit(new(Clan(1)), _ => { });

    // The page is sampled with the same isMember that picks the guide, so the guide belongs to the
    // half of the page that was set up. Without a step it begins at 0.
    static void ShowGuide(Node page, bool isMember, int step = 0)
    {
        var menu = page.Get<MenuClan>()!;
        menu.Sample(isMember);
        (isMember ? menu.vClanMember.vGuide : menu.vClanNonMember.vGuide).Sample(step);
    }

    // The tabs belong to the member part, so the page is sampled as a member's before one is
    // chosen.
    static void ShowTab(Node page, int tab)
    {
        page.Get<MenuClan>()!.Sample(true);
        page.Get<MenuClan>()!.vClanMember.vTabs.Choose(tab, true);
    }

    /// <summary>A made-up division; the player's clan is the third.</summary>
    public static ClanLeagueRank League()
    {
        // Places count from 0 while ranks and clan IDs count from 1, so place 2 is clan 3 at rank
        // 3 with 1482 - 242 = 1240 points. Clans and league entries are matched by aClanID. Ranks
        // 1 and 2 are listed for promotion, 7 and 8 for relegation.
        var places = Enumerable.Range(0, 8).ToList();
        return new()
        {
            vLeagueSeason = 6, vDivision = (int)eClanDivision.DIVISION_3, vTopRank = [], vPromotionRank = [1, 2], vNearRank = [.. places.Select(i => i + 1)], vRelegationRank = [7, 8],
            vClans = places.ConvertAll(Record), vClanLeagues = places.ConvertAll(i => new ClanLeague { aClanID = i + 1, aFinalRank = i + 1, aPoint = 1482 - i * 121, aDivision = eClanDivision.DIVISION_3, aNextDivision = eClanDivision.DIVISION_3, aSeason = 6 }),
        };
    }

    static void ShowRows(Node screen)
    {
        // Seven rows use each made-up name once. The points are passed separately and are not the
        // clan's own: place 1 shows 1240, though its record has 1310. Only place 4 gets the final
        // flag.
        var rows = Enumerable.Range(1, 7).ToList();
        Rows.Fill(screen.GetBelow<ClanRow>()!.Node, rows, (row, place) => row.Get<ClanRow>()!.Init(Clan(place - 1), place, 1310 - place * 70, place == 4));
    }

    static void ShowCells(Node screen)
    {
        // The rank stays within 1 to 8: season 6 gives 1 + 18 % 8 = 3, season 5 gives 8. The
        // division is counted on from DIVISION_1 by the season's number.
        ClanLeague Season(int number) => new() { aSeason = number, aFinalRank = 1 + number * 3 % 8, aDivision = eClanDivision.DIVISION_1 + number };
        // The closing null shows the row for a season without a record.
        Rows.Fill(screen.Child("Records")!.Child("Record")!, new[] { Season(6), Season(5), Season(4), Season(3), null }, (row, record) => row.Get<ClanLeagueRecordItem>()!.Init(record));
        // The index starts at -1 and is passed on as it is. Addition binds tighter than the shift,
        // so the points are 1310, 655, 327 and 163 for seasons 6 down to 3; the fifth row gets
        // null.
        Rows.Fill(screen.Child("Points")!.Child("Row")!, Enumerable.Range(-1, 5), (row, i) =>
            row.Get<PlayerProfileClanSeasonItem>()!.Init(i == 3 ? null : new() { aSeason = 5 - i, aPoint = 1310 >> i + 1 }, i));
        // Seasons 6 to 4 have 0, 1 and 2 eagles, so a zero is among them; the fourth row gets
        // null.
        Rows.Fill(screen.Child("Battles")!.Child("Row")!, Enumerable.Range(-1, 4), (row, i) =>
            row.Get<PlayerProfileClanMatchItem>()!.Init(i == 2 ? null : new() { aSeason = 5 - i, aEagles = i + 1, aBirdies = 9 - i, aPars = 14 + i }, i));
        // Zero minutes stands for a golfer who is connected now; the others were last seen 40
        // minutes, about three hours and about two days ago.
        Rows.Fill(screen.Child("Times")!.Child("Row")!, (double[])[0, 40, 185, 2890], (row, minutes) => row.Get<ClanLastConnect>()!.Init(TimeUtil.UtcNow.AddMinutes(-minutes), minutes == 0));
        screen.GetBelow<ClanCreateEmblem>()!.Init(new("", [5, 3, 7, 7], 0, 0, 1, ""), null, null);
    }

    // Each group is a block of tiles: their size, the distance from one to the next, the block's
    // distance from the top, its columns and its number of tiles. A new block needs a Down below
    // the last row of the one above it.
    static void ShowEmblems(Node screen)
    {
        (int Size, int Step, int Down, int Across, int Count)[] groups = [(236, 264, 24, 4, cIcons), (80, 87, 1000, cIcons, cIcons), (40, 87, 1100, cIcons, cIcons), (80, 87, 1210, cIcons, cIcons), (40, 87, 1310, cIcons, cIcons), (60, 104, 1420, 10, 30)];
        var emblems = groups.SelectMany(group => Enumerable.Range(0, group.Count).Select(i => (group, i)));
        Rows.Fill(screen.Child("Emblem")!, emblems, (node, emblem) =>
        {
            var ((size, step, down, across, _), i) = emblem;
            node.Rect!.Size = new(size, size);
            // Tiles run left to right and then down, which is negative y. In the first group tile
            // 5 has column 1 and row 1, so it lies at 24 + 264 = 288 and -24 - 264 = -288.
            node.Rect.Position = new(24 + i % across * step, -down - i / across * step);
            // Steps of 7 and 3 share no factor with 10, so ten tiles in a row get ten different
            // colours. Down shifts the grounds between groups: the two rows of size 80 have equal
            // icons and colours, but their first tiles have grounds 1 and 3. Moving a group
            // therefore changes its emblems too.
            node.Get<ClanEmblemIcon>()!.Init(1 + i % cIcons, 1 + (size == 80 ? i : i * 7) % cColors, 1 + (i + down) % cGrounds, 1 + (i * 3 + down) % cColors);
        });
    }
}
