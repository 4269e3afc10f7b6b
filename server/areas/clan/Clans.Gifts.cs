namespace TeeSurge.Server;

/// <summary>What a purchase brings the others of the clan.</summary>
public sealed partial class Clans
{
    /// <summary>So many gifts of clan mates wait in an inbox; purchases are play money, and somebody could fill it without end.</summary>
    const int MostGifts = 100;
    const string GiftTitle = "CLAN_BONUS";

    /// <summary>The table counts coins in entry fees of tour 1; each member gets as many fees of his own highest tour.</summary>
    public void Gift(Player buyer, Deal deal)
    {
        if (buyer.Info.aClanId == 0 || deal.ClanBonus is not { } bonus || World.Clans.Peek(buyer.Info.aClanId) is not { } clan) return;
        foreach (var member in clan.Members)
        {
            if (member.aGSN <= 0 || member.aGSN == buyer.Gsn || World.Players.Peek(member.aGSN)?.Mails.Count(mail => mail.aTitle == GiftTitle) is null or >= MostGifts) continue;
            var other = World.Players.Get(member.aGSN)!;
            Send(other, buyer.Info.aNickname, bonus);
        }
        Tell(World.Clans.Get(clan.Clan.aID)!, Notice.Gift, $"{Name(buyer.Gsn)},{bonus.aItemNameKey}");
    }

    void Send(Player to, string? from, ShopClanBonusSpec bonus) => to.Send(new()
    {
        aTitle = GiftTitle, aMessage = $"{from?.Replace(',', ' ')},{bonus.aItemNameKey}", aRewardData = Fitting(to, new((REWARD_TYPE)bonus.aRewardType, bonus.aRewardCode, bonus.aRewardCount)),
    }, Now);

    /// <summary>Once a week a house golfer treats himself, too; a new member waits for the next one.</summary>
    void SendHouseGift(Player me)
    {
        if (me.ClanGiftWeek == Week || me.Info.aClanId == 0 || World.Clans.Peek(me.Info.aClanId) is not { } clan) return;
        me.ClanGiftWeek = Week;
        var houses = clan.Members.FindAll(member => member.aGSN < 0);
        if (houses.Count == 0 || clan.Member(me.Gsn) is not { } own || own.aRegDate > Calendar.Start(WeekDays, Week)) return;
        if (ShopClanBonusSpecTable.get.aSpecs.Values.Where(bonus => bonus.aRewardType == (int)REWARD_TYPE.COIN).MinBy(bonus => bonus.aRewardCount) is { } least)
            Send(me, World.HouseGolfers.Get(houses[Week % houses.Count].aGSN).Name, least);
    }
}
