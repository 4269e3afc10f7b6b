/*
 * Steps ShaderParticle by hand and writes its children as a string, x for an active one and - for
 * a hidden one. Make builds four particles that fly 0.5 seconds each within a full time of 1
 * second. The tests then drive them in three ways: directly with Play, by a routine of their own,
 * or through StartPlay and the loop. The loop is static, so it is reset before and after each
 * test.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class ShaderParticleTests : IDisposable
{
    public ShaderParticleTests() => Loop.Reset();
    public void Dispose() => Loop.Reset();

    static ShaderParticle Make(ShaderParticle.PlayMode mode)
    {
        // The node stays inactive until the settings are in, so the component doesn't come alive
        // with an empty setup.
        var home = new Node("Particles", new Node("Canvas").Add<Canvas>().Node) { Active = false };
        var particles = home.Add<ShaderParticle>();
        (particles.playMode, particles.fullDuration, particles.duration) = (mode, 1, 0.5f);
        particles.properties = new() { particleCount = 4, srcImg = new() { Size = new(8, 8) } };
        home.Active = true;
        return particles;
    }

    static string Flying(ShaderParticle particles) => string.Concat(particles.Node.Children.Select(p => p.Active ? 'x' : '-'));

    [Fact]
    public void ABurstLetsThemGoOneAfterAnother()
    {
        var burst = Make(ShaderParticle.PlayMode.Once);
        List<string> seen = [];
        for (var i = 0; i < 7; i++)
        {
            burst.Play(i == 0 ? 0.1f : 0.25f);
            seen.Add(Flying(burst));
        }
        // The samples fall at 0.1, 0.35, 0.6, 0.85, 1.1, 1.35 and 1.6 seconds. They fit starts
        // 0.25 apart: at 0.6 the first has ended (0 to 0.5), while the second (0.25 to 0.75) and
        // the third (0.5 to 1) fly.
        Assert.Equal(["x---", "xx--", "-xx-", "--xx", "---x", "----", "----"], seen);
        Assert.False(burst.isOnPlay);
        burst.StartPlay();
        Assert.True(burst.isOnPlay);
    }

    [Fact]
    public void EachCanFlyByItself()
    {
        var burst = Make(ShaderParticle.PlayMode.Once);
        burst.Run(burst.PlayParticles());
        List<string> seen = [];
        for (var i = 0; i < 8; i++)
        {
            Loop.Step(0.1f);
            Loop.Step(0.1f);
            seen.Add(Flying(burst));
        }
        Assert.Equal((true, "----"), (seen.Contains("xx--"), seen[^1]));
        burst.PlayParticleAll();
        Assert.Equal("xxxx", Flying(burst));
    }

    [Fact]
    public void AStreamFliesAlwaysWithItsPicturesSpreadOverTheTime()
    {
        var stream = Make(ShaderParticle.PlayMode.Loop);
        stream.StartPlay();
        Loop.Step(0.1f);
        Assert.Equal("xxxx", Flying(stream));
        Assert.False(stream.isOnPlay);
        // Four pictures over the full time of 1 begin at quarters of it, and the red channel
        // carries that offset.
        Assert.Equal([0, 0.25f, 0.5f, 0.75f], stream.Node.Children.Select(p => p.Get<ADVImage>()!.Color.R));
    }
}
