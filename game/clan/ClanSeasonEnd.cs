namespace TeeSurge;

/// <summary>How the last season of league and battle ended, until it was shown: the server tells it once, and the game may close before.</summary>
public static class ClanSeasonEnd
{
    const string cKey = "clan_season_end";

    /// <summary>Of a clan's news only what belongs to the end of a season; none without any.</summary>
    public static HttpPacketClanInfo? Of(HttpPacketClanInfo news)
    {
        HttpPacketClanInfo end = new();
        if (news.vClanBattleSeasonResult is { aSeason: not 0 } battle) end.vClanBattleSeasonResult = battle;
        if (news is { vClanleagueTallyingSeason: not 0, vClanTallying: not null, vPrevClanLeagueTallying: not null })
        {
            (end.vClanleagueTallyingSeason, end.vClanTallying, end.vPrevClanLeagueTallying) = (news.vClanleagueTallyingSeason, news.vClanTallying, news.vPrevClanLeagueTallying);
            (end.vClanleagueTallyingPrevDivision, end.vClanleagueTallyingNextDivision) = (news.vClanleagueTallyingPrevDivision, news.vClanleagueTallyingNextDivision);
        }
        return end.vClanBattleSeasonResult != null || end.vClanTallying != null ? end : null;
    }

    /// <summary>What the battle's bag has brought counts from now on: until it is shown the player may have won and spent more.</summary>
    public static void Keep(HttpPacketClanInfo news)
    {
        if (Of(news) is not { } end) return;
        if (end.vClanBattleSeasonResult is { aFinalAfterReward: { } final } battle)
        {
            GameUserData.main.UpdateAfterReward(final);
            HttpClient.TakePassPoints(battle.aSurgePassAchieve, battle.aAddTierPoint, battle.aAddBonusPoint, battle.aAddHiddenPoint);
        }
        Save(end);
    }

    public static ClanBattleSeasonResult? aBattle => Load()?.vClanBattleSeasonResult;
    public static HttpPacketClanInfo? aLeague => Load() is { vClanTallying: not null } end ? end : null;

    public static void ForgetBattle()
    {
        if (Load() is not { } end) return;
        end.vClanBattleSeasonResult = null;
        Save(end);
    }

    /// <summary>The bag of the battle's place; the server has opened it already.</summary>
    public static void OpenBag(ClanBattleSeasonResult battle, Action? end = null) =>
        Rewards.Show(battle.aRewardList, null, GolfBoxSpecTable.get.GetSpec(battle.aBoxId)?.aBoxRating ?? 0, end, isAlreadyAdded: true);

    /// <summary>Whoever has left his clan hears no more of its season, but his bag opens.</summary>
    public static void Leave()
    {
        var battle = aBattle;
        Save(new());
        if (battle?.aRewardList != null) OpenBag(battle);
    }

    public static void ForgetLeague() => Save(new() { vClanBattleSeasonResult = aBattle });

    static void Save(HttpPacketClanInfo end) => GolfPlayerPref.aAccount?.Set(cKey, Of(end) == null ? "" : Json.Text(Wire.Members(end)));

    static HttpPacketClanInfo? Load()
    {
        if (GolfPlayerPref.aAccount?.GetText(cKey) is not { Length: > 0 } text) return null;
        try
        {
            HttpPacketClanInfo end = new();
            Wire.Fill(end, Json.Parse(text) as JsonObj);
            return end;
        }
        catch (Exception e) when (e is FormatException or System.Text.Json.JsonException)
        {
            Logger.LogError($"A clan's season end can't be read: {e.Message}");
            GolfPlayerPref.aAccount?.Set(cKey, "");
            return null;
        }
    }
}
