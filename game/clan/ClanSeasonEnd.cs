namespace TeeSurge;

/// <summary>How the last season of league and battle ended, until it was shown: the server tells it once, and the game may close before.</summary>
public static class ClanSeasonEnd
{
    const string cKey = "clan_season_end";

    /// <summary>The battle's season that was told since the game began.</summary>
    static int sTold;
    static ClanSeasonEnd() => Loop.Resetting += () => sTold = 0;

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

    public static void Keep(HttpPacketClanInfo news)
    {
        if (Of(news) is not { } end) return;
        sTold = end.vClanBattleSeasonResult?.aSeason ?? 0;
        Save(end);
    }

    /// <summary>Once.</summary>
    /// <param name="isKnown">The game was closed meanwhile; since then the player's purse holds what the season has brought.</param>
    public static ClanBattleSeasonResult? TakeBattle(out bool isKnown)
    {
        isKnown = false;
        if (Load() is not { vClanBattleSeasonResult: { } battle } end) return null;
        isKnown = battle.aSeason != sTold;
        end.vClanBattleSeasonResult = null;
        Save(end);
        return battle;
    }

    /// <summary>Once.</summary>
    public static HttpPacketClanInfo? TakeLeague()
    {
        if (Load() is not { vClanTallying: not null } end) return null;
        Save(new() { vClanBattleSeasonResult = end.vClanBattleSeasonResult });
        return end;
    }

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
