/*
 * Runs start packages through three states: today's gift taken, a gift ready, and all gifts taken.
 * PackagesDay makes the next gift ready when the date changes, so it is called before the packages
 * are read or added to.
 */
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
            // Fails for an unknown package, one already collected today, and a day without a table
            // entry.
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
        // With Settings.Everything the date does not hold a package back, so the next gift is
        // ready at the next call.
        if (me.PackagesDay.Date == Now.Date && !World.Settings.Everything) return;
        me.PackagesDay = Now.Date;
        // A gift not yet collected keeps its day, so an absence delays gifts but skips none.
        foreach (var package in me.Packages.Where(package => package.aStatus == PackageToday)) (package.aLoginDay, package.aStatus) = (package.aLoginDay + 1, PackageReady);
    }

    /// <summary>The purchase itself is the first day; the others follow one a day. Of a second package they come at once.</summary>
    public void Begin(Player me, int asset, Grants.Given given)
    {
        // Has to run before the new package is added, or a later call today would already make its
        // second day ready.
        PackagesDay(me);
        if (me.Packages.Exists(package => package.aAssetId == asset))
            for (var number = 2; DailyRewardSpecTable.get.GetSpec(asset, number) is { } day; number++) Grants.Give(me, given, new RewardData((REWARD_TYPE)day.aRewardType, day.aRewardCode, day.aRewardCount));
        else me.Packages.Add(new() { aAssetId = asset, aLoginDay = 1, aStatus = PackageToday });
    }
}
