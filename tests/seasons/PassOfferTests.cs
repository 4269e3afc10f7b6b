/*
 * Checks what the purchase popup offers for passes A and B, depending on what the golfer holds or
 * held before. Both tests fill the pass record through PassScreens and then change its purchase
 * fields. One opens the popup directly, the other reaches it by a tap on the pass page.
 */
namespace TeeSurge.Tests;

/// <summary>Which popup tells of a pass.</summary>
[Collection("Loop")]
public sealed class PassOfferTests : UiFixture
{
    static Node Popups => Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!;

    public PassOfferTests()
    {
        LoadTables();
        BackButtonStackManager.Init();
        Popups.Add<FrontPopupMgr>();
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
        // Both passes get the same holdings, so one row of data serves for A and B. Two offers
        // appear only for someone who had a pass before and holds none now; holding either kind
        // leaves one.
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

    /// <summary>A pass that is held has no price to tap; its head leads there all the same.</summary>
    [Fact]
    public void AHeldPassCanBeLookedAt()
    {
        PassScreens.Fill(124, false);
        (NewGolfPassMgr.instance.aSurgePassAchieve.aPrevBuyPass, NewGolfPassMgr.instance.aSurgePassAchieve.aBuyPassDouble) = (1, 1);
        // The backup is written after the purchase is set, so the page opens with a saved state
        // that equals the current one.
        NewGolfPassMgr.instance.BackupDataToFile();
        var page = Make<SurgePassMain>("seasons/pass");
        page.Init();
        Seconds(3);
        // Taps the head of the first held pass, which must open the popup with its in-use button
        // showing.
        Tap(page.vHeld[0]);
        Seconds(0.5f);
        Assert.True(Popups.AllBelow<PassPurchasePopup>().Single().vInUseButton.ActiveInTree);
    }
}
