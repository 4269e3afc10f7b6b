/*
 * Reads and writes text files in one go; a failure is printed to the console and not passed on to
 * the caller.
 */
namespace TeeSurge;

/// <summary>Whole text files.</summary>
public static class FileUtil
{
    /// <summary>Empty when the file can't be read.</summary>
    public static string ReadTextFile(string pPath)
    {
        try
        {
            return File.ReadAllText(pPath);
        }
        catch (Exception e)
        {
            Console.WriteLine("The file could not be read:");
            Console.WriteLine(e.Message);
            return "";
        }
    }

    public static void WriteTextFile(string pPath, string pText)
    {
        try
        {
            // The line end is added to whatever is given: writing "a" and reading it back gives
            // "a" with a line end.
            File.WriteAllText(pPath, pText + "\n");
        }
        catch (Exception e)
        {
            Console.WriteLine("The file could not be write:");
            Console.WriteLine(e.Message);
        }
    }
}
