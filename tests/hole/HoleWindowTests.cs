/*
 * Plays hole 111 in a window from the script play_111.txt, found beside this source file by its
 * compile-time path, with a fixed seed.
 */
using System.Runtime.CompilerServices;

namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public class HoleWindowTests
{
    static string Script(string name, [CallerFilePath] string path = "") => File.ReadAllText(Path.Combine(Path.GetDirectoryName(path)!, name));

    [Fact]
    public void AHoleIsPlayedWithTheMouse() => WindowRun.Script(Script("play_111.txt"), "--seed", "1", "--map", "111").Good();
}
