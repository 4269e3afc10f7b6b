/*
 * Shows a player's mails and hands out their rewards; a mail is removed as it is opened, so it
 * pays once.
 */
namespace TeeSurge.Server;

public sealed class Mails : Area
{
    public override void Register()
    {
        On<HttpPacketInbox>((me, packet) => packet.vMailList = Valid(me));
        On<HttpPacketOpenMail>((me, packet) =>
        {
            var mail = me.Mails.Find(m => m.aIdx == packet.vMailIdx);
            if (mail == null || mail.aValidDate <= Now) throw new GameError(ERRCODE.ERRCODE_INVALID_DATE_MAIL);
            me.Mails.Remove(mail);
            Fill(packet, me, Grants.Give(me, mail.aRewardData));
        });
    }

    public override void Login(Player me, LoginServerData to) => to.aMailList = Valid(me);
    public override void Lobby(Player me, HttpPacketLobbyInfo to) => to.vLobbyInfo.aMailList = Valid(me);

    /// <summary>
    /// Drops expired mails for good, then returns the player's own list, not a copy. A mail whose
    /// date equals Now has expired.
    /// </summary>
    List<Mail> Valid(Player me)
    {
        me.Mails.RemoveAll(mail => mail.aValidDate <= Now);
        return me.Mails;
    }
}
