/*
 * Lets a season run out under a running game and checks that the next season and the letter about
 * gifts left behind both arrive. A scripted server answers by route, and the test moves the device
 * clock over the end between two calls of CheckSeasonOver.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

/// <summary>The season ends while the game is open.</summary>
[Collection("Loop")]
public sealed class SeasonGiftTests : NetworkFixture
{
    static SurgePassAchieve Season(int number, DateTime start) => new()
    {
        aSeason = number, aYear = start.Year, aMonth = start.Month - 1, aPassType = 1, aStartDate = start, aEndDate = start.AddDays(28),
    };

    [Fact]
    public void WhatItLeftLiesInTheInboxAtOnce()
    {
        DateTime now = new(2030, 5, 28, 23, 59, 0), next = new(2030, 5, 29);
        TimeUtil.aDeviceUtcNow = () => now;
        var pass = NewGolfPassMgr.instance;
        SurgePassGoodsList goods = new() { aSurgePassGoodsList = [new() { aTier = 0, aTierDay = 1 }] };
        pass.UpdateData(2, null, Season(7, new(2030, 5, 1)), goods, 5, pSkipPush: true);
        // Puts the error code in front of a packet's members by cutting off their opening brace:
        // {"a":1} becomes {"errcode":0,"a":1}. The packet needs at least one member, or the comma
        // would be left dangling.
        static (int, string) Reply(HttpPacket packet) => (200, """{"errcode":0,""" + Json.Text(Wire.Members(packet))[1..]);
        Server.Answer = (route, _) => route switch
        {
            "inbox" => Reply(new HttpPacketInbox { vMailList = [new() { aIdx = 3, aTitle = MailTitle.cLeftBehind, aMessage = "", aRewardData = new(REWARD_TYPE.GEM, 0, 20), aRecvDate = now, aValidDate = now.AddDays(30) }] }),
            "getnewpass" => Reply(new HttpPacketSurgePass { vPassOpType = 2, vPassOpDateList = new(), vSurgePassAchieve = Season(8, next), vSurgePassGoods = goods, vMaxSurgePassPointPerTier = 5, vSurgePassSeasonTitleKey = "" }),
            _ => (200, """{"errcode":0}"""),
        };
        List<bool> answers = [];
        // One minute before the end the answer is false and comes within the call, so it can be
        // checked without waiting.
        pass.CheckSeasonOver(false, answers.Add);
        Assert.Equal([false], answers);
        now = next.AddSeconds(1);
        pass.CheckSeasonOver(false, answers.Add);
        // Now the answer depends on replies from the server. Season and inbox come by different
        // routes, so the wait covers both.
        Beside.Until(() => answers.Count == 2 && GameUserData.main.aInbox.Count > 0);
        Assert.Equal((8, MailTitle.cLeftBehind), (pass.GetSeasonId(), Assert.Single(GameUserData.main.aInbox).aTitle));
    }
}
