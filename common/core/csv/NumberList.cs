using System.Globalization;

namespace TeeSurge;

/// <summary>Whole numbers in one cell, parted by commas. Anything else between the commas is an error.</summary>
static class NumberList
{
    public static List<int> Read(string pText) => [.. pText.Split(',').Select(part => int.Parse(part, NumberStyles.Integer, CultureInfo.InvariantCulture))];
}
