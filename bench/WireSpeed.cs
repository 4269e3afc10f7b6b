/*
 * Measures the round trip of three server records: Wire.Out, JSON text, parsing and Wire.Read,
 * with mean milliseconds and kilobytes for each. The shot and the login are built once before
 * timing, while the small drag event is created anew in each call and so counts with it. Both
 * directions are in one figure.
 */
using System.Diagnostics;

namespace TeeSurge.Bench;

/// <summary>What it costs to write a record of the game server and to read it again.</summary>
public static class WireSpeed
{
    public static void Run()
    {
        PlayEventShot shot = new() { aCanShot = true, aPoints = [.. Enumerable.Range(0, 600).Select(i => new Vector3(i * 0.37f, MathF.Sin(i) * 9, i * 0.51f))] };
        Measure("shot with 600 points", 200, () => Wire.Read<SocketResponsePlayEvent>(Json.Parse(Json.Text(Wire.Out(new SocketResponsePlayEvent { vPlayEventData = shot })))));
        Measure("drag of the ball", 2000, () => Wire.Read<SocketResponsePlayEvent>(Json.Parse(Json.Text(Wire.Out(new SocketResponsePlayEvent { vPlayEventData = new PlayEventForceVector() })))));
        LoginServerData login = new() { aItemSelect = new(1, 0, []) };
        for (var i = 0; i < 300; i++) login.aGolfClubDic.aClubDic[i] = new(i, 1, 0);
        Measure("login with 300 clubs", 100, () => Wire.Read<LoginServerData>(Json.Parse(Json.Text(Wire.Out(login)))));
    }

    static void Measure(string what, int times, Action action)
    {
        // Twenty unmeasured runs keep the first compilation and one-time set-up out of the mean.
        for (var i = 0; i < 20; i++) action();
        var (memory, start) = (GC.GetAllocatedBytesForCurrentThread(), Stopwatch.GetTimestamp());
        for (var i = 0; i < times; i++) action();
        var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds / times;
        // Whole-number division rounds down, so less than 1024 bytes a run prints 0 KB. Only this
        // thread's allocations count.
        Console.WriteLine($"{what}: {time:0.000} ms, {(GC.GetAllocatedBytesForCurrentThread() - memory) / times / 1024} KB");
    }
}
