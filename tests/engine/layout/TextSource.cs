/*
 * Serves texts held in memory as asset files, encoded as UTF-8.
 */
using System.Text;

namespace TeeSurge.Tests;

/// <summary>Assets written down in a test.</summary>
sealed class TextSource(params (string File, string Text)[] files) : IAssetSource
{
    public IEnumerable<string> Files => files.Select(f => f.File);
    /// <summary>
    /// For an unknown name FirstOrDefault gives a tuple whose Text is null, hence null.
    /// </summary>
    public byte[]? Read(string file) => files.FirstOrDefault(f => f.File == file).Text is { } text ? Encoding.UTF8.GetBytes(text) : null;
}
