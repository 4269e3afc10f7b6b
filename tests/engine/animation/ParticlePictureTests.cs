/*
 * Draws three particle effects in a real window and checks that the last picture is colourful
 * enough for them to be visible. The effects and a scene are registered as text, and the builtin
 * folder is added as a source for the time of the test. Sparks fly in the world before the main
 * camera, while coins and confetti hang below a canvas.
 */
namespace TeeSurge.Tests;

[Collection("Loop"), Trait("Category", "Window")]
public sealed class ParticlePictureTests : IDisposable
{
    readonly LayoutFixture mLayouts = new();
    public void Dispose() => mLayouts.Dispose();

    [Fact]
    public void ParticlesBurstInTheWorldAndOnACanvas()
    {
        TestWindow.Open();
        Shader.ForgetAll();
        var content = new FolderSource(Path.Combine((string)AppContext.GetData("ContentRoot")!, "builtin"));
        Assets.AddSource(content);
        // Sizes and speeds follow the place: the sparks measure fractions of a world unit, while
        // the canvas effects use canvas units, such as 90 for a coin.
        mLayouts.Add(("effects", """
            <assets>
              <particles name="confetti" Loop="false" Life="2,3" Speed="900,1900" Size="30,54" Angle="50" Gravity="0,-1500,0" Drag="1.2" Turn="0,360" Spin="-200,200" Tumble="-400,400"
                Sprites="confetti_1;confetti_2;confetti_3;confetti_4;confetti_5" Fade="0:#ffffff | 0:1 0.8:1 1:0"><Bursts><item Count="120"/></Bursts></particles>
              <particles name="coins" Loop="false" Life="9" Speed="300,700" Size="90" Source="Disc" Extent="40,0,0" Outwards="true" Drag="3" Sprites="coin"><Bursts><item Count="12"/></Bursts></particles>
              <particles name="sparks" Rate="60" Life="0.5,1" Speed="2,4" Size="0.2,0.4" Angle="40" Gravity="0,-6,0" Colors="0:#ffe070 1:#ff5020" Material="glow" Sprites="glow"><Trail Life="0.3"/></particles>
              <material name="glow" shader="glow"/>
            </assets>
            """), ("scenes/Test", """
            <node>
              <node name="Main Camera" position="0,1,-6"><Camera Background="#7fc7f0"/></node>
              <node name="UICam" tag="UICam" position="100,0,0"><Camera Orthographic="true" Depth="1"/></node>
              <node name="Sparks" position="-1,-1,0"><Particles Spec="sparks"/></node>
              <node name="Canvas"><Canvas/>
                <node name="Coins" rect="center 100x100 0,500"><Particles Spec="coins"/></node>
                <node name="Confetti" rect="center 100x100 0,-300"><Particles Spec="confetti"/></node>
                <node name="Over" rect="bottom 700x200 0,300"><Image Color="#ff8800"/></node>
              </node>
            </node>
            """));
        Scenes.Load("Test");
        byte[] picture = [];
        // Only the last picture is kept; the frames before it give the particles time to be born
        // and spread.
        for (var i = 0; i < 40; i++) picture = TestWindow.Frame();
        TestWindow.Save("particles");
        // Taken out before the checks, so that a failing one doesn't leave the source to later
        // tests.
        Assets.RemoveSource(content);
        Assert.Empty(mLayouts.Logged);
        var colors = new HashSet<int>();
        // Keeps the upper four bits of red, green and blue, so near shades count as one: 255, 136,
        // 0 becomes F80. The fourth byte is ignored. Flat background and the plain orange bar
        // alone add only a few colours.
        for (var i = 0; i < picture.Length; i += 4) colors.Add(picture[i] >> 4 << 8 | picture[i + 1] >> 4 << 4 | picture[i + 2] >> 4);
        Assert.True(colors.Count > 60, $"{colors.Count} colours");
    }
}
