using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace TeeSurge;

/// <summary>Ties the result of an event shot to the key that the server gave out for it.</summary>
public static class AttemptValue
{
    /// <param name="pRecord">The record of a long drive, or 1 and 0 for a putt.</param>
    public static int Get(int pKey, int pSeason, int pRecord, int pClubCode, int pYardMilli, int pElapsedTimeMilli)
    {
        var culture = CultureInfo.InvariantCulture;
        var text = string.Create(culture, $"{pSeason},{pRecord},{pClubCode},{pYardMilli},{pElapsedTimeMilli}");
        var hash = HMACSHA256.HashData(Encoding.UTF8.GetBytes(pKey.ToString(culture)), Encoding.UTF8.GetBytes(text));
        return BinaryPrimitives.ReadInt32BigEndian(hash);
    }
}
