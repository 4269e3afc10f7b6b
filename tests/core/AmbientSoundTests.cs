/*
 * Cuts a rain sound off while it is still fading in, then checks that it climbs back to the
 * speaker's own 0.8 and not just to the volume it had reached.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class AmbientSoundTests : UiFixture
{
    [Fact]
    public void RainThatBreaksOffComesBackAsLoud()
    {
        Layouts.Create("Prefab/Managers");
        SoundManager.main!.LoadSound("FE_click", SOUND_CATEGORY.COMMON);
        // The node stays inactive until the speaker and clip are set, so the sound starts
        // complete.
        var node = new Node("Rain") { Active = false };
        var (speaker, rain) = (node.Add<Speaker>(), node.Add<SoundObject>());
        speaker.Volume = 0.8f;
        (rain.vAudioSource, rain.vType, rain.vAudioClipName) = (speaker, SoundObject.SOUND_TYPE.RAIN, "FE_click");
        node.Active = true;
        Seconds(1.5f);
        Assert.InRange(speaker.Volume, 0.2f, 0.6f);
        node.Active = false;
        node.Active = true;
        Seconds(3);
        Assert.Equal(0.8f, speaker.Volume);
    }
}
