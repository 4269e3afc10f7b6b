/*
 * Steps a PictureSequence through a film with pictures and then a looping one without, noting the
 * picture shown and the events told. The loop is reset before and after, as it is shared with
 * other tests.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class PictureSequenceTests : IDisposable
{
    public PictureSequenceTests() => Loop.Reset();
    public void Dispose() => Loop.Reset();

    [Fact]
    public void AFilmIsPreparedPlaysAndEndsOrBeginsAgain()
    {
        var player = new Node("Film").Add<PictureSequence>();
        Texture[] pictures = [new(1, 1), new(1, 1)];
        List<string> told = [];
        // Playing begins from within this handler. It stays registered, so the second film starts
        // the same way.
        player.Prepared.Add(() =>
        {
            told.Add("prepared");
            player.Play();
        });
        player.EndReached.Add(() => told.Add("end"));
        player.Film = new() { Pictures = pictures, Length = 0.2f };
        List<int> shown = [];
        for (var i = 0; i < 8; i++)
        {
            Loop.Step(0.05f);
            shown.Add(Array.IndexOf(pictures, player.MainTexture));
        }
        // Each picture gets 0.1 s and the first step shows time 0, so the third step changes over;
        // the last picture stays after the end.
        Assert.Equal([0, 0, 1, 1, 1, 1, 1, 1], shown);
        Assert.Equal(["prepared", "end"], told);
        Assert.False(player.Playing);

        player.Film = new() { Length = 0.1f };
        player.Loop = true;
        // Seven steps reach 0.3 s, three lengths of 0.1 s, so the end is told three times though
        // there is nothing to show.
        for (var i = 0; i < 7; i++) Loop.Step(0.05f);
        Assert.Equal(["prepared", "end", "prepared", "end", "end", "end"], told);
        Assert.Null(player.MainTexture);
    }
}
