using System.Globalization;

namespace TeeSurge;

public partial class GolfPlayerPref
{
    /// <summary>The preferences of the signed-in account; without one they can't be stored and all have their defaults.</summary>
    internal static GolfPlayerPref? aAccount =>
        GameUserData.main.aGSN is var account and not 0 ? GetInstance(account.ToString(CultureInfo.InvariantCulture)) : null;
}
