using System.Globalization;

namespace TeeSurge.Server;

/// <summary>Codes that give a bag of the highest tour once to each golfer. A row with dates comes back every year.</summary>
public sealed class Coupons : Area
{
    sealed record Row(string Code, int Grade, string From, string To);

    List<Row> rows = [];

    public override void Register()
    {
        rows = World.Tables.Rows("coupon", (row, _) => new Row(row[0], int.Parse(row[1], CultureInfo.InvariantCulture), row[2], row[3]));
        On<HttpPacketUseCoupon>(Use);
    }

    /// <summary>The code that the news may name: the first with dates that runs.</summary>
    public string? Current => rows.Find(row => row.From != "" && Runs(row))?.Code;

    void Use(Player me, HttpPacketUseCoupon packet)
    {
        var row = rows.Find(row => row.Code.Equals(packet.vKeyNum.Trim(), StringComparison.OrdinalIgnoreCase)) ?? throw new GameError(ERRCODE.DBERROR);
        var used = row.From == "" ? row.Code : $"{row.Code} {Now.Year}";
        if (me.Coupons.Contains(used)) throw new GameError(ERRCODE.COUPON_USED);
        if (!Runs(row)) throw new GameError(ERRCODE.COUPON_EXPIRED);
        me.Coupons.Add(used);
        packet.vRewardBoxId = Grants.Packed(me, new(REWARD_TYPE.GOLFBOX_RATE, row.Grade, 1)).aCode;
        Fill(packet, me, Grants.Open(me, packet.vRewardBoxId));
    }

    /// <summary>Month and day, both ends included.</summary>
    bool Runs(Row row)
    {
        var today = Now.ToString("MM-dd", CultureInfo.InvariantCulture);
        return row.From == "" || string.CompareOrdinal(today, row.From) >= 0 && string.CompareOrdinal(today, row.To) <= 0;
    }
}
