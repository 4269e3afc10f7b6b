namespace Engine;

/// <summary>Texts by their places, of which some characters take two.</summary>
public static class Letters
{
    /// <summary>So many places at most; no character is cut in half.</summary>
    public static string Cut(string text, int most) => text.Length <= most ? text : text[..(most > 0 && char.IsHighSurrogate(text[most - 1]) ? most - 1 : most)];
}
