namespace TeeSurge;

/// <summary>The choice of emoticons.</summary>
public partial class UIEmoticonSub : Component
{
    public void HideSub(bool pForce) { }
}
