using System.Diagnostics;

namespace Engine;

public static partial class Host
{
    /// <summary>What the system says of a file that another program keeps: Windows, Linux, macOS.</summary>
    static readonly int[] sTaken = [unchecked((int)0x80070020), 11, 35];

    static FileStream? sClaim;

    /// <summary>Takes the data folder for this run; says no while another program has it.</summary>
    /// <param name="patience">Seconds for a program that is just ending.</param>
    public static bool Claim(string folder, double patience)
    {
        for (var began = Stopwatch.GetTimestamp(); ; Thread.Sleep(50))
        {
            try
            {
                Directory.CreateDirectory(folder);
                sClaim = new(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1);
                return true;
            }
            catch (IOException e) when (sTaken.Contains(e.HResult))
            {
                if (Stopwatch.GetElapsedTime(began).TotalSeconds < patience) continue;
                return false;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"{folder} can't be kept from other programs: {e.Message}");
                return true;
            }
        }
    }
}
