/*
 * Buys for gems through Pay.Gems with a hand-made packet in place of a real request: the test ends
 * it itself with the wanted code and checks that one answer comes, with its result and message.
 */
namespace TeeSurge.Tests;

/// <summary>Purse, request, and one answer.</summary>
[Collection("Loop")]
public sealed class PayTests : UiFixture
{
    public PayTests()
    {
        TestTables.Load();
        GameUserData.main.CreateDummyData();
    }

    /// <summary>
    /// Free and paid gems are added up: 10 and 50 just cover a price of 60, while 9 and 50 are one
    /// short.
    /// </summary>
    [Theory]
    [InlineData(60, 0, 60, ERRCODE.NONE, PayResult.Done, "")]
    [InlineData(10, 50, 60, ERRCODE.NONE, PayResult.Done, "")]
    [InlineData(0, 0, 0, ERRCODE.NONE, PayResult.Done, "")]
    [InlineData(9, 50, 60, ERRCODE.NONE, PayResult.LowGems, "LowOnGems_Text")]
    [InlineData(60, 0, 60, ERRCODE.LACK_GEMS, PayResult.Refused, "Shop_BuyFail")]
    [InlineData(60, 0, 60, ERRCODE.NOT_SENT, PayResult.NotSent, "")]
    public void OnePurchaseHasOneAnswer(long free, long paid, int price, ERRCODE code, PayResult result, string told)
    {
        GameUserData.main.UpdateGems(new() { aGems = free, aPayGems = paid });
        List<PayResult> answers = [];
        HttpPacketBuyShopGold? sent = null;
        var payment = Pay.Gems(price, () => sent = new(), (answer, _) => answers.Add(answer));
        // A short purse is refused before the request is made, so there is no packet to end.
        Assert.Equal(result == PayResult.LowGems, sent == null);
        sent?.End(code);
        Frames(3);
        Assert.Equal((true, result, result == PayResult.Done), (payment.Ended, payment.aResult, payment.aReply != null));
        Assert.Equal([result], answers);
        Assert.Equal(told, UIPopupComm.aOpenBox is { } box && box ? box.vText!.Value : "");
    }
}
