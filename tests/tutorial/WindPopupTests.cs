/*
 * Checks how the popups of the wind lesson close and what they leave behind. Each test shows a
 * popup, waits 0.6 s before it acts or looks, and then reads which popups are active. The back
 * key's stack and the popup manager are set up in the constructor, before any popup is shown.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class WindPopupTests : UiFixture
{
    public WindPopupTests()
    {
        BackButtonStackManager.Init();
        PopupLayer.Add<FrontPopupMgr>();
    }

    [Theory, InlineData(false), InlineData(true)]
    public void OnlyTheCloseButtonLeadsToTheLastWord(bool pBackKey)
    {
        FrontPopupMgr.ShowTutorialWindPopup();
        Seconds(0.6f);
        var offer = PopupLayer.GetBelow<UIPopupTutorialWind>()!;
        if (pBackKey) Strike(Key.Escape);
        else Tap(offer.Node.Child("AnimRoot/BG/Close")!);
        Seconds(0.6f);
        Assert.False(offer.aActiveStatus);
        // The offer closes either way, but the message may follow the close button alone.
        Assert.Equal(!pBackKey, PopupLayer.GetBelow<UIPopupTutorialWindMsg>() is { aActiveStatus: true });
    }

    /// <summary>In a lesson the key does nothing but answer the question whether to leave it.</summary>
    [Fact]
    public void TheKeyStaysInTheLesson()
    {
        Preferences.KeepInMemory();
        new Node("TutorialManager").Add<TutorialManager>().Begin(TutorialManager.eTutorialType.Wind);
        var (offer, question) = (Make<UIPopupTutorialWind>("Prefab/NewPopup/N_Popup_Tutorial_Wind"), Make<UIPopupTutorialWindForfeit>("tutorial/forfeit"));
        offer.ActivePopup();
        Seconds(0.6f);
        Strike(Key.Escape);
        Assert.True(offer.aActiveStatus);
        var left = false;
        // The callback runs only for leaving the lesson, so the key must close the question and
        // keep this false.
        question.Init(() => left = true);
        Seconds(0.6f);
        Strike(Key.Escape);
        Assert.Equal((false, true, false), (question.aActiveStatus, offer.aActiveStatus, left));
    }

    [Fact]
    public void AFailedRewardIsToldAndFreesTheLock()
    {
        FrontPopupMgr.ShowTutorialWindRewardPopup();
        Seconds(0.6f);
        Assert.False(GameLock.GetInstance().aIsLock);
        // The reward popup must be gone by itself, with a UIPopupComm box open to tell of the
        // failure.
        Assert.False(PopupLayer.GetBelow<UIPopupTutorialWindReward>()!.aActiveStatus);
        Assert.True(UIPopupComm.aOpenBox);
    }
}
