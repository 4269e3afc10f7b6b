/*
 * Finds the repository by climbing from the test program's folder until one holds TeeSurge.slnx,
 * and throws if even the root does not.
 */
namespace TeeSurge.Tests;

static class Repository
{
    /// <summary>The folder that holds everything.</summary>
    public static string Top { get; } = Find();

    static string Find()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "TeeSurge.slnx")))
            folder = Path.GetDirectoryName(folder) ?? throw new DirectoryNotFoundException("The program doesn't lie below the repository");
        return folder;
    }
}
