namespace TeeSurge;

/// <summary>Explains the wind: an arrow with its force, and what of it is meant.</summary>
public sealed class TutorialWindArrow : Component
{
    public UIAnimControl anim = null!;
    public List<Node> vLights = [];
    public Text vWindForce = null!;

    public void SetWindForce(int pForce) => vWindForce.Value = pForce.ToString(System.Globalization.CultureInfo.InvariantCulture);
    public void Show(bool pShow) => Node.Active = pShow;

    public void AnimActivate()
    {
        Node.Active = true;
        if (!anim.aActivate) anim.ActivateAnim();
    }

    public void AnimDeactivate() => anim.DeactivateAnim();

    /// <summary>Lights one of them, counted from 1, and no other.</summary>
    public void LightOn(int light)
    {
        for (var i = 0; i < vLights.Count; i++) vLights[i].Active = i == light - 1;
    }
}
