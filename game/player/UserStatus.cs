namespace TeeSurge;

/// <summary>Name card of a golfer.</summary>
public class UserStatus
{
    /// <summary>Account number.</summary>
    public string vID = "";
    public string vName = "";
    public string vTrophies = "";
}
