/*
 * Lets the player pick a face and offers the one button that fits it. Init has to run before a
 * click, as it sizes mScaling to the icons and clears the choice. OnClickIcon then updates text,
 * colours and button through Choose and starts a Scale routine for each icon. The buttons report
 * to ReviewManager and leave through OnClickOK.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Four faces. The upper two lead to the store's page; to close the popup is a refusal.</summary>
public sealed class ReviewUserRatingPopup : BasePopup
{
    enum ButtonType { NextTime, Cheering, Confirm }

    /// <summary>
    /// Faces count from 0, so 0 and 1 lead to Confirm, 2 and above to Cheering.
    /// </summary>
    const int cGoodFrom = 2;
    static readonly Color sUnchosen = new(0.73f, 0.78f, 0.86f);

    public Text vDesc = null!;
    public Node vMore = null!;
    /// <summary>In the order of <see cref="ButtonType"/>.</summary>
    public Node[] vButtons = [];
    /// <summary>The lowest rating first.</summary>
    public Image[] vIcons = [];
    public float vIconScale = 1.5f, vIconScaleTime = 0.25f;
    public Curve vIconScaleCurve = new((0, 0), (0.5f, 0.9f), (1, 1));

    Routine?[] mScaling = [];

    public void Init()
    {
        ActivePopup();
        mScaling = new Routine?[vIcons.Length];
        Choose(-1);
        foreach (var icon in vIcons) icon.Node.LocalScale = new(1, 1, 1);
    }

    public void OnClickIcon(int pFace)
    {
        if (pFace < 0 || pFace >= vIcons.Length) return;
        Choose(pFace);
        for (var i = 0; i < vIcons.Length; i++)
        {
            // Two routines would fight over one icon's scale. The new one starts from the present
            // size, so quick clicks cause no jump.
            Stop(mScaling[i]);
            mScaling[i] = Run(Scale(vIcons[i].Node, i == pFace ? vIconScale : 1));
        }
    }

    void Choose(int pFace)
    {
        // With -1 for no choice this asks for text 0, and below no icon is dimmed.
        vDesc.Value = Words.Of($"app_Review_Center_{pFace + 1}");
        vMore.Show(pFace >= cGoodFrom);
        for (var i = 0; i < vIcons.Length; i++) vIcons[i].Color = pFace < 0 || i == pFace ? Color.White : sUnchosen;
        var button = pFace < 0 ? ButtonType.NextTime : pFace < cGoodFrom ? ButtonType.Confirm : ButtonType.Cheering;
        for (var i = 0; i < vButtons.Length; i++) vButtons[i].Show(i == (int)button);
    }

    IEnumerator Scale(Node pIcon, float pTo)
    {
        var from = pIcon.LocalScale.X;
        for (var passed = 0f; passed < vIconScaleTime; passed += Clock.Delta)
        {
            Set(from + (pTo - from) * Math.Clamp(vIconScaleCurve.At(passed / vIconScaleTime), 0, 1));
            yield return null;
        }
        // The loop stops short of the curve's end, so the exact size is set here; with a time of 0
        // this is the only step.
        Set(pTo);

        void Set(float scale) => pIcon.LocalScale = new(scale, scale, pIcon.LocalScale.Z);
    }

    public override void OnClickClose()
    {
        // Refusals add up to a limit that silences the question for good, so a popup that isn't
        // open must not count.
        if (Node.Active && aActiveStatus) ReviewManager.instance.CancelReview();
        base.OnClickClose();
    }

    public void OnClickConfirm()
    {
        ReviewManager.instance.SetAnswered();
        OnClickOK();
    }

    public void OnClickReview()
    {
        ReviewManager.instance.StartReview();
        OnClickOK();
    }

    public void Sample(int pFace)
    {
        Init();
        if (pFace >= 0) OnClickIcon(pFace);
    }
}
