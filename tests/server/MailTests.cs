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
        var mails = Me.Mails.ToList();
        Assert.True(mails.Count > 10);
        foreach (var mail in mails)
        {
            // Every kind has words of its own on both sides.
            Assert.NotEqual("", MailSentence.Of(mail));
            var reply = Ask(new HttpPacketOpenMail { vMailIdx = mail.aIdx });
            Assert.NotNull(reply?.vFinalAfterReward);
            string Purse() => $"{Me.Info.aCoins!.aTotal} {Me.Info.aGems!.aTotal} {Me.Balls.aBallDic.Values.Sum(ball => ball.aCount)} {Me.Clubs.aClubDic.Values.Sum(club => club.aCards)}";
            var purse = Purse();
            Assert.Null(Ask(new HttpPacketOpenMail { vMailIdx = mail.aIdx }));
            Assert.Equal(purse, Purse());
        }
        Assert.Empty(Me.Mails);
    }
}
