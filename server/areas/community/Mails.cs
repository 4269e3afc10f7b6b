/*
 * Hands out a golfer's mails and gives the reward of one when it is opened. Login, lobby and inbox
 * all go through Valid, which renews some dates, moves mails between the current and the old list
 * and stores both back in the player. Opening searches the current list alone, so a mail that
 * Valid has put among the old ones can't be opened.
 */
namespace TeeSurge.Server;

public sealed class Mails : Area
{
    const int KeptOld = 20;

    public override void Register()
    {
        On<HttpPacketInbox>((me, packet) => packet.vMailList = Valid(me));
        On<HttpPacketOpenMail>((me, packet) =>
        {
            var mail = me.Mails.Find(m => m.aIdx == packet.vMailIdx);
            // Catches mails that ran out after the lists were last sorted; a paid one still opens
            // then.
            if (mail == null || mail.aValidDate <= Now && !IsPaid(mail)) throw new GameError(ERRCODE.ERRCODE_INVALID_DATE_MAIL);
            me.Mails.Remove(mail);
            Fill(packet, me, Grants.Give(me, mail.aRewardData));
        });
    }

    public override void Login(Player me, LoginServerData to)
    {
        // Comes before Valid, so that the list sent at login already holds these mails.
        if (World.Settings.EveryMail) SendAll(me);
        to.aMailList = Valid(me);
    }

    /// <summary>One of each kind, for developers.</summary>
    internal void SendAll(Player me)
    {
        const int Ball = 2004, Club = 1101, Bag = 11300101, Gems = 60002;
        RewardData coins = new(REWARD_TYPE.COIN, 0, 200), gems = new(REWARD_TYPE.GEM, 0, 5), balls = new(REWARD_TYPE.GOLFBALL, Ball, 3), club = new(REWARD_TYPE.GOLFCLUB, Club, 2), bag = new(REWARD_TYPE.GOLFBOX, Bag, 1);
        // Only titles in the current list are skipped: a kind that has moved to the old mails is
        // sent again.
        foreach (var (title, message, gift) in new (string, string, RewardData)[]
                 {
                     (MailTitle.cKey, "Inbox_Gift_Video", gems), (MailTitle.cComeback, "", coins), ("LEAGUE,3,4", "", bag), ("CHAMPIONSHIP,1,2", "", bag), ("LONGDRIVER,3", "", bag), ("SPECIALSHOT,5", "", bag),
                     ("SETTLESURGEPASS", "1,1,1,7,1", coins), (MailTitle.cLeftBehind, "", gems), (MailTitle.cClanRoad, "", balls), ("CLANBATTLE,2", "", bag), ("CLANBATTLEROUND,1,2", "", balls),
                     ("CLAN_BONUS", $"{me.Info.aNickname},Common_Coin", coins), (MailTitle.Of(MailTitle.cBought, "GOLFBOX", Bag), "", bag), (MailTitle.Of(MailTitle.cBought, "GEM", "Shop Cash", Gems), "", gems),
                     ("START_PACKAGE", "", club), (MailTitle.cDailyBest, "", gems), (MailTitle.Of(MailTitle.cWeeklyBest, 1), "", gems),
                 })
            if (!me.Mails.Exists(mail => mail.aTitle == title)) me.Send(new() { aTitle = title, aMessage = message, aRewardData = gift }, Now);
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to) => to.vLobbyInfo.aMailList = Valid(me);

    /// <summary>What was paid for never runs out.</summary>
    static bool IsPaid(Mail mail) => mail.aTitle?.Split(',')[0] == MailTitle.cBought;

    /// <summary>His clan may send it while he is away for months: its days begin when he hears of it.</summary>
    static bool IsEarned(Mail mail) => mail.aTitle?.Split(',')[0] is MailTitle.cClanRoad or MailTitle.cBattleRound;

    List<Mail> Valid(Player me)
    {
        // Paid mails get a new date at each call, earned ones only while their index is above
        // ToldMail.
        foreach (var mail in me.Mails.Where(mail => IsPaid(mail) || mail.aIdx > me.ToldMail && IsEarned(mail))) mail.aValidDate = Now.AddDays(Player.MailDays);
        // Must follow the loop, which still needs the former value; set earlier, new clan mails
        // would keep their old dates.
        me.ToldMail = me.LastMail;
        // Old mails are sorted anew too, so one returns if its date lies ahead again, as after the
        // clock was set back. The order by index makes TakeLast keep the newest: of 25 that ran
        // out, the 5 lowest are dropped.
        var all = me.Mails.Concat(me.OldMails).OrderBy(mail => mail.aIdx).ToLookup(mail => mail.aValidDate > Now);
        (me.Mails, me.OldMails) = ([.. all[true]], [.. all[false].TakeLast(KeptOld)]);
        // The result stays in the mail, so opening it gives the reward that the list showed.
        foreach (var mail in me.Mails) mail.aRewardData = Grants.Packed(me, mail.aRewardData);
        return me.Mails;
    }
}
