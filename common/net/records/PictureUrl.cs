using System.Text;

namespace TeeSurge;

/// <summary>Names of persons' pictures travel in Base64, those of house golfers as they are.</summary>
static class PictureUrl
{
    public static string? Encode(string? pUrl, bool pCoded) => pCoded && !string.IsNullOrEmpty(pUrl) ? Base64Encoding(pUrl) : pUrl;
    public static string? Decode(string? pText, bool pCoded) => pCoded && !string.IsNullOrEmpty(pText) ? Base64Decoding(pText) : pText;

    public static string Base64Encoding(string pText) => Convert.ToBase64String(Encoding.UTF8.GetBytes(pText));

    /// <summary>Text that doesn't decode becomes empty.</summary>
    public static string Base64Decoding(string pText)
    {
        Span<byte> bytes = new byte[pText.Length];
        return Convert.TryFromBase64String(pText, bytes, out var count) ? Encoding.UTF8.GetString(bytes[..count]) : "";
    }
}
