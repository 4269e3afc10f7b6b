namespace Engine;

public static partial class Host
{
    static FileStream? sClaim;

    /// <summary>Takes the data folder for this run; says no while another program has it.</summary>
    /// <param name="patience">Seconds for a program that is just ending.</param>
    public static bool Claim(string folder, double patience)
    {
        try
        {
            OwnFolder.Make(folder);
            sClaim = OwnFolder.Take(Path.Combine(folder, "in-use"), patience);
            return sClaim != null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{folder} can't be kept from other programs: {e.Message}");
            return true;
        }
    }

    /// <summary>Nothing more is written into the data folder.</summary>
    public static void Release() => sClaim?.Dispose();
}
