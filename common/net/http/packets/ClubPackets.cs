/*
 * Declares the requests for upgrading clubs, filling golf bags, training clubs and renting them.
 * The caller sets the Form members, and the inherited Parse later fills the Key members. Where a
 * reply repeats a name from the form, such as "slot" or "code", the two values have separate
 * members, so the one sent survives the reply. Requests that involve a purchase carry a
 * PurchaseResultInfo, which must be filled before the packet is yielded.
 */
namespace TeeSurge;

[Route("upgradegolfclub")]
public class HttpPacketUpgradeGolfClub : HttpPacket
{
    [Form("code")] public int vCode;
    [Form("coin_gem")] public int vPayWith;
    [Key("coins", Need.Must)] public UserInfo.Coins? vCoins;
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
    [Key("golfclub", Need.Must)] public GolfClub? vGolfClub;
    /// <summary>
    /// Comes back under the same wire name as vPayWith, which still holds what was asked.
    /// </summary>
    [Key("coin_gem")] public int vCoinOrGem;
}

[Route("changegolfbag")]
public class HttpPacketChangeGolfBag : HttpPacket
{
    [Form("bag_id")] public int vBagId;
    [Form("club_type")] public int vClubType;
    [Form("code")] public int vCode;
    [Key("golfbag", Need.Must)] public GolfBag? vGolfBag;
}

/// <summary>Eight codes by club type.</summary>
[Route("addgolfbag")]
public class HttpPacketAddGolfBag : HttpPacket
{
    [Form("bag_id")] public int vBagId;
    /// <summary>
    /// The position in the list stands for the club type, so sorting or shortening it would put
    /// codes under the wrong types. It starts empty and the caller has to supply it.
    /// </summary>
    [Form("clubs", As.Json)] public List<int> vClubs = [];
    [Key("golfbag", Need.Must)] public GolfBag? vGolfBag;
}

[Route("trainingstart")]
public class HttpPacketTrainingStart : HttpPacket
{
    [Form("slot")] public int vTrainSlot;
    [Form("code")] public int vTrainCode;
    [Form("end_level")] public int vTrainEndLevel;
    /// <summary>
    /// The server's slot, code and end level, beside the vTrain members that were sent. Use these
    /// when recording the training that was started.
    /// </summary>
    [Key("slot")] public int vSlot;
    [Key("code")] public int vCode;
    [Key("end_level")] public int vEndLevel;
    [Key("start_date")] public DateTime vStartDate;
    [Key("end_date")] public DateTime vEndDate;
    [Key("decrease_time_min")] public int vDecreaseTimeMin;
    [Key("pass_buff")] public bool pass_buff;
}

[Route("traininglevelup")]
public class HttpPacketTrainingLevelUp : HttpPacket
{
    [Form("slot")] public int vTrainSlot;
    [Key("slot")] public int vSlot;
    [Key("code")] public int vCode;
    [Key("end_level")] public int vEndLevel;
}

[Route("traininglevelupwithgem")]
public class HttpPacketTrainingLevelUpWithGem : HttpPacket
{
    [Form("slot")] public int vTrainSlot;
    [Key("slot")] public int vSlot;
    [Key("code")] public int vCode;
    [Key("end_level")] public int vEndLevel;
    [Key("cost_gem")] public int vCostGem;
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
}

[Route("buytrainingslot")]
public class HttpPacketBuyTrainingSlot : HttpPacket
{
    /// <summary>
    /// Starts as an object, so the caller can fill it in place or assign another.
    /// </summary>
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("trainingslot", Need.Must)] public BuyTrainingSlot? vBuyTrainingSlot;
    [Key("gems", Need.Must)] public UserInfo.Gems? vGems;
}

/// <summary>
/// Has the same form and wire names as HttpPacketBuyTrainingSlot and differs in its route. The
/// reply members are named without the prefix here, so code can't switch between the classes by
/// type alone.
/// </summary>
[Route("buyTrainingPremiumSlot")]
public class HttpPacketBuyTrainingPremiumSlot : HttpPacket
{
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("trainingslot", Need.Must)] public BuyTrainingSlot? buyTrainingSlot;
    [Key("gems", Need.Must)] public UserInfo.Gems? gems;
}

[Route("buyTrainingAdvancedPremiumSlot")]
public class HttpPacketBuyTrainingAdvancedPremiumSlot : HttpPacket
{
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    [Key("trainingslot", Need.Must)] public BuyTrainingSlot? buyTrainingSlot;
    [Key("gems", Need.Must)] public UserInfo.Gems? gems;
}

[Route("rewardedvideotraining")]
public class HttpPacketAdTraining : HttpPacket
{
    [Form("slot")] public int vTrainSlot;
    /// <summary>
    /// Marked Quiet and nullable, so look for null before using the ad data.
    /// </summary>
    [Key("adInfo", Need.Quiet)] public AdWatchList.AdWatchData? vAdWatchData;
    [Key("slot", Need.Quiet)] public int vSlot;
    [Key("decrease_time_min", Need.Quiet)] public int vDecreaseTimeMin;
}

[Route("selectitem")]
public class HttpPacketSelectItem : HttpPacket
{
    [Form("selectindex")] public int vSelectIndex;
    [Key("final", Need.Must)] public FinalAfterReward? vFinalAfterReward;
}

[Route("rentclub")]
public class HttpPacketRentClub : HttpPacket
{
    [Form("code")] public int vCode;
    [Key("new_golfclub_rents", Need.Must)] public GolfClubRentDic? vGolfClubRentDic;
    /// <summary>
    /// Null unless the reply brought a changed item. Leave the shop slot as it is in that case.
    /// </summary>
    [Key("changed_spslot5_item", Need.Quiet)] public ShopDataSP? vSPSlot5Item;
}

[Route("rentcloseclub")]
public class HttpPacketCloseRentClub : HttpPacket
{
    [Form("code")] public int vClubCode;
    [Key("code")] public int vCode;
}

[Route("rentbuyclub")]
public class HttpPacketBuyRentClub : HttpPacketReward
{
    [Form("code")] public int vClubCode;
    [Form("inappmetaid")] public int vInAppMetaId;
    [Form("", As.Same)] public PurchaseResultInfo vPurchase = new();
    /// <summary>
    /// Filled from "shopspecialoffer_id", so it isn't the club code that vCode holds in
    /// HttpPacketCloseRentClub. The club asked for is in vClubCode.
    /// </summary>
    [Key("shopspecialoffer_id")] public int vCode;
}
