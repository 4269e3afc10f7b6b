/*
 * Sets up a World over a temporary folder, with one current player for the derived tests. Begin
 * must come first, as it opens the account that Me looks up. Do runs an action in the world and
 * waits for its end, and Ask uses it to put a packet to its handler.
 */
using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>A server within this process, with one player whose days pass at will.</summary>
[Collection("Loop")]
public abstract class LocalWorld : IDisposable
{
    readonly string mFolder = Directory.CreateTempSubdirectory("world-test").FullName;
    private protected readonly World mWorld;
    protected DateTime mNow = new(2030, 5, 2, 12, 0, 0, DateTimeKind.Utc);
    long mGsn;

    protected LocalWorld()
    {
        Loop.Reset();
        mWorld = new(new() { DataFolder = mFolder, ContentFolder = TestTables.Content, Developer = true });
        TestTables.Load();
        // Reads the field at each call, so a test moves the date by assigning mNow.
        TimeUtil.aDeviceUtcNow = () => mNow;
    }

    public void Dispose()
    {
        // The world goes first, since it works in the folder that is deleted last.
        mWorld.Dispose();
        Loop.Reset();
        Directory.Delete(mFolder, true);
    }

    private protected Player Me => mWorld.Players.Get(mGsn)!;

    /// <summary>A new account.</summary>
    protected void Begin(int zone = 0, string name = "golfer") => Do(() =>
    {
        mGsn = mWorld.Area<Account>().Open(name, "").Gsn;
        Me.Info.aTimeZoneOffset = zone;
        GameUserData.main.aProfile = new() { aUserInfo = new() { aGSN = mGsn, aTimeZoneOffset = zone } };
    });

    protected void Do(Action action) => mWorld.Do(action).GetAwaiter().GetResult();

    /// <summary>The reply as the client reads it; none when the server refuses.</summary>
    protected T? Ask<T>(T packet) where T : HttpPacket, new()
    {
        try
        {
            Do(() => mWorld.Handlers.Find(typeof(T))!(Me, packet));
        }
        catch (GameError)
        {
            return null;
        }
        var read = new T();
        // The handler answers within the packet it was given. Going through text into a new one
        // leaves only what survives the wire.
        read.Parse((JsonObj)Json.Parse(Json.Text(Wire.Members(packet)))!);
        return read;
    }
}
