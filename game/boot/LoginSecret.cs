using System.Security.Cryptography;

namespace TeeSurge;

/// <summary>
/// What proves to the game server that a login id belongs to this device. It lies in two files, so that a damaged one locks
/// nobody out; the platform's own is also read by other devices of the same player.
/// </summary>
public static class LoginSecret
{
    const string cKey = "login_secret_";

    public static string Of(string pLoginId)
    {
        var (mine, known) = (Preferences.GetString(cKey + pLoginId), PlatformState.Read().Secrets.GetValueOrDefault(pLoginId, ""));
        if (mine != "" && mine == known) return mine;
        var secret = mine != "" ? mine : known != "" ? known : Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(16));
        if (secret != known) PlatformState.Change(state => state.Secrets[pLoginId] = secret);
        if (mine == "" && known == "" && !PlatformState.aIsKept)
        {
            // The server never forgets a secret: it mustn't hear of one that the next start won't know.
            PlatformState.Change(state => state.Secrets.Remove(pLoginId));
            return "";
        }
        Preferences.Set(cKey + pLoginId, secret);
        Preferences.Save();
        return secret;
    }
}
