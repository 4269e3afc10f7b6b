/*
 * Opens through Init, which keeps the popup that led here; both lesson buttons go through Play,
 * which starts the lesson and then closes this popup and that one.
 */
namespace TeeSurge;

/// <summary>Lets a player take a lesson again.</summary>
public sealed class UIPopupOptionTutorial : BasePopup
{
    public Node vRewardTooltip = null!;
    public Text vTextRewardAmount = null!;
    BasePopup? _optionPopup;

    public void Init(BasePopup? optionPopup)
    {
        _optionPopup = optionPopup;
        ActivePopup();
        // The pattern also fails on a missing profile, so the tooltip needs an amount above 0 and
        // an aTutorialReward below 1.
        vRewardTooltip.Active = GameUserData.main is { aTutorialRewardAmount: > 0, aProfile.aUserInfo.aTutorialReward: < 1 };
        vTextRewardAmount.Value = UIPopupTutorialWind.RewardText;
    }

    public void Sample() => Init(null);

    public void OnClickTutorialGame() => Play(t => t.AgainGameTutorial());
    public void OnClickTutorialWind() => Play(t => t.WindTutorial());

    void Play(Action<TutorialManager> pStart)
    {
        TutorialHooks.Do(pStart);
        OnClickClose();
        if (_optionPopup) _optionPopup.OnClickClose();
    }
}
