/*
 * Runs the Korean consent boxes and mirrors the two notification choices into
 * LocalNotificationMgr. ShowConsent prepares the boxes; after that each click handler brings the
 * boxes, the stored choices, the select-all box and the start button back in line. Handlers read
 * the box state as already changed, so the variants for a click on the text flip the box before
 * they call them.
 */
namespace TeeSurge;

/// <summary>The terms in Korea, where each of them is agreed to by itself.</summary>
public partial class TutorialDescPanel
{
    /// <summary>
    /// The values are indexes into vArrKorCheckBox and the numbers given to Init, so the list must
    /// keep this order.
    /// </summary>
    public enum KOR_TOGGLE { POLICY, PRIVACY, PUSH, NIGHTPUSH }

    public Node vBoxRoot2kr = null!, vStartButtonkr2 = null!, vHandKr = null!;
    public BaseButton vStartButtonkr = null!;
    public UICheckBox vKorAllSelect = null!;
    public List<UICheckBox> vArrKorCheckBox = [];

    static LocalNotificationMgr Notices => LocalNotificationMgr.instance;
    UICheckBox Box(KOR_TOGGLE pToggle) => vArrKorCheckBox[(int)pToggle];

    void ShowConsent()
    {
        vBoxRoot2kr.Active = vHandKr.Active = true;
        vKorAllSelect.Init(_ => OnClickKorAllSelect(), 0);
        for (var i = 0; i < vArrKorCheckBox.Count; i++) vArrKorCheckBox[i].Init(OnClickKorSelect, i);
        Notices.aIsPushAllow = false;
        CheckKorStartButton();
    }

    /// <summary>
    /// Only the two terms are required; a player who leaves PUSH and NIGHTPUSH empty can still
    /// start.
    /// </summary>
    void CheckKorStartButton() => vStartButtonkr.SetButtonActive(Box(KOR_TOGGLE.POLICY).aIsSelect && Box(KOR_TOGGLE.PRIVACY).aIsSelect, true);

    public void OnClickKorAllSelect()
    {
        vHandKr.Active = false;
        var all = vKorAllSelect.aIsSelect;
        foreach (var box in vArrKorCheckBox) box.SetCheckBox(all);
        Notices.aIsPushAllow = Notices.aIsNightPush = all;
        CheckKorStartButton();
    }

    public void OnClickKorAllSelectText()
    {
        vKorAllSelect.SetCheckBox(!vKorAllSelect.aIsSelect);
        OnClickKorAllSelect();
    }

    public void OnClickKorSelect(int pNum)
    {
        vHandKr.Active = false;
        if ((KOR_TOGGLE)pNum == KOR_TOGGLE.PUSH) Notices.aIsPushAllow = Box(KOR_TOGGLE.PUSH).aIsSelect;
        if ((KOR_TOGGLE)pNum == KOR_TOGGLE.NIGHTPUSH) Notices.aIsNightPush = Box(KOR_TOGGLE.NIGHTPUSH).aIsSelect;
        // One of the two may have switched the other.
        if ((KOR_TOGGLE)pNum is KOR_TOGGLE.PUSH or KOR_TOGGLE.NIGHTPUSH)
        {
            Box(KOR_TOGGLE.PUSH).SetCheckBox(Notices.aIsPushAllow);
            Box(KOR_TOGGLE.NIGHTPUSH).SetCheckBox(Notices.aIsNightPush);
        }
        // With three of four boxes ticked select-all is off; ticking the fourth turns it on.
        vKorAllSelect.SetCheckBox(vArrKorCheckBox.TrueForAll(b => b.aIsSelect));
        CheckKorStartButton();
    }

    public void OnClickKorSelectText(int pNum)
    {
        if (pNum < 0 || pNum >= vArrKorCheckBox.Count) return;
        vArrKorCheckBox[pNum].SetCheckBox(!vArrKorCheckBox[pNum].aIsSelect);
        OnClickKorSelect(pNum);
    }

    public void OnClickAllAgreeStart()
    {
        // Ticked first, because the handler copies this state to all boxes and to both
        // notification choices.
        vKorAllSelect.SetCheckBox(true);
        OnClickKorAllSelect();
    }

    void OpenPage(string pName)
    {
        vHandKr.Active = false;
        QJFacade.OpenPage(pName);
    }

    public void OnClickKorNightPushPopup()
    {
        vHandKr.Active = false;
        UIPopupComm.MessageBox("", "Tutorial_Kor_NightPush_PopupDesc", pTitle: Words.Of("Common_Notice"), pButtonText: Words.Of("Common_OK_Button"));
    }
}
