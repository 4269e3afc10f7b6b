/*
 * Asks for special shots and for the bags bought with their points, where a null reply means
 * refusal, and then looks at the player's state to see that a refusal cost nothing.
 */
namespace TeeSurge.Tests;

/// <summary>What the server refuses leaves attempts, points and bags as they were.</summary>
[Collection("Loop")]
public sealed class SpecialShotTests : LocalWorld
{
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void ADifficultyThatIsntOpenTakesNoShot(int difficulty)
    {
        Begin();
        Assert.Null(Ask(new HttpPacketEnterSpecialShot { vIsFreeShot = true, vDifficulty = difficulty }));
        Ask(new HttpPacketLobbyInfo());
        Assert.Equal((1, 0), (Me.SpecialShot.aFreeShot, Me.SpecialKey));
        // The free shot is still there to be taken, now with a difficulty that is open.
        Assert.NotNull(Ask(new HttpPacketEnterSpecialShot { vIsFreeShot = true, vDifficulty = 2 }));
    }

    [Fact]
    public void EachRingHasOneBagAWeek()
    {
        Begin();
        Ask(new HttpPacketLobbyInfo());
        Do(() => Me.SpecialShot.aSP = 1000);
        HttpPacketExchangSpecialShotReward? Buy(int ring) => Ask(new HttpPacketExchangSpecialShotReward { vBoxIndex = ring });
        Assert.All(Enumerable.Range(0, SpecialRings.cNone), ring => Assert.True(Buy(ring)!.vRewardList!.aRewardList.Count > 0));
        var points = Me.SpecialShot.aSP;
        // Runs from -1 up to cNone itself: each ring just bought, and one number beyond either
        // end.
        Assert.All(Enumerable.Range(-1, SpecialRings.cNone + 2), ring => Assert.Null(Buy(ring)));
        Assert.Equal(points, Me.SpecialShot.aSP);
        // Nothing is left to win, so no shot is taken either.
        Assert.Null(Ask(new HttpPacketEnterSpecialShot { vIsFreeShot = true, vDifficulty = 1 }));
        // Seven days lead into another week whatever the weekday. The points stay, while the mark
        // on the first bag is back at 0.
        mNow = mNow.AddDays(7);
        Ask(new HttpPacketLobbyInfo());
        Assert.Equal((points, 0), (Me.SpecialShot.aSP, Me.SpecialShot.aItemBox1));
        Assert.NotNull(Buy(0));
    }
}
