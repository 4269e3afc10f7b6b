using System.Collections;

namespace TeeSurge;

/// <summary>A gift over the whole screen, for a moment or until a tap.</summary>
public sealed class ScreenEffect : Component
{
    public Image vIcon = null!;
    public Text vAmount = null!;
    public float vSeconds = 1.6f;

    bool mIsTapped;

    public IEnumerator Show(Sprite? icon, long amount)
    {
        if (icon) vIcon.Sprite = icon;
        vAmount.Value = "+" + Words.Of(amount);
        mIsTapped = false;
        Node.Active = true;
        for (var time = 0f; time < vSeconds && !mIsTapped; time += Clock.Delta) yield return null;
        Node.Active = false;
    }

    public void OnClick() => mIsTapped = true;
}
