using System.Globalization;

namespace TeeSurge;

public static class AccountPreferences
{
    extension(GolfPlayerPref)
    {
        /// <summary>The preferences of the signed-in account; without one they can't be stored and all have their defaults.</summary>
        internal static GolfPlayerPref? aAccount =>
            GameUserData.main.aGSN is var account and not 0 ? GolfPlayerPref.GetInstance(account.ToString(CultureInfo.InvariantCulture)) : null;
    }
}
