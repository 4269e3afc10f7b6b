/*
 * Gives tests a fresh copy of a stored data folder and can spoil single files in it. Whoever calls
 * Copy deletes the copy.
 */
using System.Runtime.CompilerServices;

namespace TeeSurge.Tests;

/// <summary>A data folder that an earlier version left behind, with a golfer who has bought something.</summary>
public static class OldFolder
{
    public const string Member = "706860317";

    public enum Harm { Missing, Empty, Half, Noise }

    static readonly string sFolder = Here();

    /// <summary>
    /// The compiler fills in the path of this source file, so the folder is found among the
    /// sources, not beside the built tests.
    /// </summary>
    static string Here([CallerFilePath] string path = "") => Path.Combine(Path.GetDirectoryName(path)!, "old_folder");
    /// <summary>
    /// Hides System.IO.File within this class, hence the full names below.
    /// </summary>
    public static string File(string name) => Path.Combine(sFolder, name);

    public static string Copy()
    {
        var folder = Directory.CreateTempSubdirectory("old-folder-").FullName;
        foreach (var file in Directory.GetFiles(sFolder)) System.IO.File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        return folder;
    }

    /// <summary>
    /// The file must exist, even for Missing, as it is read first. Noise keeps the length; Half
    /// keeps the first half, 2 bytes of 5.
    /// </summary>
    public static void Damage(string file, Harm harm)
    {
        var bytes = System.IO.File.ReadAllBytes(file);
        if (harm == Harm.Missing) System.IO.File.Delete(file);
        else if (harm == Harm.Noise) Random.Shared.NextBytes(bytes);
        if (harm != Harm.Missing) System.IO.File.WriteAllBytes(file, bytes[..(harm switch { Harm.Empty => 0, Harm.Half => bytes.Length / 2, _ => bytes.Length })]);
    }
}
