namespace TeeSurge;

/// <summary>The server's name for a request.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class RouteAttribute(string pName) : Attribute
{
    public string Name { get; } = pName;
    /// <summary>Whether the form is sent again when there is no connection.</summary>
    public bool Retry { get; init; } = true;
    /// <summary>The player needn't know when it can't be sent.</summary>
    public bool Silent { get; init; }
    /// <summary>It changes nothing: when the server says nothing, the player may go on.</summary>
    public bool Asks { get; init; }
    /// <summary>The reply has no "errcode": each of its members is data.</summary>
    public bool Bare { get; init; }
}
