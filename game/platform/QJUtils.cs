using System.Text;
using System.Text.RegularExpressions;

namespace TeeSurge;

/// <summary>The log of the platform layer, and how it shows JSON.</summary>
public static partial class QJUtils
{
    public static void Log(string pText) => Engine.Log.Info(pText);
    public static void Log(string pText, string pJson) => Engine.Log.Info($"{pText}\n{ArrangeJSON(WithoutSecrets(pJson))}");
    public static void LogWarning(string pText) => Engine.Log.Warning(pText);
    public static void LogError(string pText) => Engine.Log.Error(pText);
    public static void LogError(Exception pFailure) => Engine.Log.Error(pFailure.ToString());
    public static void Assert(bool pHolds) { }
    public static void Assert(bool pHolds, string pText) { }

    /// <summary>One member to a line. Brackets and commas inside of texts count too.</summary>
    public static string ArrangeJSON(string? pJson)
    {
        var text = new StringBuilder();
        var depth = 0;
        void Break() => text.Append('\n').Append(' ', 3 * Math.Max(0, depth));
        foreach (var c in pJson ?? "")
        {
            if (c is '}' or ']')
            {
                depth--;
                Break();
            }
            text.Append(c);
            if (c is '{' or '[') depth++;
            if (c is '{' or '[' or ',') Break();
        }
        return text.ToString();
    }

    /// <summary>Whoever reads the log must not be able to sign in with it, or to claim what somebody bought.</summary>
    public static string WithoutSecrets(string pJson) => Secret().Replace(pJson, "$1\"\"");

    [GeneratedRegex("""("(?:access_token|member_id|conflict_member_id|app_key|app_secret|purchase_token)"\s*:\s*)"(?:[^"\\]|\\.)*"?""")]
    private static partial Regex Secret();
}
