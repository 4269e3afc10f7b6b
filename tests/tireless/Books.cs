/*
 * Reads the player's document straight from the server's SQLite file and compares it with what the
 * running game holds in memory and shows on its bar. Compare hands each pair of numbers to Same,
 * which reports a difference and goes on, so one call can tell several. At the end Tell adds a
 * line about progress to the report.
 */
using System.Globalization;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace TeeSurge.Tests;

/// <summary>What the player owns in the game, held beside what the server has stored.</summary>
sealed class Books(PlayerReport report, string data)
{
    public int Compared { get; private set; }

    /// <summary>Only while nothing is under way, or one of the two is ahead.</summary>
    public void Compare()
    {
        var user = GameUserData.main;
        // Without a stored document for this golfer nothing is compared, and Compared doesn't
        // grow.
        if (Stored(user.aGSN) is not { } text) return;
        Compared++;
        using var parsed = JsonDocument.Parse(text);
        var stored = parsed.RootElement;
        var info = stored.GetProperty("info");
        Same("coins", user.aTotalCoins, Number(info, "coins") + Number(info, "pay_coins"));
        Same("gems", user.aTotalGems, Number(info, "gems") + Number(info, "pay_gems"));
        // The bar may lag behind the totals, so it is read only when neither figure is counting up
        // and no temporary coins or gems are left.
        if (FETopInfo.sInst is { vTextNumAnim: not { aIsAnim: true }, vGemNumAnim: not { aIsAnim: true } } bar && bar && user is { aTempCoin: 0, aTempGem: 0 })
        {
            Same("coins on the bar", Read(bar.vCoin.Value), user.aTotalCoins);
            Same("gems on the bar", Read(bar.vGem.Value), user.aTotalGems);
        }
        Same("trophies", user.aProfile?.aAccumRecord?.aTotalTrophies ?? -1, Number(stored.GetProperty("accum"), "trophies"));
        foreach (var club in stored.GetProperty("clubs").EnumerateArray())
        {
            var code = (int)Number(club, "code");
            var own = user.aGolfInven.GetClub(code);
            // A club that the game lacks counts as -1 and so differs from a stored 0; a missing
            // ball counts as 0 and agrees with it.
            Same($"level of club {code}", own?.aLevel ?? -1, Number(club, "level"));
            Same($"cards of club {code}", own?.aCardCount ?? -1, Number(club, "cards"));
        }
        foreach (var ball in stored.GetProperty("balls").EnumerateArray())
            if ((int)Number(ball, "code") is not GolfCustomBall.cDefaultBall and var code)
                Same($"balls {code}", user.aGolfInven.GetBall(code)?.aBallCount ?? 0, Number(ball, "count"));
        Tell(stored);
    }

    string? Stored(long golfer)
    {
        using SqliteConnection file = new($"Data Source={Path.Combine(data, "server.db")};Pooling=false;Mode=ReadOnly");
        file.Open();
        using var ask = file.CreateCommand();
        ask.CommandText = "SELECT doc FROM player WHERE gsn = @gsn";
        ask.Parameters.AddWithValue("@gsn", golfer);
        return ask.ExecuteScalar() as string;
    }

    void Same(string what, long here, long there)
    {
        // PlayerReport counts faults by name, so the numbers stay out of it: a difference that
        // grows from 5 to 6 is still the same fault.
        if (here != there) report.Fault("count", $"{what} differ", $"game {here}, server {there}");
    }

    static long Number(JsonElement of, string name) => of.GetProperty(name).GetInt64();
    /// <summary>
    /// 1,234 gives 1234. A sign, a space or a short form such as 1.2K isn't accepted and gives -1.
    /// </summary>
    static long Read(string text) => long.TryParse(text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture, out var number) ? number : -1;

    /// <summary>How far the golfer has come.</summary>
    void Tell(JsonElement stored)
    {
        // A property read through Raw may be absent; GetProperty throws on a missing name.
        string Raw(string name) => stored.TryGetProperty(name, out var value) ? value.GetRawText() : "none";
        var (accum, info) = (stored.GetProperty("accum"), stored.GetProperty("info"));
        var tours = stored.GetProperty("tours").EnumerateArray().Select(tour => $"{tour.GetProperty("channel")}:{tour.GetProperty("total_games")}");
        report.Line($"### {DateTime.Now:HH:mm:ss} won {accum.GetProperty("win")} lost {accum.GetProperty("lose")} trophies {accum.GetProperty("trophies")}, "
            + $"tours {string.Join(' ', tours)}, clan {info.GetProperty("clan_id")} plays {Raw("battle_plays")}, "
            + $"championships {info.GetProperty("current_champs")} {Raw("champs_history")}");
    }
}
