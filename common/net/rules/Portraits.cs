using System.Globalization;

namespace TeeSurge;

/// <summary>The faces that the game ships: a few drawn ones, and pictures of them in other colours, "golfer_1" and on.</summary>
public static class Portraits
{
    const string cPicture = "golfer_";
    const int cFaces = 6;

    /// <summary>Which drawn face a golfer has, from 0: that of his picture, or without one that of his account number.</summary>
    public static int Face(long pGSN, string? pPicture) =>
        pPicture?.StartsWith(cPicture, StringComparison.Ordinal) == true && int.TryParse(pPicture.AsSpan(cPicture.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number > 0
            ? (number - 1) % cFaces : (int)Math.Abs(pGSN % cFaces);

    /// <summary>All faces but one's own, over and over.</summary>
    /// <param name="pOwn">From <see cref="Face"/>.</param>
    public static int Other(int pOwn, int pIndex) => (pOwn + 1 + pIndex % (cFaces - 1)) % cFaces;
}
