using TeeSurge.Server;

namespace TeeSurge.Tests;

/// <summary>Somebody comes to an event whose game has stood in the lobby since yesterday.</summary>
public sealed class NewDayTests : LocalWorld
{
    [Fact]
    public void TheDriveTellsOfTheDaysAttempts()
    {
        Begin();
        int Free() => Ask(new HttpPacketLDEnter())!.vLDUser!.aFreeShot;
        var all = Free();
        Do(() => Me.LongDrive.aFreeShot = 0);
        Assert.Equal(0, Free());
        mNow = mNow.AddDays(1);
        Assert.Equal(3, all);
        Assert.Equal(all, Free());
    }
}
