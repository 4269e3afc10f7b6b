namespace TeeSurge;

sealed class InventoryScreens() : ScreenList("Bags and clubs",
[
    Show("Green bag", 1, new(REWARD_TYPE.PASS_POINT, 12, 3), new(REWARD_TYPE.COIN, 0, 180), new(REWARD_TYPE.GOLFCLUB, 1101, 4), new(REWARD_TYPE.GOLFCLUB, 1301, 3)),
    Show("Violet bag with a new club", 3, new(REWARD_TYPE.PASS_POINT, 20, 0), new(REWARD_TYPE.COIN, 0, 1240), new(REWARD_TYPE.GEM, 0, 12), new(REWARD_TYPE.GOLFBALL, 2003, 3), new(REWARD_TYPE.GOLFCLUB, 1101, 12), new(REWARD_TYPE.GOLFCLUB, 1703, 1)),
    Show("Royal bag with a new legend", 4, new(REWARD_TYPE.COIN, 0, 4200), new(REWARD_TYPE.GOLFCLUB, 1101, 12), new(REWARD_TYPE.GOLFCLUB, 1104, 1)),
    Show("A legend alone", 4, new RewardData(REWARD_TYPE.GOLFCLUB, 1104, 1)),
])
{
    static ScreenEntry Show(string name, int grade, params List<RewardData> rows) => new(name, "Prefab/LeatherBags/Canvas", _ =>
    {
        Clubs();
        Rewards.Show(new GolfRewardList([.. rows]), null, grade);
    });

    /// <summary>Some that the player has.</summary>
    static void Clubs()
    {
        foreach (var (code, level, cards) in ((int, int, int)[])[(1100, 1, 0), (1101, 4, 9), (1202, 3, 17), (1301, 2, 1)])
            GameUserData.main.aGolfInven.UpdateClub(new(code, level, 0) { aCards = cards });
    }
}
