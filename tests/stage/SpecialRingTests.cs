/*
 * Lays four rings around a pin and checks the text and place of their labels on the canvas. The
 * camera looks at the pin from 30 away, and the loop runs for over a second before anything is
 * measured. Then the camera moves 600 away, where the labels must be switched off.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class SpecialRingTests : IDisposable
{
    public SpecialRingTests() => Loop.Reset();
    public void Dispose() => Loop.Reset();

    [Fact]
    public void EachRingBearsItsRadiusInTheMiddleOfItsBand()
    {
        // Where there is no ground, labels lie at this height.
        var pin = new Vector3(20, 50, 80);
        var camera = new Node("Main Camera") { Position = pin + new Vector3(0, 0, -30) }.Add<Camera>();
        camera.Node.LookAt(pin);
        var canvas = new Node("Canvas").Add<Canvas>().Node;
        var rings = new Node("Rings").Add<StageSpecialShotProjector>();
        rings.vColors = [Color.White, Color.White, Color.White, Color.White, Color.White];
        rings.posMarker = [.. Enumerable.Range(0, 4).Select(i => new Node($"{i}", canvas).Add<Text>())];
        rings.SetHolePos(pin);
        // The bags of the second ring are all won: it counts as the third.
        rings.ActiveProjector([3, 6, 10, 15], ring => ring == 2 ? 3 : ring);
        for (var i = 0; i < 70; i++) Loop.Step(1 / 60f);

        // Radii are in metres and labels in yards: 10 m is 10.9 yd and reads 11. The second ring
        // has no label of its own.
        Assert.Equal(["3yd", "11yd", "16yd"], rings.posMarker.Where(m => m.Node.Active).Select(m => m.Value));
        var metre = camera.ToScreen(pin).X - camera.ToScreen(pin - Vector3.UnitX).X;
        // Canvas places count from the screen's middle, so half the width is added before the
        // pin's place is compared. Dividing by the pixels of one metre gives metres.
        var places = rings.posMarker.Select(m => (m.Node.Rect!.Position.X - camera.ToScreen(pin).X + Host.Screen.X / 2) / MathF.Abs(metre)).ToArray();
        // The middle of the band from 6 to 10 is 8.
        foreach (var (place, middle) in places.Zip([1.5f, 4.5f, 8, 12.5f])) Assert.Equal(-middle, place, 0.05f);

        camera.Node.Position = pin + new Vector3(0, 0, -600);
        Loop.Step(1 / 60f);
        Assert.All(rings.posMarker, m => Assert.False(m.Enabled));
    }
}
