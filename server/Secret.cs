using System.Security.Cryptography;
using System.Text;

namespace TeeSurge.Server;

/// <summary>Texts that nobody can guess.</summary>
static class Secret
{
    public static string New() => Convert.ToHexString(RandomNumberGenerator.GetBytes(16));

    /// <summary>For the database. Nobody can try all secrets, so it needs no salt.</summary>
    public static string Hash(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>Never for a secret that wasn't given out yet.</summary>
    public static bool Is(string? secret, string? said) =>
        secret is { Length: > 0 } && said != null && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(said));
}
