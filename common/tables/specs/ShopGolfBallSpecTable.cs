/*
 * Holds ball packages under a key made of ball and package type, and also groups them by ball.
 * Package 1 stands for the ball in the sale checks: its presence makes the ball a shop ball, and
 * its dates decide whether a special ball is current.
 */
namespace TeeSurge;

/// <summary>A package of one ball, sold for gems. Special balls are on sale for a while only.</summary>
public sealed class ShopGolfBallSpec(ShopGolfBallData pRow)
{
    /// <summary>
    /// Inclusive bound: 6999 is an ordinary ball, 7000 a special one.
    /// </summary>
    const int cFirstSpecialBall = 7000;

    public int aShopGolfBall_ID => pRow.aShopGolfBall_ID;
    public int aBall_ID => pRow.aBall_ID;
    public int aPackageType => pRow.aPackageType;
    public int aBallCount => pRow.aBallCount;
    public int aGetPrice => pRow.aGetPrice;
    public string aOpenDate => pRow.aOpen_date;
    public string aCloseDate => pRow.aClose_date;

    public bool aIsSpecialBall => IsSpecial(aBall_ID);
    /// <summary>
    /// Checked on each read, so the answer can change while the table stays loaded.
    /// </summary>
    public bool aIsCurrentDate => GameConfig.IsCurrentTime(aOpenDate, aCloseDate);

    public static bool IsSpecial(int pBall_ID) => pBall_ID >= cFirstSpecialBall;
    /// <summary>
    /// Ball 7001 with package 2 gives 70012. Package types must stay within 0 to 9: package 10 of
    /// ball 7001 would give 70020, the key of ball 7002 with package 0.
    /// </summary>
    public static int GetKey(int pBall_ID, int pPackageType) => pBall_ID * 10 + pPackageType;
}

public sealed class ShopGolfBallSpecTable : CSVTableSingleton<int, ShopGolfBallSpec, ShopGolfBallSpecTable>
{
    public static readonly string cCSVTablePath = "ShopGolfBallCSV";

    /// <summary>
    /// Sorted by ball id, which makes both id lists below come out in ascending order.
    /// </summary>
    readonly SortedDictionary<int, List<ShopGolfBallSpec>> golfBallDic = [];

    public ShopGolfBallSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public ShopGolfBallSpec? GetSpec(int pBall_ID, int pPackageType) => Find(ShopGolfBallSpec.GetKey(pBall_ID, pPackageType));
    public List<ShopGolfBallSpec>? GetSpecsByBall_ID(int pBall_ID) => golfBallDic.GetValueOrDefault(pBall_ID);

    /// <summary>The shop sells a ball that has a package 1.</summary>
    public bool IsShopBall(int ball_id) => GetSpec(ball_id, 1) != null;

    /// <summary>Balls of a season only while it lasts.</summary>
    public bool IsOnSale(int ball_id) => GetSpec(ball_id, 1) is { } pack && (!pack.aIsSpecialBall || pack.aIsCurrentDate && GameConfig.get.aIsActive_Christmas_ShopEventBall);

    /// <summary>
    /// The pattern also fails on null, so a ball without a package 1 is left out.
    /// </summary>
    public List<int> GetBall_IDs() => [.. golfBallDic.Keys.Where(id => GetSpec(id, 1) is { aIsSpecialBall: false })];
    /// <summary>
    /// Tests the dates only; the event switch that IsOnSale also requires is not consulted here.
    /// </summary>
    public List<int> GetSpecialBall_IDList() => [.. golfBallDic.Keys.Where(id => GetSpec(id, 1) is { aIsSpecialBall: true, aIsCurrentDate: true })];

    public override void Clear()
    {
        base.Clear();
        // The base class does not know this grouping, so without this line old packages would
        // outlive the clearing.
        golfBallDic.Clear();
    }

    void _DeserializeSpec(byte[]? pBytes) =>
        Fill<ShopGolfBallData>(pBytes, r => new(r), s => ShopGolfBallSpec.GetKey(s.aBall_ID, s.aPackageType), RepeatedKey.KeepFirst, s => Group(golfBallDic, s.aBall_ID, s));
}
