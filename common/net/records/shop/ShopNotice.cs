namespace TeeSurge;

/// <summary>What the shop needs to know about one golfer of the last match.</summary>
public class ShopNotice
{
    [Key("gsn", Need.Quiet)] public long aGsn { get; set; }
    [Key("win", Need.Quiet)] public int aWin { get; set; }
    [Key("tour_mode", Need.Quiet)] public int aTourMode { get; set; }
    [Key("entry_fee", Need.Quiet)] public int aEntryFee { get; set; }
    [Key("ball_code", Need.Quiet)] public int aBallCode { get; set; }
    /// <summary>-1 for none.</summary>
    [Key("winningshot_shotidx", Need.Quiet)] public int aWinningShot_shotidx { get; set; }
    [Key("winningshot_clubcode", Need.Quiet)] public int aWinningShot_clubcode { get; set; }
}
