namespace TeeSurge.Builder;

/// <summary>A mistake in an authored file. It stops the build and is shown with its place.</summary>
public sealed class SourceError(string file, int line, string text) : Exception(text)
{
    public string File => file;
    public int Line => line;
    /// <summary>The form that the build tools recognise as an error with a place.</summary>
    public override string ToString() => $"{file}({Math.Max(line, 1)}): error : {Message}";
}
