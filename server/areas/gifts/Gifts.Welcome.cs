/*
 * Makes three welcome gifts ready one after the other and hands them out one for each request.
 * Both the lobby and the claim call WelcomeDay first, so a day counts whichever comes first. A
 * gift's status in me.Welcome goes from 0 to Ready to Taken.
 */
namespace TeeSurge.Server;

/// <summary>The first days' gifts.</summary>
public sealed partial class Gifts
{
    const int Ready = 1, Taken = 2;
    /// <summary>
    /// Keys into WelcomeRewardSpecTable; their order must match the three statuses, as
    /// WelcomeReward pairs them by index.
    /// </summary>
    static readonly int[] welcome = [1, 3, 8];

    void RegisterWelcome() => On<HttpPacketWelcomeReward>(WelcomeReward);

    void WelcomeLobby(Player me, HttpPacketLobbyInfo to)
    {
        WelcomeDay(me);
        // With this setting the day does not matter: each lobby visit readies another gift if none
        // is waiting.
        if (World.Settings.Everything && me.Welcome is not ({ aReward1Status: Ready } or { aReward2Status: Ready } or { aReward3Status: Ready })) NextWelcome(me);
        (to.vUserWelcome, to.vWelcomeAsset) = (me.Welcome, new() { aId = 1, aReward1 = welcome[0], aReward2 = welcome[1], aReward3 = welcome[2] });
    }

    /// <summary>One more gift each day.</summary>
    void WelcomeDay(Player me)
    {
        if (IsToday(me.WelcomeDay)) return;
        // Only the last day is kept, so missed days are not made up: after five days away one gift
        // becomes ready.
        me.WelcomeDay = Now.Date;
        NextWelcome(me);
    }

    /// <summary>
    /// Takes the first status that is still 0, and does nothing once all three have moved on.
    /// </summary>
    static void NextWelcome(Player me)
    {
        if (me.Welcome.aReward1Status == 0) me.Welcome.aReward1Status = Ready;
        else if (me.Welcome.aReward2Status == 0) me.Welcome.aReward2Status = Ready;
        else if (me.Welcome.aReward3Status == 0) me.Welcome.aReward3Status = Ready;
    }

    void WelcomeReward(Player me, HttpPacketWelcomeReward packet)
    {
        WelcomeDay(me);
        // A working copy: statuses change here first and reach me.Welcome only after the check
        // below.
        int[] states = [me.Welcome.aReward1Status, me.Welcome.aReward2Status, me.Welcome.aReward3Status];
        for (var i = 0; i < states.Length; i++)
        {
            // A ready gift without a row in the table is passed over and stays Ready.
            if (states[i] != Ready || WelcomeRewardSpecTable.get.GetSpec(welcome[i]) is not { } reward) continue;
            states[i] = Taken;
            var given = Grants.Give(me, new RewardData((REWARD_TYPE)reward.aItemType, reward.aItemCode, reward.aItemCount));
            var box = (REWARD_TYPE)reward.aItemType is REWARD_TYPE.GOLFBOX or REWARD_TYPE.GOLFCLUB;
            packet.vWelcomeReward.Add(new() { aRewardId = reward.aIdx, aRewardType = reward.aItemType, aRewardCount = reward.aItemCount, aGolfRewardList = box ? given.Rewards : null, aFinalAfterReward = given.Final });
            // Each has its own moment.
            break;
        }
        // Still empty means that no gift could be handed out; the player's statuses are then
        // untouched.
        if (packet.vWelcomeReward.Count == 0) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_ALREADY_GAIN);
        (me.Welcome.aReward1Status, me.Welcome.aReward2Status, me.Welcome.aReward3Status) = (states[0], states[1], states[2]);
        (packet.vGems, packet.vCoins, packet.vUserWelcome) = (me.Info.aGems, me.Info.aCoins, me.Welcome);
    }
}
