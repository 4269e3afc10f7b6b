/*
 * Turns a text into Base64 of salt, start value and AES-CBC cipher, and back. Both ways hand the
 * text through unchanged when there is no phrase. Decrypt cuts the parts out by the same
 * constants, so changing one, cRounds included, makes earlier texts unreadable.
 */
using System.Security.Cryptography;
using System.Text;

namespace TeeSurge;

/// <summary>Encrypts texts under a pass phrase. Salt and start value are new each time and stand before the cipher.</summary>
public static class StringEncryption
{
    const int cSalt = 16, cBlock = 16, cKey = 32, cRounds = 100_000;

    public static string Encrypt(string clearText, string? encryptionKey)
    {
        if (string.IsNullOrEmpty(encryptionKey)) return clearText;
        byte[] salt = RandomNumberGenerator.GetBytes(cSalt), start = RandomNumberGenerator.GetBytes(cBlock);
        using var aes = Cipher(encryptionKey, salt);
        return Convert.ToBase64String([.. salt, .. start, .. aes.EncryptCbc(Encoding.Unicode.GetBytes(clearText), start)]);
    }

    public static string Decrypt(string cipherText, string? encryptionKey)
    {
        if (string.IsNullOrEmpty(encryptionKey)) return cipherText;
        // A plus sign becomes a blank when Base64 passes through form decoding.
        var all = Convert.FromBase64String(cipherText.Replace(' ', '+'));
        // Padding makes even an empty text fill one block, so the least is 16 + 16 + 16 = 48
        // bytes.
        if (all.Length < cSalt + 2 * cBlock) throw new CryptographicException("The text is too short");
        using var aes = Cipher(encryptionKey, all[..cSalt]);
        return Encoding.Unicode.GetString(aes.DecryptCbc(all.AsSpan(cSalt + cBlock), all.AsSpan(cSalt, cBlock)));
    }

    static Aes Cipher(string pPhrase, byte[] pSalt)
    {
        var aes = Aes.Create();
        aes.Key = Rfc2898DeriveBytes.Pbkdf2(pPhrase, pSalt, cRounds, HashAlgorithmName.SHA256, cKey);
        return aes;
    }
}
