namespace TeeSurge;

/// <summary>A clan's emblem: ground, its colour, icon, its colour.</summary>
public partial class ClanEmblemIcon : Component
{
    public void Init(int[] pEmblem) { }
}
