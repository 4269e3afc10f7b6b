namespace TeeSurge;

/// <summary>Sign-in and sharing through a social network.</summary>
public partial class GameFaceBook : Component
{
    public void RequestLogout() { }
}

/// <summary>Sign-in with the account of one phone platform.</summary>
public partial class GameApple : Component;

/// <summary>Sign-in with the account of the other phone platform.</summary>
public partial class GameGoogle : Component
{
    public void Logout() { }
}
