/*
 * Plays the boxes a golfer reads before a turn, as routines that the caller runs. InitWeather
 * shows one weather text; Init goes through the turn's texts and adds distance and lie with the
 * last one. Both clear aEndAnimate at the start and set it at the end, so others can wait on it,
 * and hiding the node sets it too.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>One box of the intro.</summary>
public sealed class IntroMessage
{
    public Node vObj = null!;
    public UIAnimControl vUIAnimControl = null!;
    public Text vText = null!;

    public void SetActive(bool pActive) => vObj.Active = pActive;
    public void SetAnimate(bool pShow) => vUIAnimControl.Show(pShow);
    public void SetText(string pText) => vText.Value = pText;
}

/// <summary>What the golfer reads before a turn: weather, whose turn it is, distance and lie.</summary>
public sealed class UIIntro : Component, IStagePanel
{
    /// <summary>
    /// The time a text stays, and the time a box gets for its leaving animation before it is
    /// switched off.
    /// </summary>
    static readonly Wait sRead = Wait.Seconds(2), sLeave = Wait.Seconds(1);

    public IntroMessage vIntroWeather = new(), vIntroTurn = new();
    public UIAnimControl vStageDistance = null!;
    public Text vTextYard = null!, vTextFeet = null!, vTextGround = null!, vDamageValue = null!;
    public Image vWeatherSign = null!, vArrowUp = null!, vArrowDown = null!, vIconDamage = null!;
    public Node vDamage = null!;

    /// <summary>Units by which all of it stands lower before a putt, where the flag is in the middle of the picture.</summary>
    public float vPuttingDrop = 790;

    /// <summary>
    /// Moves the whole node, so the boxes keep their places relative to each other; any other shot
    /// puts it back to 0.
    /// </summary>
    public void StandClearOfFlag(bool pPutting) => Node.Rect!.Position = new(0, pPutting ? -vPuttingDrop : 0);

    /// <summary>
    /// True while nothing plays, so whoever waits before the first intro goes straight on.
    /// </summary>
    public bool aEndAnimate { get; private set; } = true;

    protected override void WhenCreated()
    {
        vIntroWeather.SetActive(false);
        vIntroTurn.SetActive(false);
        vStageDistance.Node.Active = false;
    }

    /// <summary>Hidden before its end, it must not keep anyone waiting.</summary>
    protected override void WhenDisabled() => aEndAnimate = true;

    public IEnumerator InitWeather(BETextInfo pText, int pWeather)
    {
        aEndAnimate = false;
        // The icons count from 1 with two digits: weather 0 loads stage_weather_icon_01.
        vWeatherSign.Sprite = Assets.Load<Sprite>($"stage_weather_icon_{pWeather + 1:D2}");
        vIntroWeather.SetActive(true);
        Say(vIntroWeather, pText);
        vIntroWeather.SetAnimate(true);
        yield return sRead;
        vIntroWeather.SetAnimate(false);
        yield return sLeave;
        vIntroWeather.SetActive(false);
        aEndAnimate = true;
    }

    public IEnumerator Init(List<BETextInfo> pTexts, int pYard, int pHeight, bool pUp, GolfGroundSpec? pGroundSpec)
    {
        // A run that was cut short may have left the distance on; it must not show beside the
        // first texts.
        vStageDistance.Node.Active = false;
        aEndAnimate = false;
        vIntroTurn.SetActive(true);
        vIntroTurn.SetAnimate(true);
        for (var i = 0; i < pTexts.Count; i++)
        {
            Say(vIntroTurn, pTexts[i]);
            // Two texts take four seconds, with the distance visible in the last two. An empty
            // list shows no distance and goes straight to the leaving animation.
            if (i == pTexts.Count - 1) ShowDistance(pYard, pHeight, pUp, pGroundSpec);
            yield return sRead;
        }
        vIntroTurn.SetAnimate(false);
        // Both boxes leave together, so one wait serves them.
        vStageDistance.Show(false);
        yield return sLeave;
        vIntroTurn.SetActive(false);
        vStageDistance.Node.Active = false;
        aEndAnimate = true;
    }

    /// <summary>
    /// The sound, the text and the voice start together; the caller does the waiting.
    /// </summary>
    static void Say(IntroMessage pBox, BETextInfo pText)
    {
        Sounds.Play("BE_popup_guide");
        pBox.SetText(pText.vText);
        pText.PlayVoice();
    }

    /// <summary>
    /// The node is activated first and animated last, when all its contents are in place.
    /// </summary>
    void ShowDistance(int pYard, int pHeight, bool pUp, GolfGroundSpec? pGroundSpec)
    {
        vStageDistance.Node.Active = true;
        vTextYard.Value = StageLabel.ToPin(pYard);
        StageLabel.ShowHeight(vTextFeet, vArrowUp, vArrowDown, pHeight, pUp);
        (string Name, string Icon)? lie = (GolfGroundSpec.EGROUND_TYPE)(pGroundSpec?.aGroundType ?? 0) switch
        {
            GolfGroundSpec.EGROUND_TYPE.HeavyRough => ("GroundName_HeavyRough", "stage_distance_icon_HeaveRough"),
            GolfGroundSpec.EGROUND_TYPE.Bunker => ("GroundName_Bunker", "stage_distance_icon_Bunker"),
            GolfGroundSpec.EGROUND_TYPE.Rough => ("GroundName_Rough", "stage_distance_icon_Rough"),
            _ => null,
        };
        // Only heavy rough, rough and bunker have a lie to report; on other ground the damage part
        // is hidden.
        vDamage.Active = lie != null;
        if (lie is { } shown)
        {
            vIconDamage.Sprite = Assets.Load<Sprite>(shown.Icon);
            vTextGround.Value = Words.Of(shown.Name);
            // Thousandths become percent: a resistance of 250 reads 25%.
            vDamageValue.Value = $"{pGroundSpec!.aPowerResistanceMilli / 10}%";
        }
        vStageDistance.Show(true);
    }

    public void BeginTurn(ViewGolfHole pHole) => Node.Active = false;
}
