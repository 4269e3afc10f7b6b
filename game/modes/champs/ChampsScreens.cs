/*
 * Lists the championship's screens with made-up data, so that each can be looked at without a
 * server. An entry names a layout and, where needed, a callback that fills it. Most callbacks go
 * through Stand, which overwrites the event table and the player's championship data; it has to
 * run before the popup's Init, because the popups read that shared data. Page, Rule, Result and
 * the Show methods add what their own screen needs.
 */
using System.Collections;
using System.Globalization;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>
/// The numbers given to Page are division, round and holes played; division 0 shows a player who
/// hasn't entered.
/// </summary>
sealed class ChampsScreens() : ScreenList("Championship",
[
    new("Choose a division", cPage, screen => Page(screen, 0, 1, 0)) { Stays = true },
    new("Choose a division, the fee is lower", cPage, screen => Page(screen, 0, 1, 0, true)) { Stays = true },
    Rule("tee", 0), Rule("wind", 1), Rule("arrow", 2),
    new("Qualifying", cPage, screen => Page(screen, 2, 1, 1)) { Stays = true },
    new("Opening round", cPage, screen => Page(screen, 3, 2, 4)) { Stays = true },
    new("Final, all holes played", cPage, screen => Page(screen, 4, 3, 9)) { Stays = true },
    new("Out in the qualifying", cPage, screen => Page(screen, 1, 2, 3, isOut: true)) { Stays = true },
    new("Rewards", cPage, screen => Page(screen, 2, 1, 1, tab: 1)) { Stays = true },
    new("Rounds", cPage, screen => Page(screen, 2, 2, 1, tab: 2)) { Stays = true },
    new("A bag in winter", "Prefab/NewPopup/N_Popup_Box_Info_none_btn", screen =>
    {
        Samples.Holiday(true);
        var popup = screen.Get<GolfBoxPopup>()!;
        popup.Init(12400301, Words.Of("Championship_Tab_Rewards"), false);
        popup.SetChristmasEvent(GameConfig.get.aChristmas_Event_Championship_Opendate, GameConfig.get.aChristmas_Event_Championship_Closedate);
    }),
    new("Enter", cPopups + "start", screen => { Stand(0, 1, 0); screen.Get<ChampionShipEnterPopup>()!.Init(2); }),
    new("Rules", cPopups + "tutorial"),
    new("Rules in short", "modes/champs_rules"),
    new("Next hole", cPopups + "play2", screen => ShowHole(screen.Get<ChampionShipPlayHole>()!)),
    new("Score card", cPopups + "score"),
    new("Round passed", cPopups + "result", screen => Result(screen, 1, CHAMPS_RESULT.PASS, 7)),
    new("Round failed", cPopups + "result", screen => Result(screen, 2, CHAMPS_RESULT.FAIL, 14)),
    new("Final won", cPopups + "result", screen => Result(screen, 3, CHAMPS_RESULT.PASS, 1)),
    new("Next round", cPopups + "round", screen => { Stand(2, 2, 0); screen.Get<ChampionShipRoundPopup>()!.Init(); }),
    new("Better place", cPopups + "rankchange") { Time = 5 },
    new("Trophy", cTrophy, screen => Trophy(screen, 2, 1, 3)) { Stays = true, Time = 6 },
    new("Trophy of the opening round", cTrophy, screen => Trophy(screen, 4, 14, 2)) { Stays = true, Time = 6 },
])
{
    const string cPage = "Prefab/Championship", cPopups = "Prefab/NewPopup/N_Popup_championship_", cTrophy = "Prefab/N_Championship_Trophy_Main";
    // The event row, the player's row and the trophy's history must name the same event and cup,
    // so they share these two.
    const int cUid = 41001, cCup = 2;

    /// <summary>Puts the player into a championship, beside which the other events run.</summary>
    /// <param name="pRound">The one that is on.</param>
    /// <param name="pPlayed">Holes that he has played in it.</param>
    /// <param name="pRank">His place; the table fits it.</param>
    internal static void Stand(int pDivision, int pRound, int pPlayed, int pRank = 19, bool pIsOut = false)
    {
        if (ChampionShipAssetSpecTable.get.GetSpec(cCup) == null && TableSource.aAssetFolder is { } assets) GameStart.LoadServerTables(assets);
        // Qualifying lasts two days, the opening round and the final one day each. Starting 0.6,
        // 2.6 or 3.6 days ago therefore puts the present into round 1, 2 or 3.
        var start = TimeUtil.UtcNow.AddDays(-(pRound == 1 ? 0.6 : pRound + 0.6));
        string At(double days) => start.AddDays(days).ToString("yyyy-MM-ddTHH:mm:ss.fffZ", CultureInfo.InvariantCulture);
        // The content column is JSON inside CSV: its quotes are doubled, and its outer braces are
        // inserted as strings because a bare brace would begin an interpolation. The line ends are
        // forced to CRLF whatever the source file has.
        EventSpecTable.get.DeserializeServerCSV($"""
            event_uid,event_idx,event_type,shard,active_start_date,active_end_date,start_date,end_date,content
            {cUid},1,4,1,{At(0)},{At(4)},{At(0)},{At(4)},"{"{"}""id"":{cCup},""QualifyingCount"":2,""QualifyingTime"":86400,""OpeningActivate"":1,""OpeningTime"":86400,""OpeningUser"":20,""FinalTime"":86400,""FinalUser"":10,""QualifyingHole"":3,""OpeningHole"":6,""FinalHole"":9,""Admission"":""100,500,2000,8000""{"}"}"
            50001,1,5,1,{At(0)},{At(4)},{At(0)},{At(3.95)},1
            60001,1,6,1,{At(0)},{At(4)},{At(0)},{At(3.95)},1
            70001,1,2,1,{At(0)},{At(4)},{At(0)},{At(3.95)},1

            """.ReplaceLineEndings("\r\n"));
        var champs = GameUserData.main.aChampsData;
        // A player who is out stays in the round that he failed, one before the round that is on.
        var mine = pIsOut ? pRound - 1 : pRound;
        champs.mServerOpen = true;
        champs.SetChampsInfo(pDivision == 0 ? null : $"{cUid},1,{cCup},1,{pDivision},{mine},1,{(pIsOut ? 1 : 0)}", null);
        // Keys are the round followed by 1. In round 3 this gives 11 and 21 as passed and 31 as
        // not complete; for a player who is out the last one is failed.
        champs.mMyChampsResult = pDivision == 0 ? [] : Enumerable.Range(1, mine).ToDictionary(round => $"{round}1", round => round < mine ? CHAMPS_RESULT.PASS : pIsOut ? CHAMPS_RESULT.FAIL : CHAMPS_RESULT.NOT_COMPLETE);
        champs.SetServerData(pDivision == 0 ? null : Table(mine, pPlayed, pRank));
        GameUserData.main.aStatistics = new() { ["score_2"] = 0.4, ["score_3"] = 4.2, ["score_4"] = 41, ["score_5"] = 43.5, ["score_6"] = 10.9 };
    }

    static ChampsScoreDic Table(int pRound, int pPlayed, int pRank)
    {
        ChampsScoreDic table = new();
        // Golfers and holes match the event row in Stand: 20 and 10 users, and 3, 6 and 9 holes.
        var (golfers, holes) = pRound switch { 1 => (40, 3), 2 => (20, 6), _ => (10, 9) };
        for (var i = 1; i <= golfers; i++)
        {
            // The default place 19 becomes 10 in the final, which has only ten rows; without this
            // the player would be missing.
            var isMine = i == Math.Min(pRank, golfers);
            // Falling from eagles to bogeys through the table.
            var total = (int)MathF.Round(-holes + 2f * holes * (i - 1) / (golfers - 1));
            var played = isMine ? pPlayed : Math.Max(1, holes - i % 3);
            // Spreads the total over the holes played, the remainder going to the first ones.
            // Golfer 2 of the opening round has -5 over 4 holes: -2, -1, -1, -1. With no holes
            // played the list is empty, and Math.Max keeps the division from failing.
            var scores = Enumerable.Range(0, played).Select(hole => total / Math.Max(1, played) + (hole < Math.Abs(total) % Math.Max(1, played) ? Math.Sign(total) : 0)).ToList();
            var golfer = Samples.Golfer(isMine ? 0 : i);
            // Others get negative numbers, so each has a key of its own. Earlier rounds get the
            // same fixed scores, and AfterRead is called by hand because this score wasn't read
            // from a reply.
            ChampsScore score = new()
            {
                aGsn = isMine ? (int)GameUserData.main.aGSN : -i, aIsBot = !isMine, aNickname = golfer.aUserInfo!.aNickname, aClanName = "", aPlayed = played, aTotalScore = scores.Sum(), aRound = pRound, aSession = 1,
                aScores = "[" + string.Join(',', Enumerable.Range(1, pRound).Select(round => round == pRound ? $"[{string.Join(',', scores)}]" : "[0,-1,0]")) + "]",
            };
            ((IWireHook)score).AfterRead(true);
            table.aChampScoreDic[score.aGsn] = score;
        }
        return table;
    }

    static void Page(Node screen, int division, int round, int played, bool isCheap = false, bool isOut = false, int tab = 0)
    {
        Stand(division, round, played, pIsOut: isOut);
        // Set for each page, with null too, so that the lower fee of one entry doesn't stay for
        // the next.
        GameUserData.main.SetUserGameEventList(!isCheap ? null : new()
        {
            aUserEventList = [new() { event_type = eUSER_GAME_EVENT_TYPE.CHAMS_FEE, value = 30, channel_list = [0], start_date = TimeUtil.ServerUtcNow.AddHours(-1), end_date = TimeUtil.ServerUtcNow.AddDays(1) }],
        });
        Samples.Holiday(isCheap || tab > 0);
        var page = screen.Get<ChampionShipMain>()!;
        page.mShowTutorial = true;
        page.PlayAnim(false, () => { });
        if (tab > 0) page.vProgress.vTabs.Choose(tab);
    }

    static ScreenEntry Rule(string name, int rule) => new($"Choose a division, its {name}", cPage, screen =>
    {
        Page(screen, 0, 1, 0);
        var entry = screen.Get<ChampionShipMain>()!.vEntry;
        entry.vTabs.Choose(3);
        // The routine runs on the entry view and waits half a second before it taps.
        entry.Run(Tap());

        // Its tail needs the rules in their places.
        IEnumerator Tap()
        {
            yield return Wait.Seconds(0.5f);
            screen.AllBelow<TourRule>(true).First().OnClickTourRule(rule);
        }
    }) { Stays = true, Time = 1.5f };

    static void ShowHole(ChampionShipPlayHole popup)
    {
        // One hole of the qualifying is played, so the popup announces hole 2.
        Stand(2, 1, 1);
        popup.Init(GolfTourSpecTable.get.GetSpec(2)!, GolfMapSpecTable.get.GetSpec(311)!, 201, 1, 0, $"{Words.Of("Common_Hole")} 2", () => { });
    }

    internal static void ShowCard(ChampionShipScoreCard popup)
    {
        // Has to come first: the card takes its data from what Stand has just stored.
        Stand(2, 2, 4);
        popup.Init(2, GameUserData.main.aChampsData.GetSortedMyChampsInfo()!);
    }

    static void Result(Node screen, int round, CHAMPS_RESULT result, int rank)
    {
        // round * 3 is the full number of holes, 3, 6 or 9, so the round is finished.
        Stand(2, round, round * 3, rank);
        // Comes after Stand, which passes null as the second row and would wipe this one.
        GameUserData.main.aChampsData.SetChampsInfo($"{cUid},1,{cCup},1,2,{round},1,{(int)result}", $"{cUid},1,{cCup},1,2,{round},1,{(int)result}");
        screen.Get<ChampionShipResultPopup>()!.Init();
    }

    internal static void ShowClimb(ChampionShipRankChangePopup popup)
    {
        // The qualifying table has 40 rows, so place 18 has others above and below it.
        Stand(2, 1, 2, 18);
        popup._Init(24, 0);
    }

    // Needs no Stand, because the trophy takes its values from the history in the reward.
    static void Trophy(Node screen, int division, int rank, int round) =>
        screen.Get<ChampionShipTrophyEffect>()!.Init(new() { vHistory = new(cUid, cCup, division, rank, round) }, () => { });
}
