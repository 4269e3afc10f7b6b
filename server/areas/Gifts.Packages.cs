namespace TeeSurge.Server;

/// <summary>Start packages, which give something every day.</summary>
public sealed partial class Gifts
{
    const int PackageToday = 1, PackageReady = 2, PackageDone = 3;

    void RegisterPackages()
    {
        On<HttpPacketDailyReward>((me, packet) =>
        {
            PackagesDay(me);
            var package = me.Packages.Find(p => p.aAssetId == packet.vAssetId);
            if (package is not { aStatus: PackageReady } || DailyRewardSpecTable.get.GetSpec(package.aAssetId, package.aLoginDay) is not { } day) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_ALREADY_GAIN);
            package.aStatus = DailyRewardSpecTable.get.GetSpec(package.aAssetId, package.aLoginDay + 1) == null ? PackageDone : PackageToday;
            packet.vUserDailyReward = package;
            Fill(packet, me, Grants.Give(me, new RewardData((REWARD_TYPE)day.aRewardType, day.aRewardCode, day.aRewardCount)));
        });
    }

    void PackagesLobby(Player me, HttpPacketLobbyInfo to)
    {
        PackagesDay(me);
        to.vUserDailyReward = me.Packages;
    }

    void PackagesDay(Player me)
    {
        if (me.PackagesDay.Date == Now.Date) return;
        me.PackagesDay = Now.Date;
        foreach (var package in me.Packages.Where(package => package.aStatus == PackageToday)) (package.aLoginDay, package.aStatus) = (package.aLoginDay + 1, PackageReady);
    }

    /// <summary>A start package gives something every day from the first on.</summary>
    public static UserDailyReward Begin(Player me, int asset)
    {
        UserDailyReward package = new() { aAssetId = asset, aLoginDay = 1, aStatus = PackageReady };
        me.Packages.RemoveAll(p => p.aAssetId == asset);
        me.Packages.Add(package);
        return package;
    }
}
