namespace TeeSurge;

/// <summary>The flag of a nation.</summary>
public partial class NationFlag : Component
{
    [Optional] public SpriteAtlas? vAtlas = new("Flags");
    [Optional] public Image? vFlag;

    /// <param name="pIconName">As the nation table names it.</param>
    public void SetFlag(string? pIconName)
    {
        if (vFlag && vAtlas != null) ClanEmblemIcon.Draw(vFlag, vAtlas.GetSprite(pIconName ?? ""));
    }
}
