/*
 * Asks SoundManager for each line in sLines with a male and then a female voice chosen, and checks
 * the prefix of the clip it names. Missing clips show up only as warnings in the log, so the test
 * collects those and wants none. At the end an unknown line proves that such a warning would have
 * been noticed.
 */
namespace TeeSurge.Tests;

/// <summary>The caddie speaks every line, as a man and as a woman.</summary>
[Collection("Loop")]
public sealed class CaddieTests : UiFixture
{
    /// <summary>
    /// Male and Female are counts handed on to PlayVox; Female is 0 for most lines, yet a caddie's
    /// line must still come as VOX_f_. Lines marked IsCrowd keep VOX_m_ whichever voice is chosen.
    /// </summary>
    static readonly (int Number, int Male, string Suffix, int Female, bool IsCrowd)[] sLines =
    [
        (1, 1, "tie_breaker", 0, false), (2, 1, "1st_shot", 0, false), (3, 1, "2nd_shot", 0, false), (4, 1, "3rd_shot", 0, false), (5, 1, "4th_shot", 0, false),
        (6, 1, "5th_shot", 0, false), (7, 1, "6th_shot", 0, false), (8, 1, "7th_shot", 0, false), (9, 1, "8th_shot", 0, false), (10, 1, "9th_shot", 0, false),
        (12, 1, "for_par", 0, false), (13, 1, "for_birdie", 0, false), (14, 1, "for_eagle", 0, false), (17, 1, "notice", 0, false), (18, 1, "notice", 0, false),
        (19, 1, "notice", 0, false), (37, 4, "perfectshot", 3, false), (38, 2, "greatshot", 0, false), (39, 2, "goodshot", 0, false), (40, 1, "hooked", 0, false),
        (41, 1, "sliced", 0, false), (44, 1, "bunker", 0, false), (47, 1, "waterhazard", 0, false), (49, 1, "yougofirst", 0, false), (52, 1, "chipintowin", 0, false),
        (53, 1, "chipintodraw", 0, false), (55, 1, "timeover", 0, false), (58, 1, "yourturn", 0, false), (59, 1, "opponentsturn", 0, false), (76, 2, "takeshot", 1, false),
        (15, 1, "heavy_rough", 0, true), (16, 1, "light_rough", 0, true), (22, 1, "win", 0, true), (23, 1, "lose", 0, true), (24, 1, "draw", 0, true),
        (29, 1, "triplebogey", 0, true), (30, 1, "doublebogey", 0, true), (31, 1, "bogey", 0, true), (32, 1, "par", 0, true), (33, 1, "birdie", 0, true),
        (34, 1, "eagle", 0, true), (35, 1, "albatross", 0, true), (36, 1, "holeinone", 0, true), (42, 2, "fairway", 0, true), (45, 1, "ob", 0, true),
        (46, 1, "fringe", 0, true), (48, 2, "niceon", 0, true), (77, 2, "niceshot", 0, true),
    ];

    [Fact]
    public void EachLineHasItsSoundInBothVoices()
    {
        Layouts.Create("Prefab/Managers");
        var (sound, chosen) = (SoundManager.main!, SoundManager.aFemaleVoice);
        List<string> warnings = [];
        void Note(LogLevel level, string text)
        {
            if (level == LogLevel.Warning) warnings.Add(text);
        }
        Log.Written += Note;
        try
        {
            foreach (var female in new[] { false, true })
            {
                SoundManager.aFemaleVoice = () => female;
                foreach (var (number, male, suffix, count, crowd) in sLines)
                    for (var i = 0; i < 6 * male; i++)
                        Assert.StartsWith(female && !crowd ? "VOX_f_" : "VOX_m_", sound.PlayVox(number, male, suffix, count, 0));
            }
            Assert.Empty(warnings);
            // The female voice is still chosen here, but the warning names the male clip, and
            // there is only one.
            sound.PlayVox(99, 1, "silence", 0, 0);
            Assert.Equal(["Not Found AudioClip! VOX_m_99_01_silence"], warnings);
        }
        finally
        {
            // Both the log's event and the voice choice are static, so they are put back even when
            // a check fails.
            Log.Written -= Note;
            SoundManager.aFemaleVoice = chosen;
        }
    }
}
