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
        Assert.Equal(!pBackKey, PopupLayer.GetBelow<UIPopupTutorialWindMsg>() is { aActiveStatus: true });
    }

    [Fact]
    public void AFailedRewardIsToldAndFreesTheLock()
    {
        FrontPopupMgr.ShowTutorialWindRewardPopup();
        Seconds(0.6f);
        Assert.False(GameLock.GetInstance().aIsLock);
        Assert.False(PopupLayer.GetBelow<UIPopupTutorialWindReward>()!.aActiveStatus);
        Assert.True(UIPopupComm.aOpenBox);
    }
}
