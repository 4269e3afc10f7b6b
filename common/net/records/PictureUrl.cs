namespace TeeSurge;

/// <summary>Addresses of pictures travel in Base64; house golfers have plain names of pictures instead.</summary>
static class PictureUrl
{
    public static string? Encode(string? pUrl, bool pCoded) => pCoded && !string.IsNullOrEmpty(pUrl) ? GameNetworkManager.Base64Encoding(pUrl) : pUrl;
    public static string? Decode(string? pText, bool pCoded) => pCoded && !string.IsNullOrEmpty(pText) ? GameNetworkManager.Base64Decoding(pText) : pText;
}
