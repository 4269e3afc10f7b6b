using System.Collections;

namespace TeeSurge;

/// <summary>The club in hand, beside the aim marker.</summary>
public sealed class UIStageClubInfo : StageTag, IStagePanel
{
    const float cFillDelay = 0.2f;
    // The plate grows with the name.
    const float cBesideName = 108, cLeast = 222, cMost = 320;

    public Image clubImg = null!;
    [Optional] public Image? clubTypeBg;
    public Text clubTypeText = null!, clubNumberText = null!;
    [Optional] public Text? clubInfoText;
    public Animator infoAnim = null!;
    public PanelGroup masterCanvasGroup = null!;
    string preItemCode = "";

    public void Init(GolfCustomClub pClub)
    {
        preItemCode = pClub.aClubIconName;
        Fill(pClub);
        if (clubImg.Sprite is { } icon && icon) _ = icon.Texture; // all clubs share a large one, which is read from now on
    }

    /// <summary>Shows another club with a small jump.</summary>
    public void SetInfo(GolfCustomClub pClub)
    {
        if (preItemCode == pClub.aClubIconName) return;
        preItemCode = pClub.aClubIconName;
        infoAnim.Trigger("Action");
        Run(FillLater(pClub));
    }

    IEnumerator FillLater(GolfCustomClub pClub)
    {
        yield return Wait.Seconds(cFillDelay);
        Fill(pClub);
    }

    void Fill(GolfCustomClub pClub)
    {
        clubImg.Sprite = Assets.Load<Sprite>(pClub.aClubIconName);
        if (clubTypeBg) clubTypeBg.Sprite = Assets.Load<Sprite>(pClub.aNewClubGradeBGName);
        clubNumberText.Value = Math.Max(pClub.aLevel, pClub.aGolfClubSpec.aLevel).ToString();
        clubTypeText.Value = pClub.aCategoryName;
        if (clubInfoText) clubInfoText.Value = pClub.aClubName;
        box.Size = box.Size with { X = Math.Clamp(cBesideName + Math.Max(clubTypeText.PreferredWidth, clubInfoText ? clubInfoText.PreferredWidth : 0), cLeast, cMost) };
    }

    /// <summary>It fades while the player aims beyond the club's reach.</summary>
    public void SetCanvasAlpha(float pAlpha) => masterCanvasGroup.Alpha = pAlpha;

    public void BeginTurn(ViewGolfHole pHole) => Node.Active = false;

    public void Show(ViewGolfHole pHole, bool pShow)
    {
        Node.Active = pShow && !pHole.aPuttingShot;
        SetCanvasAlpha(1); // the last turn may have ended while the aim lay beyond reach
        if (Node.Active && pHole.aCurrentClub is { } club) Init(club);
    }
}
