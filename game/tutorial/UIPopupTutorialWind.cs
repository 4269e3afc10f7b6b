/*
 * Records the first offer as made as soon as Init runs, whatever the player then chooses. Starting
 * the lesson or cancelling just closes the popup, while OnClickClose goes on to the message for
 * those who declined.
 */
namespace TeeSurge;

/// <summary>Offers the lesson on wind, once.</summary>
public sealed class UIPopupTutorialWind : BasePopup
{
    public Text vTextRewardGem = null!;

    /// <summary>Empty while its size is unknown.</summary>
    internal static string RewardText => GameUserData.main.aTutorialRewardAmount < 1 ? "" :
        Words.Of("Wind_Tutorial_Popup_Text_02", GameUserData.main.aTutorialRewardAmount);

    public void Init()
    {
        GameUserData.main.aWindTutorialData.SetIsDoneFirstOffer(1);
        vTextRewardGem.Value = RewardText;
        ActivePopup();
    }

    public void Sample() => Init();

    public void OnClickTutorialWind()
    {
        TutorialHooks.Do(t => t.WindTutorial());
        // Goes to the base because the override would also open the message for a declined offer.
        base.OnClickClose();
    }

    public override void OnClickClose()
    {
        base.OnClickClose();
        FrontPopupMgr.ShowTutorialWindMsgPopup(this);
    }

    public void OnCancel() => base.OnClickClose();
}
