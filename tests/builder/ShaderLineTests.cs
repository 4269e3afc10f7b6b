namespace TeeSurge.Tests;

public class ShaderLineTests
{
    /// <summary>Version 330 doesn't know them; some drivers refuse the shader.</summary>
    [Fact]
    public void NoShaderContinuesALine() => Assert.DoesNotContain(
        Directory.EnumerateFiles(Path.Combine(Repository.Top, "assets/shaders"), "*", SearchOption.AllDirectories), file => File.ReadLines(file).Any(line => line.TrimEnd().EndsWith('\\')));
}
