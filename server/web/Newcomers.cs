using Microsoft.AspNetCore.Http;

namespace TeeSurge.Server;

/// <summary>Where strangers come by a proxy, nobody makes more golfers than a house full of friends does.</summary>
sealed class Newcomers(World world)
{
    /// <summary>A party may start in the same minute, and a game that is refused asks for no longer than that.</summary>
    const int MostAtOnce = 60, MostInAMinute = 20;

    /// <summary>By each caller lately; every minute takes some off.</summary>
    readonly Dictionary<string, int> made = [];
    int minute;

    /// <summary>Whoever has a golfer always comes in. Runs within the world's queue.</summary>
    public bool Admits(string login, HttpRequest request)
    {
        if (world.Area<Account>().Find(login) != null) return true;
        var now = (int)world.Passed.TotalMinutes;
        if (now > minute)
            foreach (var (one, count) in made)
                if ((made[one] = count - (now - minute) * MostInAMinute) <= 0) made.Remove(one);
        minute = now;
        var caller = Callers.Of(request);
        var before = made.GetValueOrDefault(caller);
        if (before >= MostAtOnce) return false;
        made[caller] = before + 1;
        world.OnFailure(() => made[caller] = before);
        return true;
    }
}
