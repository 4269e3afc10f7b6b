/*
 * Follows mail from sending to opening: what it pays, how long it is kept and which plays bring
 * it. The tests act on the server's world through Do and on its requests through Ask, where a
 * refused request gives null. Time passes by moving mNow, and mails are created or renewed when
 * the golfer opens his inbox or logs in.
 */
using TeeSurge.Server;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

public sealed class MailTests : LocalWorld
{
    /// <summary>Whatever lies in it; and what it brought is what the game hears of.</summary>
    [Fact]
    public void EachKindPaysOnce()
    {
        Begin();
        LocalizingTable.get.aFuncLoadCSVText = file => File.ReadAllText(Path.Combine(TestTables.Content, "packs/localizing/english", file + ".csv"));
        LocalizingTable.get.Reload();
        Do(() => mWorld.Area<Mails>().SendAll(Me));
        // A copy, because opening a mail takes it out of the golfer's list while the loop is still
        // running.
        var mails = Me.Mails.ToList();
        Assert.True(mails.Count > 10);
        foreach (var mail in mails)
        {
            // Every kind has words of its own on both sides.
            Assert.NotEqual("", MailSentence.Of(mail));
            var reply = Ask(new HttpPacketOpenMail { vMailIdx = mail.aIdx });
            Assert.NotNull(reply?.vFinalAfterReward);
            // Adds up coins, gems, balls and club cards, so that a second payment of these shows
            // whatever the kind of mail.
            string Purse() => $"{Me.Info.aCoins!.aTotal} {Me.Info.aGems!.aTotal} {Me.Balls.aBallDic.Values.Sum(ball => ball.aCount)} {Me.Clubs.aClubDic.Values.Sum(club => club.aCards)}";
            var purse = Purse();
            Assert.Null(Ask(new HttpPacketOpenMail { vMailIdx = mail.aIdx }));
            Assert.Equal(purse, Purse());
        }
        Assert.Empty(Me.Mails);
    }

    /// <summary>A purchase whose answer got lost, and a gift beside it: after months away, and without looking for weeks.</summary>
    [Fact]
    public void WhatWasPaidForNeverRunsOut()
    {
        Begin();
        var deal = Deal.Of(DealKind.Gems, 60003)!;
        Do(() => mWorld.Receipts.DeliverLate(Me, new() { vTransactionId = "lost", vPurchaseToken = deal.Product + ":1", vUserPayload = "60003,0,0" }));
        Do(() => Me.Send(new() { aTitle = MailTitle.cKey, aMessage = "Inbox_Gift_Feed", aRewardData = new(REWARD_TYPE.GEM, 0, 5) }, mNow));
        mNow = mNow.AddDays(100);
        // After 100 days the gift has run out and the purchase is left. Looking into the inbox
        // gives it 30 days from now.
        var mail = Assert.Single(Ask(new HttpPacketInbox())!.vMailList!);
        Assert.Equal(mNow.AddDays(30), mail.aValidDate);
        // One day past the new date, and without another look at the inbox, the purchase must
        // still open and pay.
        mNow = mNow.AddDays(31);
        var gems = Me.Info.aGems!.aTotal;
        Assert.NotNull(Ask(new HttpPacketOpenMail { vMailIdx = mail.aIdx }));
        Assert.Equal(gems + deal.Gives[0].aCount, Me.Info.aGems.aTotal);
    }

    /// <summary>He played it on his last day, a Thursday.</summary>
    [Theory]
    [InlineData(1, "DAILYBEST"), InlineData(4, "DAILYBEST WEEKLYBEST,1"), InlineData(200, "DAILYBEST WEEKLYBEST,1")]
    public void TheRarestPlayPaysHoweverLateItsGolferComes(int days, string titles)
    {
        Begin();
        void Login() => Do(() => mWorld.Area<Community>().Login(Me, new()));
        Login();
        // Written straight into the table, as a match played at the present time, before the clock
        // moves on.
        Do(() => mWorld.Write("INSERT INTO played VALUES(1, @0, 0, 11, 1, @1, @2)", Me.Gsn, ParseUtil.Text(mNow), $$"""{"feat":0,"winner_gsn":{{Me.Gsn}},"winner_score":3}"""));
        mNow = mNow.AddDays(days);
        // The second visit must not bring the same mails again.
        for (var visit = 0; visit < 2; visit++) Login();
        // One day after the Thursday the day is over but not the week; after four days it is
        // Monday and the week's prize joins the day's. After 200 days it is still these two.
        Assert.Equal(titles, string.Join(' ', Me.Mails.Select(mail => mail.aTitle)));
    }
}
