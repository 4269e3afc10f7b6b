/*
 * Closes the gate between game and server while a name, a coupon or the free coins are being asked
 * for. The game must then tell of the connection and not of a refusal, and leave the way open for
 * another try. For name and coupon that second try is made with the gate open, and its real answer
 * is checked.
 */
namespace TeeSurge.Tests;

/// <summary>What a player asks for reaches the server only at the second try.</summary>
[Collection("Loop")]
public sealed class UnheardTests : VisitFixture
{
    [Theory, InlineData(false), InlineData(true)]
    public void NothingIsRefusedThatTheServerNeverHeard(bool isName)
    {
        EnterLobby();
        if (isName) FrontPopupMgr.ShowRenamePopup()!.Init(null);
        else FrontPopupMgr.ShowCouponPopup();
        var entry = FrontPopupMgr.aLayer!.AllBelow<TextEntryPopup>().Find(popup => popup.aActiveStatus)!;
        Pass(1);
        entry.vInput.Value = "Nobody knows";
        entry.vInput.End();
        mGate.IsClosed = true;
        entry.OnClickOK();
        Await(() => UIPopupComm.aOpenBox, 120);
        Pass(1);
        // The whole list is compared, so a second box, such as one that refuses the name or the
        // coupon, would fail here.
        Assert.Equal([Words.Of("Server_ErrorMsg_Update")], Boxes());
        UIPopupComm.aOpenBox!.OnClickClose();
        mGate.IsClosed = false;
        Pass(1);
        // The entry stays open with its text and nothing is locked, so the next OK needs no new
        // typing.
        Assert.Equal((true, "Nobody knows", false), (entry.aActiveStatus, entry.vInput.Value, GameLock.GetInstance().aIsLock));
        Await(() => InputField.Focused == entry.vInput);

        entry.OnClickOK();
        // A name that is taken closes the entry; the coupon is unknown to the server, so its entry
        // stays and a box comes up.
        Await(() => isName ? !entry.aActiveStatus : Boxes().Count > 0);
        if (isName) Assert.Equal("Nobody knows", GameUserData.main.aNickname);
        else
        {
            Assert.Equal([Words.Of("Coupon_InvaldCouponNumber")], Boxes());
            // Lets go of the field, so that the focus awaited below can only come from closing the
            // box.
            entry.vInput.End();
            Pass(1);
            Assert.Null(InputField.Focused);
            FrontPopupMgr.aLayer!.AllBelow<UIPopupComm>()[0].OnClickOk();
            Await(() => InputField.Focused == entry.vInput);
        }
    }

    /// <summary>What the server never heard was no failure of the gift: it comes up again.</summary>
    [Fact]
    public void FreeCoinsWaitForTheServer()
    {
        EnterLobby();
        var popup = FrontPopupMgr.Show_FreeGold_Popup(() => { })!;
        Pass(1);
        mGate.IsClosed = true;
        popup.OnRequestFreeGold();
        Await(() => UIPopupComm.aOpenBox, 120);
        Pass(1);
        Assert.Equal([Words.Of("Server_ErrorMsg_Update")], Boxes());
        Assert.True(FreeGoldPopup.aIsReady);
    }

    static List<string> Boxes() => [.. FrontPopupMgr.aLayer!.AllBelow<UIPopupComm>().Select(box => box.vText!.Value)];
}
