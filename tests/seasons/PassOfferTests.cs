namespace TeeSurge.Tests;

/// <summary>Which popup tells of a pass.</summary>
[Collection("Loop")]
public sealed class PassOfferTests : UiFixture
{
    public PassOfferTests()
    {
        LoadTables();
        BackButtonStackManager.Init();
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        Frames(2);
        Samples.Player();
    }

    [Theory]
    [InlineData(false, 0, 0, 1, "SurgePass1_Bnt_Title", "SurgePass2_Bnt_Title")]
    [InlineData(false, 0, 1, 1, "SurgePass1_Bnt_Title", "SurgePass2_Bnt_Title")]
    [InlineData(true, 0, 0, 2, "SurgePass1_Bnt_Title", "SurgePass2_Bnt_Title")]
    [InlineData(true, 1, 0, 1, "SurgePass1_Bnt_Title", "SurgePass2_Bnt_Title")]
    [InlineData(true, 0, 1, 1, "SurgePass1_duble_Bnt_Title", "SurgePass2_duble_Bnt_Title")]
    public void ItFitsWhatTheGolferHolds(bool hadOneBefore, int single, int twice, int offers, string a, string b)
    {
        PassScreens.Fill(124, false);
        var own = NewGolfPassMgr.instance.aSurgePassAchieve;
        (own.aPrevBuyPass, own.aBuyPass, own.aBuyPassDouble, own.aBuyPassB, own.aBuyPassBDouble) = (hadOneBefore ? 1 : 0, single, twice, single, twice);
        foreach (var (isB, title) in ((bool, string)[])[(false, a), (true, b)])
        {
            var popup = FrontPopupMgr.ShowPassPurchasePopup(isB)!;
            popup.Init(3, null);
            Assert.Equal((offers, Words.Of(title), single + twice > 0), (popup.vPassPurchaseInfo.Length, popup.vTitle.Value, popup.vInUseButton.Active));
            popup.OnClickClose();
        }
    }
}
