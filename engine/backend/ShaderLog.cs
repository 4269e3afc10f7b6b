/*
 * Runs a shader compilation while catching Raylib's log, and reports the caught lines as errors if
 * it fails. Watch sets Take as the callback, which fills the static sLines, since a native
 * callback carries no object; Named then puts file names in.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>Takes the compiler's lines from Raylib's log and gives them the names of their files.</summary>
static unsafe partial class ShaderLog
{
    static readonly List<string> sLines = [];

    public static uint Watch(string name, IReadOnlyList<string> files, Func<uint> compile)
    {
        sLines.Clear();
        Raylib.SetTraceLogCallback(&Take);
        uint id;
        try
        {
            id = compile();
        }
        finally
        {
            Raylib.SetTraceLogCallback(null);
        }
        // After a success the caught lines are dropped, warnings included.
        if (id != 0) return id;
        foreach (var text in sLines)
            foreach (var line in text.Split('\n', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)) Log.Error(Named(name, files, line));
        return 0;
    }

    /// <summary>Drivers write the source and line as "1:23(4):", "1(23) :" or "ERROR: 1:23:".</summary>
    internal static string Named(string name, IReadOnlyList<string> files, string line)
    {
        var place = Place().Match(line);
        var known = place.Success && int.TryParse(place.Groups[1].Value, out var file) && file < files.Count ? files[file] : null;
        return known == null ? $"Shader {name}: {line}" : $"Shader {name}: {known} line {place.Groups[2].Value}: {line[(place.Index + place.Length)..].TrimStart(' ', ':')}";
    }

    [GeneratedRegex(@"\b(\d+)[:(](\d+)\)?(?:\(\d+\))?")]
    private static partial Regex Place();

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Take(int level, sbyte* text, sbyte* arguments) => sLines.Add(Logging.GetLogMessage((nint)text, (nint)arguments).Replace("SHADER: ", ""));
}
