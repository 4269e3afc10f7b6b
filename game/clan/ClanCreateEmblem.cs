namespace TeeSurge;

/// <summary>The editor of the clan's emblem.</summary>
public partial class ClanCreateEmblem : Component
{
    /// <summary>The emblem as it is chosen so far.</summary>
    public ClanEmblemIcon vEmblemResult = null!;
}
