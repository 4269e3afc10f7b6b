namespace TeeSurge;

/// <summary>Gives a text one of several looks.</summary>
public partial class UITextEffectSwitch : Component
{
    public void SetEffectData(int pIndex) { }
}
