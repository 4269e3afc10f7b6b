namespace TeeSurge;

/// <summary>How a reward of one type looks, sounds and is counted.</summary>
/// <param name="Picture">Clubs and balls have their own.</param>
/// <param name="Frame">The card; that of clubs and balls follows their grade.</param>
/// <param name="Word">The text key of its name.</param>
/// <param name="Tone">The light around it, as a grade; clubs and balls have their own.</param>
sealed record RewardFace(string Picture, string Frame, string Word, char Prefix, string Sound, int Tone = 0)
{
    const string cSound = "FE_efx_golfbag_open_";

    static readonly RewardFace sGift = new("gift", "show_card_leaf", "BoxReward_Gift", '+', cSound + "02", 1);
    static readonly Dictionary<REWARD_TYPE, RewardFace> sFaces = new()
    {
        [REWARD_TYPE.GOLFCLUB] = new("", "show_card_", "", 'x', cSound + "02"),
        [REWARD_TYPE.GOLFBALL] = new("", "show_card_", "Common_Ball", 'x', cSound + "02"),
        [REWARD_TYPE.COIN] = new("coin", "show_card_sun", "Common_Coin", '+', cSound + "coin", 5),
        [REWARD_TYPE.GEM] = new("gem", "show_card_leaf", "Common_Gem", '+', cSound + "gem", 6),
        [REWARD_TYPE.PASS_POINT] = new("pass_point", "show_card_sky", "BoxReward_PassPoints", '+', cSound + "02", 2),
        [REWARD_TYPE.SHOTGUIDE] = new("guide", "show_card_sky", "BoxReward_ShotGuide", '+', cSound + "02", 2),
        [REWARD_TYPE.CLAN_POINT] = new("clan_point", "show_card_leaf", "BoxReward_ClanPoints", '+', cSound + "02", 1),
    };

    public static RewardFace Of(REWARD_TYPE type) => sFaces.GetValueOrDefault(type, sGift);

    /// <summary>1 to 4 for clubs; the light that leaks out of a bag has the colour of the best one.</summary>
    public static int GradeOf(RewardData reward) =>
        reward.aRewardType == REWARD_TYPE.GOLFCLUB ? (int)(GolfClubSpecTable.get.GetSpec(reward.aCode, 1)?.aGrade ?? 0) : 0;

    public static string FrameOf(RewardData reward) =>
        Of(reward.aRewardType).Frame is var frame && frame.EndsWith('_') ? frame + Math.Clamp(ToneOf(reward), 1, 4) : frame;

    public static int ToneOf(RewardData reward) =>
        Of(reward.aRewardType).Tone is > 0 and var own ? own
        : reward.aRewardType == REWARD_TYPE.GOLFBALL ? Math.Clamp(GolfBallSpecTable.get.GetSpec(reward.aCode)?.aGrade ?? 1, 1, 4) : Math.Clamp(GradeOf(reward), 1, 4);
}
