/*
 * Fills the items with pictures and sentences once, opens and closes their panel, and sends the
 * chosen one to GolfTour. UIEmoticonButton runs PopEmoticonSub, which opens through ShowSub; a
 * choice goes to Send, which closes through HideSub before it posts. ShowSub and HideSub belong
 * together, as the first changes the shared Pointer.DragThreshold and the second puts it back.
 * aIsPop tells which of them is due.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A picture to send.</summary>
public sealed class EmoticonIconItem
{
    public Node vObj = null!;
    public Image vEmoticon = null!;
    [Optional] public Animator? vAnim;
    public int vCode { get; set; }
}

/// <summary>A sentence to send.</summary>
public sealed class EmoticonTextItem
{
    public Node vObj = null!;
    public Text vEmoticon = null!;
    [Optional] public Animator? vAnim;
    public int vCode { get; set; }
}

/// <summary>The choice of emoticons, with the switch that turns them off.</summary>
public sealed class UIEmoticonSub : Component
{
    const int cFirstIcon = 1001, cFirstText = 2001;

    public Node vEmoticionSub = null!;
    public BaseToggle vBaseToggle = null!;
    public Node vDisable = null!;
    public List<EmoticonIconItem> vEmoticonIconItems = [];
    public List<EmoticonTextItem> vEmoticonTextItems = [];
    public float vAnimTime = 0.5f;

    /// <summary>Catches touches beside it where they would do something else.</summary>
    [Optional] public Node? vBeside;

    public bool aIsPop { get; private set; }
    GolfTour? vGolfTour;
    UIAnimControl vUIAnimControl = null!;
    /// <summary>
    /// The drag threshold found on opening, valid while aIsPop is true.
    /// </summary>
    int mThreshold;

    protected override void WhenCreated()
    {
        vGolfTour = Node.FindAny<GolfTour>();
        vUIAnimControl = vEmoticionSub.Get<UIAnimControl>()!;
    }

    protected override void WhenStarted()
    {
        for (var i = 0; i < vEmoticonIconItems.Count; i++)
        {
            var item = vEmoticonIconItems[i];
            // Codes follow the place in the list: the third icon is 1003. Without a spec the item
            // is left as it is and gets no action.
            if (EmoticonSpecTable.get.GetSpec(cFirstIcon + i) is not { } spec) continue;
            item.vCode = spec.aCode;
            item.vEmoticon.Sprite = Assets.Load<Sprite>(spec.aEmoticonID);
            Wire(item.vObj, () => Send(item.vCode, item.vAnim, nameof(EmoticonIconItem)));
        }
        for (var i = 0; i < vEmoticonTextItems.Count; i++)
        {
            var item = vEmoticonTextItems[i];
            if (EmoticonSpecTable.get.GetSpec(cFirstText + i) is not { } spec) continue;
            item.vCode = spec.aCode;
            item.vEmoticon.Value = Words.Of(spec.aLocalizingKey);
            Wire(item.vObj, () => Send(item.vCode, item.vAnim, nameof(EmoticonTextItem)));
        }
        EmoticonEnabled(GameUserData.main.aGolfOptionPref.aPrefEmoticonEnabled >= 1);
    }

    static void Wire(Node pButton, Action pAction)
    {
        if (pButton.Get<BaseButton>() is { } button) button.onClickEvent.Add(pAction);
    }

    void EmoticonEnabled(bool pEnabled)
    {
        GameUserData.main.aGolfOptionPref.SetEnabled(pEnabled ? 1 : 0);
        vDisable.Active = !pEnabled;
        // When the toggle itself made the change the two agree already, and it is left alone.
        if (vBaseToggle.IsOn() != pEnabled) vBaseToggle.Init(pEnabled, false);
    }

    public void OnToggleChanged() => EmoticonEnabled(vBaseToggle.IsOn());

    public IEnumerator PopEmoticonSub()
    {
        yield return Wait.Step;
        // Tested after the step, since ShowSub run twice would save its own threshold as the one
        // to restore.
        if (aIsPop) yield break;
        ShowSub();
        yield return Wait.Seconds(vAnimTime);
    }

    void ShowSub()
    {
        // A thumb trembles on these small buttons; it shall press and not drag.
        mThreshold = Pointer.DragThreshold;
        // Half a centimetre in pixels: 300 dpi gives 300 * 0.5 / 2.54, cut to 59.
        Pointer.DragThreshold = (int)(Host.Dpi * 0.5f / 2.54f);
        vEmoticionSub.Active = true;
        vUIAnimControl.Restart();
        aIsPop = true;
        // Stays off without a tour or a hole view, as the pattern fails on null.
        if (vBeside) vBeside.Active = vGolfTour is { aHoleView.aViewType: not EViewType.ESky };
    }

    public void OnClose() => HideSub(false);

    public void HideSub(bool pForce)
    {
        // A second close does nothing, so a threshold set by others in the meantime isn't
        // overwritten.
        if (!Node.ActiveInTree || !aIsPop) return;
        Pointer.DragThreshold = mThreshold;
        if (pForce) vUIAnimControl.SetClearAnimState(true);
        else vUIAnimControl.DeactivateAnim();
        aIsPop = false;
        if (vBeside) vBeside.Active = false;
    }

    void Send(int pCode, Animator? pAnim, string pItem)
    {
        Logger.Log($"onClick {pItem}: code= {pCode}");
        if (pAnim) pAnim.Trigger("isPress");
        HideSub(false);
        // The panel has closed by now; without a golfer of one's own nothing is sent.
        if (vGolfTour is not { } tour || tour.GetControlGolfHole() is not { } own) return;
        var message = new EmoticonMsg();
        message.SetEmoticon(own.aGolfer.aIndex, false, pCode);
        tour.OnRecvMsg(message);
    }
}
