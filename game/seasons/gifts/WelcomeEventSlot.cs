/*
 * Draws one day of the welcome card from its reward and status. Its lookups for picture and club
 * also serve the popup and the main icon, which show the last gift.
 */
namespace TeeSurge;

/// <summary>One of the three days on the welcome card.</summary>
public sealed class WelcomeEventSlot : Component
{
    public Image vGround = null!, vIcon = null!;
    public Text vDayCount = null!, vAmountReward = null!;
    public Node vGlow = null!, vStatusComplete = null!;

    /// <param name="status">1 when it can be taken, 2 when it was.</param>
    public void SetReward(int day, WelcomeRewardSpec spec, int status)
    {
        var (type, isTaken, isReady) = ((REWARD_TYPE)spec.aItemType, status == UIPopupWelcomeEvent.cTaken, status == UIPopupWelcomeEvent.cReady);
        vDayCount.Value = isReady ? Words.Of("Welcome_Popup_Today") : Words.Of("Welcome_Popup_Day", day);
        // Ready wins over taken, and taken over the kind of gift. Only a day in neither state is
        // coloured by kind: sky for coins and gems, violet for the rest.
        vGround.Sprite = Assets.Load<Sprite>(isReady ? "tier_cell_ready" : isTaken ? "tier_cell_paper" : type is REWARD_TYPE.COIN or REWARD_TYPE.GEM ? "tier_cell_sky" : "tier_cell_violet");
        vGlow.Active = isReady;
        vStatusComplete.Active = isTaken;
        if (Picture(spec) is { } picture) vIcon.Sprite = picture;
        vAmountReward.Value = type switch
        {
            REWARD_TYPE.GOLFCLUB => Words.Of("welcome_hero_club_day3"),
            REWARD_TYPE.GOLFBOX => GolfBoxSpecTable.get.GetSpec(spec.aItemCode)?.GetBoxName() ?? "",
            _ => Words.Of(spec.aItemCount),
        };
    }

    /// <summary>
    /// Null for other kinds of reward; the callers then keep the sprite they have. A club that
    /// isn't found still gets club_driver.
    /// </summary>
    public static Sprite? Picture(WelcomeRewardSpec spec) => (REWARD_TYPE)spec.aItemType switch
    {
        REWARD_TYPE.GOLFCLUB => Assets.Load<Sprite>(ClubOf(spec)?.aClubIconName ?? "club_driver"),
        REWARD_TYPE.GOLFBOX => CommonRewardSlot.BagSprite(GolfBoxSpecTable.get.GetSpec(spec.aItemCode)?.GetSpriteName()),
        REWARD_TYPE.COIN => Assets.Load<Sprite>("coins_2"),
        REWARD_TYPE.GEM => Assets.Load<Sprite>("gems_2"),
        _ => null,
    };

    /// <summary>
    /// Check the reward type before calling, since aItemCode is also used for boxes.
    /// </summary>
    public static GolfCustomClub? ClubOf(WelcomeRewardSpec spec) => GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(spec.aItemCode, 1));
}
