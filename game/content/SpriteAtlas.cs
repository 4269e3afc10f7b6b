namespace TeeSurge;

/// <summary>A family of sprites. Their names are unique in the whole game, so the atlas needs no list of them.</summary>
public sealed record SpriteAtlas(string aName)
{
    public Sprite? GetSprite(string pName) => Assets.Load<Sprite>(pName);
}
