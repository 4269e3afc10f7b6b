namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public class WindowTests
{
    [Fact]
    public void A_picture_has_the_size_of_the_window()
    {
        var run = WindowRun.Start("--picture", "0.1", "first.png").Good();
        var header = File.ReadAllBytes(Path.Combine(run.Folder, "first.png")).AsSpan(16, 8);
        Assert.Equal((270, 480), (System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(header), System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(header[4..])));
    }
}
