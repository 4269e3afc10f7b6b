/*
 * Fills the lobby packet with news and then lets each area add its part. Register reads the rows
 * once; at each request Span decides for each row whether it is news for this player and from when
 * to when. Rows with a picture go through Announcements in the player's language, the others
 * through Words in two languages. The play of the week is searched by FindBest and remembered in
 * best, which all players share and which is renewed when the day changes.
 */
using System.Globalization;

namespace TeeSurge.Server;

/// <summary>What the lobby asks for on every entry; above all the news. Rows with a picture are announcements, the others a few words.</summary>
public sealed class LobbyNews : Area
{
    /// <summary>
    /// The names must match the second column of the news table, which is parsed into them. PassEnd
    /// is the default case in Span, so a new occasion needs its own case there or it is treated as
    /// the end of a pass.
    /// </summary>
    enum Occasion { Month, Championship, LongDrive, PassEnd, Monday, Account }

    /// <param name="Days">How long it is news, or how long before an end.</param>
    /// <param name="IsLobby">The lobby may show it by itself.</param>
    sealed record Row(int Id, string Name, Occasion When, int Days, string Picture, bool IsLobby, bool HasMark);

    /// <summary>
    /// Row 1 is announced as 1001. Eagle is the largest winner's score that counts as play of the
    /// week.
    /// </summary>
    const int FirstAnnouncement = 1000, Eagle = 3;

    List<Row> rows = [];

    public override void Register()
    {
        // Ids come from the place in the table, so a row put in between renumbers those after it.
        // An unknown occasion or a bad number throws here, while registering, and not at a
        // player's request.
        rows = World.Tables.Rows("news", (row, i) => new Row(i + 1, row[0], Enum.Parse<Occasion>(row[1]), int.Parse(row[2], CultureInfo.InvariantCulture), row[3], row[4] == "1", row[5] == "1"));
        On<HttpPacketLobbyInfo>((me, packet) =>
        {
            packet.vLobbyLogin = packet.vWantLobbyLogin;
            // Made a list because it is gone through twice below, and Span should be asked once
            // for each row.
            var news = rows.Select(row => (Row: row, Span: Span(me, row))).Where(news => news.Span != null).ToList();
            packet.vLobbyInfo.aLobbyNewsEventList = Announcements(me, news.FindAll(one => one.Row.Picture != "").ConvertAll(one => (one.Row, one.Span!.Value)), (LocalizingLanguage)packet.vLanguage);
            // Words gives null when there is no play to tell of; OfType drops it.
            packet.vLobbyInfo.aLobbyNewsList = [.. news.Where(one => one.Row.Picture == "").Select(one => Words(one.Row, one.Span!.Value)).OfType<GameNetworkProtocol.LobbyNews>()];
            foreach (var area in World.Areas) area.Lobby(me, packet);
        });
    }

    /// <summary>One of them a day is shown in the lobby, and none on the day on which somebody begins.</summary>
    List<LobbyNewsEvent> Announcements(Player me, List<(Row Row, (DateTime Start, DateTime End) Span)> news, LocalizingLanguage language)
    {
        var notices = news.FindAll(one => one.Row.IsLobby);
        var isFirstDay = me.Info.aJoinDate.Date == Now.Date && !World.Settings.Everything;
        // Counts only the notices that are news for this player now. With 4 of them, day 45 of the
        // year gives 45 % 4 = 1, the second; the next day has the third.
        var today = notices.Count == 0 || isFirstDay ? null : notices[Now.DayOfYear % notices.Count].Row;
        return news.ConvertAll(one => new LobbyNewsEvent
        {
            aId = FirstAnnouncement + one.Row.Id, aExposurePriority = one.Row.Id, aTitle = Text(language, $"News_{one.Row.Name}_Title"), aLobbyNotice = one.Row == today ? 1 : 0, aNewsNotice = 1,
            aShowEventMark = one.Row.HasMark ? 1 : 0, aStartDate = one.Span.Start, aEndDate = one.Span.End,
            aEventDesc = new()
            {
                aId = FirstAnnouncement + one.Row.Id, aLanguage = (int)language, aImageLobby = one.Row.IsLobby ? one.Row.Picture : "", aImageTitle = one.Row.Picture,
                aText = Text(language, $"News_{one.Row.Name}_Text", World.Area<Coupons>().Current ?? ""),
            },
        });
    }

    GameNetworkProtocol.LobbyNews? Words(Row row, (DateTime Start, DateTime End) span)
    {
        // For a Monday row the span starts on the Monday that ends the week to search. BestBefore
        // remembers the answer for the day, also when there was no play, so the store is searched
        // once a day.
        var best = row.When == Occasion.Monday ? BestBefore(span.Start) : null;
        if (row.When == Occasion.Monday && best == null) return null;
        GameNetworkProtocol.LobbyNews news = new() { aStartDate = span.Start, aEndDate = span.End };
        // The keys are the languages' names in small letters, "english" and "korean".
        foreach (var language in (LocalizingLanguage[])[LocalizingLanguage.English, LocalizingLanguage.Korean])
            news.aContents[language.ToString().ToLowerInvariant()] = new()
            {
                aTitle = Text(language, $"News_{row.Name}_Title"),
                aMessage = best == null ? Text(language, $"News_{row.Name}_Text") : Text(language, $"News_{row.Name}_Text", best.aMatchInfo.aMatchUsers[best.aWinnerPlayerIdx].aProfile?.aUserInfo?.aNickname ?? "",
                    Text(language, "HoleInType_" + (GolfScore)best.aWinnerScore), Hole(language, best.aMatchInfo)),
            };
        return news;
    }

    /// <summary>
    /// Every text passes through Format, even without values: a brace meant as a brace must be
    /// doubled in the tables, and a placeholder without a value throws.
    /// </summary>
    string Text(LocalizingLanguage language, string key, params object[] values) => string.Format(CultureInfo.InvariantCulture, World.Tables.Text(language, key), values);

    /// <summary>
    /// An unknown map leaves the place empty and the rest of the message stands.
    /// </summary>
    string Hole(LocalizingLanguage language, MatchInfo match) =>
        GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(match.aCourse, match.aHole)) is { } map ? $"{Text(language, map.aMapNameKey)} {map.aHole}" : "";

    (DateTime Day, MatchRecord? Play) best;

    /// <summary>The rarest play of the week before, the same for everybody. Each night old matches are cleared away.</summary>
    MatchRecord? BestBefore(DateTime monday) => best.Day == Now.Date ? best.Play : (best = (Now.Date, FindBest(monday))).Play;

    /// <summary>
    /// From seven days before the Monday up to, but without, the Monday itself. The lowest score
    /// wins and among equals the highest idx: of 3, 2 and 2 it is the later 2. Null if nobody had
    /// such a play.
    /// </summary>
    MatchRecord? FindBest(DateTime monday) => World.Area<Recorder>().Read("""
        SELECT doc FROM played WHERE json_extract(doc, '$.feat') IS NOT NULL AND json_extract(doc, '$.winner_gsn') <> 0 AND json_extract(doc, '$.winner_score') BETWEEN 1 AND @2 AND date >= @0 AND date < @1
        ORDER BY json_extract(doc, '$.winner_score'), idx DESC LIMIT 1
        """, ParseUtil.Text(monday.AddDays(-7)), ParseUtil.Text(monday), Eagle).FirstOrDefault();

    /// <summary>From when to when it is news for a player; none while it isn't.</summary>
    (DateTime Start, DateTime End)? Span(Player me, Row row)
    {
        // Month goes back to the first: on the 14th, 1 - 14 = -13 days. Monday goes back to the
        // week's Monday: Wednesday is 3, (3 + 6) % 7 = 2 days; Sunday is 0 and goes back 6. Days
        // counts forward from such a start, but back from the end of a pass. The start belongs to
        // the span, the end doesn't.
        var today = Now.Date;
        (DateTime Start, DateTime End)? span = row.When switch
        {
            Occasion.Month => From(today.AddDays(1 - today.Day)),
            Occasion.Monday => From(today.AddDays(-(((int)today.DayOfWeek + 6) % 7))),
            Occasion.Account => From(me.Info.aJoinDate),
            Occasion.Championship => World.Area<Championship>().SessionEnd(me) is { } end ? (today, end) : null,
            Occasion.LongDrive => World.Area<Promotions>().List(me).aUserEventList.Find(one => one.event_type == eUSER_GAME_EVENT_TYPE.LONG_DRIVE && one.start_date <= Now) is { } drive ? (drive.start_date, drive.end_date) : null,
            _ => Passes.SeasonEnd(me) is { } end ? (end.AddDays(-row.Days), end) : null,
        };
        if (span is var (start, over) && start <= Now && Now < over) return span;
        // For developers the play of the week is one of today.
        return World.Settings.Everything ? (row.When == Occasion.Monday ? today.AddDays(1) : today, today.AddDays(2)) : null;

        (DateTime, DateTime) From(DateTime start) => (start, start.AddDays(row.Days));
    }
}
