/*
 * Checks when particles are born and die, and in which space they live, by stepping the loop by
 * hand and reading the particles back. Each test passes its own effect to Make, which registers it
 * and builds one node that uses it.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class ParticleTests : IDisposable
{
    readonly LayoutFixture mLayouts = new();

    public void Dispose()
    {
        Assert.Empty(mLayouts.Logged);
        mLayouts.Dispose();
    }

    /// <summary>
    /// The effect must be called "test", as the node asks for that name. The node stands at x = 1
    /// with scale 2 so that local and world values differ.
    /// </summary>
    Particles Make(string spec)
    {
        mLayouts.Add(("effects", $"<assets>{spec}</assets>"));
        return mLayouts.Build("""<node position="1,0,0" scale="2"><Particles Spec="test"/></node>""").Get<Particles>()!;
    }

    [Fact]
    public void BurstsAndRatesGiveBirthAndLifeEnds()
    {
        var particles = Make("""
            <particles name="test" Duration="0.5" Loop="false" Rate="10" Life="0.3" Speed="2" Gravity="0,-10,0">
              <Bursts><item Time="0" Count="4"/><item Time="0.2" Count="3" Times="2" Every="0.1"/></Bursts>
            </particles>
            """);
        // The births per step are 5, 4, 4, 1 and 1: one each from the rate, plus 4 at once and 3
        // each at 0.2 and 0.3 s. Each count is the sum of the last three.
        List<int> counts = [];
        for (var i = 0; i < 10; i++)
        {
            Loop.Step(0.1f);
            counts.Add(particles.Alive);
        }
        // One a frame; those that came three frames ago have just ended.
        Assert.Equal([5, 9, 13, 9, 6, 2, 1, 0, 0, 0], counts);
        Assert.False(particles.Playing);
        particles.Play();
        Loop.Step(0.1f);
        Loop.Step(0.1f);
        var first = particles.Read()[0];
        // The position is relative to the node, hence 0 and not 1. The speed of 2 has lost 10 *
        // 0.1 to gravity in the second step.
        Assert.Equal((0f, 1f), (first.Position.X, MathF.Round(first.Velocity.Y, 3)));
        first.Position = new(5, 5, 5);
        // Write replaces the whole set: one particle is left of all that were alive.
        particles.Write([first]);
        Assert.Equal(new(5, 5, 5), Assert.Single(particles.Read()).Position);
    }

    [Fact]
    public void EachRoundHasItsBursts()
    {
        var particles = Make("""<particles name="test" Duration="0.25" Delay="0.1" Life="99"><Bursts><item Count="1"/><item Time="0.2" Count="10"/></Bursts></particles>""");
        List<int> counts = [];
        for (var i = 0; i < 9; i++)
        {
            Loop.Step(0.09f);
            counts.Add(particles.Alive);
        }
        // The delay counts once, not in each round. The fourth step is at 0.26 s after it, which
        // brings the 10 due at 0.2 s and the first particle of the next round: 1 + 10 + 1 = 12.
        Assert.Equal([0, 1, 1, 12, 12, 12, 23, 23, 33], counts);
    }

    [Theory]
    [InlineData("false", "Hierarchy", 0, 1)]
    [InlineData("true", "Hierarchy", 1, 2)]
    [InlineData("true", "Local", 1, 2)]
    [InlineData("true", "Source", 1, 1)]
    public void ThoseInTheWorldStayBehind(string world, string scale, float x, float size)
    {
        var particles = Make($"""<particles name="test" World="{world}" Scale="{scale}" Speed="0" Life="9"><Bursts><item Count="1"/></Bursts></particles>""");
        Loop.Step(0.01f);
        particles.Node.Position = new(7, 0, 0);
        Loop.Step(0.01f);
        var particle = Assert.Single(particles.Read());
        // In the world the particle keeps the x = 1 of its birth though the node moved to 7. Its
        // size takes in the node's scale of 2, except with "Source".
        Assert.Equal((x, size), (particle.Position.X, particle.Size));
    }
}
