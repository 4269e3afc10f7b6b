using System.Globalization;

namespace TeeSurge;

/// <summary>What a player reads.</summary>
public static class Words
{
    /// <summary>"{0:card|cards}" is the first word for one, otherwise the second.</summary>
    sealed class Numbered : IFormatProvider, ICustomFormatter
    {
        public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : CultureInfo.InvariantCulture.GetFormat(type);

        public string Format(string? format, object? value, IFormatProvider? provider)
        {
            if (format?.IndexOf('|') is >= 0 and var middle) return Convert.ToString(value, CultureInfo.InvariantCulture) == "1" ? format[..middle] : format[(middle + 1)..];
            return value is IFormattable number ? number.ToString(format, CultureInfo.InvariantCulture) : value?.ToString() ?? "";
        }
    }

    static readonly Numbered sNumbered = new();

    /// <summary>The text of a key in the chosen language, with values in its {0}, {1} and so on. A translation with wrong marks shows them.</summary>
    public static string Of(string? key, params ReadOnlySpan<object?> values)
    {
        var text = LocalizingTable.get.GetLocalizingText(key);
        if (values.Length == 0) return text;
        try
        {
            return string.Format(sNumbered, text, values);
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
