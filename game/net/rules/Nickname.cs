namespace TeeSurge;

/// <summary>What a golfer may call himself; field and server ask the same.</summary>
public static class Nickname
{
    public const int Shortest = 2, Longest = 25;

    /// <summary>Records join names with commas.</summary>
    public static bool IsAllowed(string name) =>
        name.Length is >= Shortest and <= Longest && name == name.Trim() && !name.Contains("  ") && !name.Contains(',') && NameLetters.AreReadable(name)
        && !ForbiddenSpecTable.get.HasForbiddenText(name);
}
