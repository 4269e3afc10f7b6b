using System.Globalization;

namespace TeeSurge;

/// <summary>What a player reads.</summary>
public static class Words
{
    /// <summary>The text of a key in the chosen language, with values in its {0}, {1} and so on. A translation with wrong marks shows them.</summary>
    public static string Of(string? key, params ReadOnlySpan<object?> values)
    {
        var text = LocalizingTable.get.GetLocalizingText(key);
        if (values.Length == 0) return text;
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, values);
        }
        catch (FormatException)
        {
            Log.Error($"The text {key} has marks that can't be filled: {text}");
            return text;
        }
    }

    /// <summary>An amount with its thousands apart.</summary>
    public static string Of(long amount) => amount.ToString("N0", CultureInfo.InvariantCulture);
}
