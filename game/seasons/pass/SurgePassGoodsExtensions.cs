/*
 * Lets callers read the second and third gift of a tier without asking which variant of the pass
 * is held: each property picks the Double or the Plain field at the moment it is read, so the same
 * row answers differently once NewGolfPassMgr reports a doubled pass.
 */
namespace TeeSurge;

/// <summary>The goods of a tier in the rows of both passes, as the player's own pass has them.</summary>
public static class SurgePassGoodsExtensions
{
    static bool IsDouble2 => NewGolfPassMgr.instance.IsActiveSurgePassDouble();
    static bool IsDouble3 => NewGolfPassMgr.instance.IsActiveSurgePassBDouble();

    extension(SurgePassGoods pGoods)
    {
        public int aItemType2 => IsDouble2 ? pGoods.aItemType2Double : pGoods.PlainType2;
        public int aItemCode2 => IsDouble2 ? pGoods.aItemCode2Double : pGoods.PlainCode2;
        // In the sample season tier 1 reads 60 here, and 120 with the doubled pass.
        public int aItemAmount2 => IsDouble2 ? pGoods.aItemAmount2Double : pGoods.PlainAmount2;
        public int aItemGet2 => IsDouble2 ? pGoods.aItemGet2Double : pGoods.PlainGet2;
        public int aItemType3 => IsDouble3 ? pGoods.aItemType3Double : pGoods.PlainType3;
        public int aItemCode3 => IsDouble3 ? pGoods.aItemCode3Double : pGoods.PlainCode3;
        public int aItemAmount3 => IsDouble3 ? pGoods.aItemAmount3Double : pGoods.PlainAmount3;
        public int aItemGet3 => IsDouble3 ? pGoods.aItemGet3Double : pGoods.PlainGet3;
    }
}
