namespace TeeSurge;

/// <summary>The flag of a nation.</summary>
public partial class NationFlag : Component
{
    public Image vFlag = null!;
    public void SetFlag(string pIconName) => vFlag.Sprite = Assets.Load<Sprite>(pIconName);
}
