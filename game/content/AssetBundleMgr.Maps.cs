/*
 * Turns a channel, a course and hole, or the current clan battle into the list of packs its maps
 * need. Each way first finds the map specs in the tables and then hands them to PacksOf, which
 * gathers the pack names. In editor resource mode the lists are empty, since Find then reads packs
 * from folders.
 */
namespace TeeSurge;

/// <summary>Which packs the holes of a game need.</summary>
public sealed partial class AssetBundleMgr
{
    const string cCommonMapPack = "mapdepen/comm";
    const int cStagesInAsset = 10000;

    /// <summary>None when the tables know no holes of the channel.</summary>
    public List<string>? GetMapAssetBudlePaths(int pChannel)
    {
        if (vIsEditorResourceMode) return [];
        var maps = pChannel < GolfTourSpecTable.cChampionShipChannelStart ? GetCoursesMapSpec(pChannel) : ChampionshipMaps(pChannel);
        if (maps != null) return PacksOf(maps);
        Logger.LogError("GolfMapSpecList is Null!, channel = " + pChannel);
        return null;
    }

    /// <summary>
    /// An unknown course or hole leaves no maps, so only the common pack is listed.
    /// </summary>
    public List<string> GetMapAssetBudlePaths(int pCourse, int pHole) =>
        vIsEditorResourceMode ? [] : PacksOf([.. GolfMapSpecTable.get.GetTourGroup(pCourse)?.Where(m => m.aHole == pHole) ?? []]);

    public List<string> GetClanMapAssetBudlePaths()
    {
        if (vIsEditorResourceMode || EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE) is not GMEventClanBattle battle || !battle.IsActive()) return [];
        var rounds = ClanBattleAssetSpecTable.get.GetSpecsByAssetId(battle.aAssetId);
        // CurrentRound counts from one: round 3 reads index 2, and 0 is taken as the first round.
        var index = Math.Max(battle.CurrentRound - 1, 0);
        if (rounds == null || index >= rounds.Count) return [];
        return PacksOf(GolfMapSpecTable.get.GetSpecs(ClanBattleStageSpecTable.get.GetMapNoList(rounds[index])));
    }

    public List<GolfMapSpec>? GetCoursesMapSpec(int pChannel)
    {
        if (GolfTourSpecTable.get.GetSpec(pChannel) is not { } tour) return null;
        if (tour.aGameMode == GAMEMODE.CHAMSSINGLE) return ChampionshipMaps(pChannel);
        if (tour.aGameMode == GAMEMODE.CLANBATTLE)
        {
            if (ClanBattleAssetSpecTable.get.GetSpec(pChannel) is { } round) return GolfMapSpecTable.get.GetSpecs(ClanBattleStageSpecTable.get.GetMapNoList(round));
            Logger.LogErrorFormat("GetCoursesMapSpec CLANBATTLE lAssetSpec is null! {0}", pChannel);
            return null;
        }
        List<GolfMapSpec> maps = [];
        foreach (var course in tour.aCourses ?? [])
        {
            // A zero course is passed over without a log entry; an unknown one is logged, and the
            // others still count.
            if (course == 0) continue;
            if (GolfMapSpecTable.get.GetTourGroup(course) is { } holes) maps.AddRange(holes);
            else Logger.LogError("GetTourGroup is null : " + course);
        }
        return maps.Count > 0 ? maps : null;
    }

    /// <summary>
    /// Integer division drops the stage: channel 30002 looks up asset 3. An empty set of maps
    /// becomes null, so callers need to test only for null.
    /// </summary>
    static List<GolfMapSpec>? ChampionshipMaps(int pChannel) =>
        ChampionShipAssetSpecTable.get.GetSpec(pChannel / cStagesInAsset) is { } asset && GolfMapSpecTable.get.GetSpecs(ChampionShipStageSpecTable.get.GetMapNoList(asset)) is { Count: > 0 } maps
            ? maps : null;

    List<string> PacksOf(List<GolfMapSpec> pMaps)
    {
        List<string> packs = [];
        foreach (var map in pMaps)
        {
            // A map's dependencies go in ahead of its own pack, even when already loaded, as the
            // loader leaves at once for packs in memory. The own pack is left out when CheckMap
            // answers true.
            if (!packs.Contains(map.aMapDepenPath)) packs.Add(map.aMapDepenPath);
            if (!packs.Contains(map.aAssetBundlePath) && !CheckMap(map.aAssetBundlePath, map.aResourceName)) packs.Add(map.aAssetBundlePath);
        }
        packs.Add(cCommonMapPack);
        return packs;
    }
}
