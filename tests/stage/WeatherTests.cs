/*
 * Builds a hole in rain or snow at a given quality and checks the rain sound, the muted animals,
 * the drop system and the main camera's finish. Where drops are expected, it goes on to step the
 * loop, watching drop count and sunlight, and then tries the switches.
 */
namespace TeeSurge.Tests;

/// <summary>What a hole in bad weather adds to the picture and the air.</summary>
[Collection("Loop")]
public class WeatherTests
{
    /// <param name="weather">1 is rain, 2 snow.</param>
    [Theory, InlineData(1, 0, true, false), InlineData(1, 2, true, true), InlineData(2, 2, false, false)]
    public void RainIsHeardEverywhereAndRunsDownTheLensOfFineMachines(int weather, int quality, bool heard, bool seen)
    {
        // Quality and weather are static and outlive the test, so the finally block resets both
        // even after a failed assert.
        var before = Host.Quality;
        try
        {
            Host.Quality = quality;
            using var stage = new HoleStage(311, before: () => StageSettings.aWeather = weather);
            var control = Node.FindAny<StagePostEffectControl>()!;
            Assert.Equal((heard, seen, seen), (control.vRainSound.Active, control.currentDropSystem != null, control.camControl.mainCam.Finish != null));
            var animals = Node.FindAll<SoundObject>().Where(sound => sound.vType is SoundObject.SOUND_TYPE.BIRD or SoundObject.SOUND_TYPE.CRICKETS).ToList();
            Assert.True(animals.Count > 1 && animals.TrueForAll(animal => animal.vAudioSource.Mute == heard));
            if (!seen) return;

            var sun = Node.FindAny<Light>()!;
            float usual = sun.Intensity, brightest = usual;
            var most = 0;
            // About 500 steps, long enough to catch both the most drops and the brightest light.
            for (var time = 0f; time < 25; time += 0.05f)
            {
                Loop.Step(0.05f);
                brightest = Math.Max(brightest, sun.Intensity);
                most = Math.Max(most, control.currentDropSystem!.Live);
            }
            Assert.True(most is > 2 and <= 14 && brightest > usual + 0.5f, $"{most} drops, light {usual} to {brightest}");
            // Allows up to 60 more steps, 3 seconds, for a flash to fade, since the next assert
            // wants the exact starting value.
            for (var left = 60; sun.Intensity != usual && left > 0; left--) Loop.Step(0.05f);
            Assert.Equal(usual, sun.Intensity);

            var drops = control.currentDropSystem!;
            control.PerfTestRainDropOnOff();
            control.PerfTestRainDropOnOff();
            Assert.Equal((0, usual), (drops.Live, sun.Intensity));
            control.PerfTestScreenOnOff();
            Assert.Null(control.camControl.mainCam.Finish);
        }
        finally
        {
            (Host.Quality, StageSettings.aWeather) = (before, 0);
        }
    }
}
