namespace TeeSurge.Bench;

/// <summary>
/// What the built program takes of the machine's memory on a player's way, at full quality. Wanted: under 600 MB on a hole
/// that was entered from the lobby, and under 750 MB in the lobby after a match. Without a graphics card that includes all textures and meshes.
/// </summary>
public static class MemoryBench
{
    public static void Run()
    {
        using PlayerRun player = new();
        player.MakeKnown();
        long now = 0, most = 0;
        var script = $"clear Match\nwait 5\npicture lobby.png\n{PlayerRun.ToHole}picture hole.png\n{PlayerRun.ToLobby}picture again.png\n{PlayerRun.ToHole}picture second.png\n{PlayerRun.ToLobby}picture last.png\nwait 0.5\n";
        var pictures = 0;
        player.Play(script, game =>
        {
            // A picture is read back from the card, which takes some megabytes: what counts is the time before.
            if (Directory.GetFiles(Path.GetDirectoryName(player.Data)!, "*.png").Length is var count && count > pictures) (pictures, most) = (Tell(count), 0);
            now = game.WorkingSet64;
            most = Math.Max(most, now);
        }, "--quality", "2");

        int Tell(int count)
        {
            string[] names = ["the lobby", "a hole entered from it", "the lobby after the match", "the next hole", "the lobby after it"];
            Console.WriteLine($"{names[count - 1],-28} {now >> 20,5} MB, on the way there at most {most >> 20} MB");
            return count;
        }
    }
}
