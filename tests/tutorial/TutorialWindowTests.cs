/*
 * Plays two scripts in a window with the tutorial switched on and a fixed seed, and expects both
 * runs to be good.
 */
using System.Runtime.CompilerServices;

namespace TeeSurge.Tests;

[Trait("Category", "Window"), Trait("Category", "Slow")]
public class TutorialWindowTests
{
    /// <summary>
    /// The compiler fills in path, so the scripts are looked up beside this source file.
    /// </summary>
    static string Script(string name, [CallerFilePath] string path = "") => File.ReadAllText(Path.Combine(Path.GetDirectoryName(path)!, name));

    [Fact]
    public void ANewPlayerGetsToTheCupInSpiteOfMisses() => WindowRun.Script(Script("first_game.txt"), "--tutorial", "--seed", "1").Good();

    [Fact]
    public void TheWindLessonForgivesABadAimAPullAndARelease() => WindowRun.Script(Script("wind_lesson.txt"), "--tutorial", "wind", "--seed", "1").Good();
}
