namespace TeeSurge;

/// <summary>A named group of stored preferences.</summary>
public class GolfPlayerPref(string pAuthKey)
{
    public static GolfPlayerPref GetInstance(string pAuthKey) => new(pAuthKey);
    public string MakeKey(string pValKey) => $"{pAuthKey}_{pValKey}";
}
