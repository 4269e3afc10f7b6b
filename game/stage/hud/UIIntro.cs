using System.Collections;

namespace TeeSurge;

/// <summary>What the golfer reads before a turn: weather, whose turn it is, distance and lie.</summary>
public partial class UIIntro : Component
{
    public bool aEndAnimate { get; protected set; } = true;

    public IEnumerator InitWeather(BETextInfo pText)
    {
        pText.PlayVoice();
        yield break;
    }

    public IEnumerator Init(List<BETextInfo> pTexts, int pYard, int pHeight, bool pUp, GolfGroundSpec? pGroundSpec) { yield break; }
}
