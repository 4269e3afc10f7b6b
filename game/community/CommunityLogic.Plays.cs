/*
 * Turns replies of the server into the lists of plays in vCommunityPlay, one for each type, and
 * looks plays up in them. The Parse methods replace a list and the Append methods add a page; both
 * let Build match the entries with their records. Recommended plays then get a comment from Title,
 * while championship and search plays are put in order by date.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

public static partial class CommunityLogic
{
    /// <summary>After a start another golfer may be here, or the comments speak another language.</summary>
    public static void Forget()
    {
        ClearAllCommunityPlays();
        vCommunityFlag.SetFlags(true);
        ClearLastSearchCond();
        CommunityPlayMgr.instance.vLastPlayKey = "";
    }

    public static void ClearAllCommunityPlays()
    {
        // The lists are emptied, not replaced. CommRecommendList works on the same list object, so
        // its rows have to be filled anew after a change here.
        foreach (var list in vCommunityPlay.Values) list.Clear();
    }

    public static void ClearCommunityPlay(PlayType pType) => vCommunityPlay[pType].Clear();

    /// <summary>The lobby's recommendations. A play that was listed already keeps its comment.</summary>
    public static void ParseRecommendPacket(List<CommunityRecommend>? pRecommends, List<MatchRecord>? pRecords, List<MatchRecord>? pBaseRecords, int pReason = 0)
    {
        var list = vCommunityPlay[PlayType.Recommend];
        Dictionary<string, string> titles = [];
        // The comments have to be saved before the list is cleared. If a key comes twice, the
        // first one counts.
        foreach (var play in list) titles.TryAdd(play.GetKey(), play.vTitle);
        list.Clear();
        list.AddRange(Build(nameof(ParseRecommendPacket), pRecommends, one => one.aMatchIdx, one => one.aBaseBot == 1 ? pBaseRecords : pRecords, (one, record) => CommunityPlay.Of(one, record, false)));
        Title(list);
        // Runs after Title, which has given each play a new comment; only plays that weren't
        // listed keep that one.
        foreach (var play in list) play.vTitle = titles.GetValueOrDefault(play.GetKey(), play.vTitle);
    }

    /// <summary>Adds a further page and says how many plays it brought.</summary>
    public static int AppendRecommendPacket(HttpPacketCommunityRecommends pPacket)
    {
        var more = Build(nameof(AppendRecommendPacket), pPacket.vRecommends, one => one.aMatchIdx, _ => pPacket.vMatchRecords, (one, record) => CommunityPlay.Of(one, record, false));
        Title(more);
        var list = vCommunityPlay[PlayType.Recommend];
        // FindHinted may have put a play in front before its own page came. When that page
        // arrives, the play is left out here.
        list.AddRange(more.Where(play => !list.Exists(known => known.vIsHinted && known.vMatchIdx == play.vMatchIdx)));
        // Counts a hinted play too although it wasn't added again: a page of 10 with one of those
        // adds 9 and returns 10.
        return more.Count;
    }

    /// <summary>The play that a hint leads to comes first, also if the list lacks it, since it stands on a later page.</summary>
    /// <returns>Its place; -1 if it can't be shown.</returns>
    public static int FindHinted(long pMatchIdx, CommunityPlay? pPlay)
    {
        var plays = vCommunityPlay[PlayType.Recommend];
        if (GetIndexByMatchIdx(PlayType.Recommend, pMatchIdx) is >= 0 and var place)
        {
            // The listed play is used rather than the one passed in, and is taken out first so
            // that it doesn't stand in the list twice.
            pPlay = plays[place];
            plays.RemoveAt(place);
        }
        else if (pPlay == null || pPlay.vMatchIdx != pMatchIdx || !pPlay.CheckValidity()) return -1;
        // AppendRecommendPacket looks for this mark.
        pPlay.vIsHinted = true;
        plays.Insert(0, pPlay);
        return 0;
    }

    public static void ParseChampsBestPacket(HttpPacketCommunityChampionshipBest pPacket)
    {
        ClearCommunityPlay(PlayType.Champs);
        vCommunityPlay[PlayType.Champs].AddRange(ByDate(Build(nameof(ParseChampsBestPacket), pPacket.vChampionshipBests, one => one.aMatchIdx, _ => pPacket.vMatchRecords, CommunityPlay.Of)));
    }

    public static void ParseSearchPacket(HttpPacketCommunitySearch pPacket)
    {
        ClearCommunityPlay(PlayType.Search);
        AddSearch(nameof(ParseSearchPacket), pPacket);
    }

    public static int AppendSearchPacket(HttpPacketCommunitySearch pPacket) => AddSearch(nameof(AppendSearchPacket), pPacket);

    static int AddSearch(string pName, HttpPacketCommunitySearch pPacket)
    {
        var found = Build(pName, pPacket.vRecommends, one => one.aMatchIdx, _ => pPacket.vMatchRecords, (one, record) => CommunityPlay.Of(one, record, true));
        // Only the new page is sorted. Plays already listed keep their places, so the list doesn't
        // shift under the player.
        vCommunityPlay[PlayType.Search].AddRange(ByDate(found));
        return found.Count;
    }

    /// <summary>Makes plays of a reply's entries. What can't be shown, or comes twice, is left out.</summary>
    static List<CommunityPlay> Build<T>(string pName, List<T>? pEntries, Func<T, long> pMatch, Func<T, List<MatchRecord>?> pRecords, Func<T, MatchRecord, CommunityPlay> pMake)
    {
        List<CommunityPlay> plays = [];
        HashSet<string> keys = [];
        foreach (var entry in pEntries ?? [])
        {
            // An entry whose record is missing is skipped without a warning, also when there are
            // no records at all.
            if (pRecords(entry)?.Find(record => record.aIdx == pMatch(entry)) is not { } record) continue;
            var play = pMake(entry, record);
            // Validity is checked before the key is noted, so a play that can't be shown doesn't
            // shut out a good one with the same key. Of two good ones the first stays.
            if (!play.CheckValidity()) Logger.LogWarning($"{pName}: CheckValidity failed: key = {play.GetKey()}");
            else if (!keys.Add(play.GetKey())) Logger.LogWarning($"{pName}: Duplicate key: {play.GetKey()}");
            else plays.Add(play);
        }
        return plays;
    }

    /// <summary>
    /// Plays without a date come last, and those of the same date keep their order.
    /// </summary>
    static IEnumerable<CommunityPlay> ByDate(List<CommunityPlay> pPlays) => pPlays.OrderByDescending(play => play.vMatchRecord?.aPlayDate);

    static void Title(List<CommunityPlay> pPlays)
    {
        // Shuffles a new set of comments for this batch, large enough for each play to draw one.
        vRecommendTitle.InitRandomTitleIndex(pPlays.Count);
        foreach (var play in pPlays) play.SetTitle(false, vRecommendTitle);
    }

    /// <summary>
    /// An unknown tab gives an empty list, so the lookups by tab find nothing instead of throwing.
    /// </summary>
    static List<CommunityPlay> ListOf(int pTab) => vCommunityPlay.GetValueOrDefault((PlayType)pTab) ?? [];

    public static int GetPlayIndexByKey(int pTab, string pKey) => ListOf(pTab).FindIndex(play => play.GetKey() == pKey);
    public static bool HasPlayKey(PlayType pType, string pKey) => GetPlayIndexByKey((int)pType, pKey) >= 0;
    /// <summary>
    /// Gives -1 if no play has this match.
    /// </summary>
    public static int GetIndexByMatchIdx(PlayType pType, long pMatchIdx) => vCommunityPlay[pType].FindIndex(play => play.vMatchIdx == pMatchIdx);
    /// <summary>The page after this one is asked for with it.</summary>
    public static long GetMinMatchIdx(int pTab) => ListOf(pTab) is { Count: > 0 } plays ? plays.Min(play => play.vMatchIdx) : 0;
}
