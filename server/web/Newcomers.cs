using Microsoft.AspNetCore.Http;

namespace TeeSurge.Server;

/// <summary>Where strangers come by a proxy, nobody makes more golfers than a house full of friends does.</summary>
sealed class Newcomers(World world)
{
    const int MostInAMinute = 20;

    /// <summary>So many by each caller since the minute began.</summary>
    readonly Dictionary<string, int> made = [];
    DateTime minute;

    /// <summary>Whoever has a golfer always comes in. Runs within the world's queue.</summary>
    public bool Admits(string login, HttpRequest request)
    {
        if (world.Area<Account>().Find(login) != null) return true;
        var now = world.Now;
        if (now < minute || now - minute >= TimeSpan.FromMinutes(1))
        {
            minute = now;
            made.Clear();
        }
        var caller = Callers.Of(request);
        var before = made.GetValueOrDefault(caller);
        if (before >= MostInAMinute) return false;
        made[caller] = before + 1;
        world.OnFailure(() => made[caller] = before);
        return true;
    }
}
