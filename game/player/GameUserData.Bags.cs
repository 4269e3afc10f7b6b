/*
 * Keeps the player's clubs, bags and chosen balls, and the opponent's choices during a match. The
 * player's setters change a choice in memory and write it to the account's preferences; the
 * opponent's choices stay in memory. RestoreChoices reads the saved ones back at login and
 * replaces what the player no longer has, so it must run after the inventory and the bags are
 * filled.
 */
namespace TeeSurge;

public sealed partial class GameUserData
{
    const string cBagSlot = "bag_slot", cSelectedBall = "select_ball_code", cMatchBall = "match_ball_code";

    public GolfInven aGolfInven { get; private set; } = new();
    public Dictionary<int, GolfBags> aGolfBagDict { get; private set; } = [];
    public int aSelectGolfBagIdx { get; private set; } = 1;
    public GolfCustomBall? aSelectedBall { get; private set; }
    /// <summary>The ball taken into matches.</summary>
    public GolfCustomBall? aMatchedBall { get; private set; }

    /// <summary>The opponent's choices in a match.</summary>
    public int aOtherSelectGolfBagIdx { get; set; }
    /// <inheritdoc cref="aOtherSelectGolfBagIdx"/>
    public GolfCustomBall? aOtherSelectedBall { get; private set; }
    /// <inheritdoc cref="aOtherSelectGolfBagIdx"/>
    public GolfCustomBall? aOtherMatchedBall { get; private set; }

    /// <summary>
    /// A guide older than the one held is ignored, so a late reply can't undo a newer one; null
    /// clears it.
    /// </summary>
    public GolfShotGuide? aGolfShotGuide { get; set => field = value?.IsOlderThan(field) == true ? field : value; }
    /// <summary>From 1 on the account number chooses among the sets of arrows.</summary>
    public int aArrowBalance { get; private set; }

    public Training aTraining { get; } = new();
    public GolfClubExperience golfClubExperience { get; } = new();
    /// <summary>What the player's clubs added up to at login.</summary>
    public int aClubBuffPoint { get; private set; }

    public void SetSelecGolfBagIdx(int pNumber)
    {
        aSelectGolfBagIdx = pNumber;
        // The saved number is at least 1, while aSelectGolfBagIdx takes the number as given.
        GolfPlayerPref.aAccount?.Set(cBagSlot, Math.Max(1, pNumber));
    }

    /// <summary>
    /// Null, with an error in the log, when the chosen number has no bag, so callers have to handle
    /// it.
    /// </summary>
    public GolfBags? GetCurrentGolfBag()
    {
        if (aGolfBagDict.TryGetValue(aSelectGolfBagIdx, out var bag)) return bag;
        Logger.LogError("Not Correct SelectGolfBagIdx : " + aSelectGolfBagIdx);
        return null;
    }

    public bool HasCurrentGolfBagClub(GolfClubSpec.ECLUB_TYPE pType, int pCode) => GetCurrentGolfBag()?.GetClub(pType)?.aClubCode == pCode;

    /// <summary>The player has no such club yet.</summary>
    public bool IsLockClub(GolfClubSpec.ECLUB_TYPE pType, int pCode) => aGolfInven.GetClub(pType, pCode) == null;

    public void SetSelectBall(GolfCustomBall? pBall)
    {
        aSelectedBall = pBall;
        // Null clears the choice in memory but leaves the saved code, so RestoreChoices can bring
        // the earlier ball back.
        if (pBall != null) GolfPlayerPref.aAccount?.Set(cSelectedBall, pBall.aBallCode);
        Changed.Raise();
    }

    public void SetMatchBall(GolfCustomBall? pBall)
    {
        aMatchedBall = pBall;
        if (pBall != null) GolfPlayerPref.aAccount?.Set(cMatchBall, pBall.aBallCode);
    }

    public void SetOtherSelectBall(GolfCustomBall? pBall) => aOtherSelectedBall = pBall;
    public void SetOtherMatchBall(GolfCustomBall? pBall) => aOtherMatchedBall = pBall;
    public void UpdateArrowBalance(int pBalance) => aArrowBalance = pBalance;
    public void SetClubRentalInfo(ClubRentInfo? pInfo) => golfClubExperience.SetClubRentInfo(pInfo);

    /// <summary>The bag and balls that the account used last, as far as the player still has them.</summary>
    void RestoreChoices()
    {
        aSelectGolfBagIdx = GolfPlayerPref.aAccount?.GetInt(cBagSlot, 1) ?? 1;
        // A saved 3 with only bags 1 and 2 there becomes 1. With no bags at all the saved number
        // stays.
        if (aGolfBagDict.Count > 0 && !aGolfBagDict.ContainsKey(aSelectGolfBagIdx)) aSelectGolfBagIdx = aGolfBagDict.Keys.Min();
        aSelectedBall = StoredBall(cSelectedBall);
        aMatchedBall = StoredBall(cMatchBall);
    }

    /// <summary>
    /// The default ball steps in when there is no account, when the saved code isn't in the
    /// inventory, or when none of that ball are left.
    /// </summary>
    GolfCustomBall? StoredBall(string pKey) =>
        GolfPlayerPref.aAccount is { } stored && aGolfInven.GetBall(stored.GetInt(pKey)) is { aBallCount: > 0 } ball ? ball : aGolfInven.GetBall(GolfCustomBall.cDefaultBall);
}
