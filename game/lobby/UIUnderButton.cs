/*
 * Draws a bottom bar button as chosen or not, with its dots and the number of unread clan
 * messages. SelectButton swaps the images and sets the icon's size, either at once or over time
 * through Grow. EachFrame polls the clan chat and touches the number only when it has changed.
 * UIDummyButton just answers a tap with a message.
 */
using System.Collections;

namespace TeeSurge;

public enum UNDER_BUTTON_STATE { NORMAL, SELECT }

/// <summary>One button of the lobby's bottom bar.</summary>
public sealed class UIUnderButton : BaseButton
{
    const long cMostShown = 99;

    [Optional] public Image? vNormalBottomImg, vSelectBottomImg, vSelectLine;
    [Optional] public Node? vScaleIcon, vGreenDotGood, vGreenDotArrow, vRedDot, vClanChatCountObj;
    [Optional] public Text? vClanChatCount;

    float mOrgScaleX = 1, mOrgScaleY = 1;
    /// <summary>
    /// No real count is -1, so the first one is written even if it is 0.
    /// </summary>
    long mUnread = -1;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Taken before any scaling, because ScaleAt multiplies it for each size of a chosen
        // button.
        if (vScaleIcon) (mOrgScaleX, mOrgScaleY) = (vScaleIcon.LocalScale.X, vScaleIcon.LocalScale.Y);
    }

    public void SelectButton(UNDER_BUTTON_STATE pState, FEBottomButton.IconScale pScale, bool pIsAnimated)
    {
        if (!vNormalBottomImg || !vSelectBottomImg) return;
        var isSelected = pState == UNDER_BUTTON_STATE.SELECT;
        (vNormalBottomImg.Node.Active, vSelectBottomImg.Node.Active) = (!isSelected, isSelected);
        // A Grow still running would go on resizing the icon.
        StopAll();
        if (!isSelected) Scale(1, 1);
        else if (pIsAnimated && IsLive) Run(Grow(pScale));
        else ScaleAt(pScale, 1);
    }

    IEnumerator Grow(FEBottomButton.IconScale pScale)
    {
        Scale(1, 1);
        for (var time = 0f; time < pScale.vIconScaleDuration; time += Clock.Delta)
        {
            yield return Wait.FrameEnd;
            ScaleAt(pScale, time / pScale.vIconScaleDuration);
        }
        // The loop ends before the full time is reached, so the last size is set here. A duration
        // of 0 skips the loop and lands here at once.
        ScaleAt(pScale, 1);
    }

    void ScaleAt(FEBottomButton.IconScale pScale, float pTime)
    {
        // The curve gives what is added to 1: a curve value of 0.1 and a multiplier of 1.2 make
        // 1.1 * 1.2 = 1.32.
        var factor = (pScale.vIconScaleCurve.At(pTime) + 1) * pScale.vIconScaleMulti;
        Scale(mOrgScaleX * factor, mOrgScaleY * factor);
    }

    void Scale(float pX, float pY)
    {
        if (vScaleIcon) vScaleIcon.LocalScale = new(pX, pY, vScaleIcon.LocalScale.Z);
    }

    public void SetLine(float pFill)
    {
        if (vSelectLine) vSelectLine.FillAmount = pFill;
    }

    public void SetGreenDot(bool pOn, bool pGood)
    {
        vGreenDotGood.Show(pOn && pGood);
        vGreenDotArrow.Show(pOn && !pGood);
    }

    public void SetRedDot(bool pOn) => vRedDot.Show(pOn);

    protected override void EachFrame()
    {
        if (!vClanChatCountObj || !vClanChatCount || Loop.Quitting || !ClanChatNetwork.aExists || ClanChatNetwork.instance is not { aIsLoading: false } chat) return;
        // Outside a clan the count is 0, and a negative one is raised to 0.
        var unread = GameUserData.main.aMyDetailClanUserProfile is { aClanInfoData.aClanID: not 0 } ? Math.Max(0, chat.aUnread) : 0;
        if (unread == mUnread) return;
        mUnread = unread;
        vClanChatCountObj.Active = unread > 0;
        // 99 is shown as "99", 100 as "99+".
        vClanChatCount.Value = unread > cMostShown ? $"{cMostShown}+" : unread.ToString();
    }
}

/// <summary>Stands for something that isn't open yet.</summary>
public sealed class UIDummyButton : Component
{
    public void OnClickMenu()
    {
        if (!GameLock.GetInstance().aIsLock) UIPopupComm.MessageBox("", "Common_ComingSoon");
    }
}
