namespace TeeSurge.Server;

/// <summary>Start packages, which give something every day: one for money, and after it one for trophies.</summary>
public sealed partial class Gifts
{
    const int Paid = (int)eStartPackageType.eNormal, Free = (int)eStartPackageType.eEvent;
    const int FreeTrophies = 20, FreeAfter = 7, DaysToBegin = 10, DaysToTake = 14;
    const int PackageToday = 1, PackageReady = 2, PackageDone = 3;

    void RegisterPackages()
    {
        On<HttpPacketDailyReward>((me, packet) =>
        {
            PackagesDay(me);
            var package = Open(me).Find(p => p.aAssetId == packet.vAssetId);
            if (package is not { aStatus: PackageReady } || DailyRewardSpecTable.get.GetSpec(package.aAssetId, package.aLoginDay) is not { } day) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_ALREADY_GAIN);
            package.aStatus = DailyRewardSpecTable.get.GetSpec(package.aAssetId, package.aLoginDay + 1) == null ? PackageDone : PackageToday;
            packet.vUserDailyReward = package;
            Fill(packet, me, Grants.Give(me, new RewardData((REWARD_TYPE)day.aRewardType, day.aRewardCode, day.aRewardCount)));
        });
    }

    void PackagesLobby(Player me, HttpPacketLobbyInfo to)
    {
        PackagesDay(me);
        (to.vUserDailyReward, to.dailyRewardEvent) = (Open(me), me.FreePackage);
    }

    /// <summary>The free one doesn't wait for ever. It stays in the list, as the clock that says so may be wrong.</summary>
    List<UserDailyReward> Open(Player me) => me.Packages.FindAll(package => package.aAssetId != Free || me.FreePackage is not { } dates
        || Now <= (package is { aLoginDay: 1, aStatus: not PackageToday } ? dates.event_end_date : dates.available_reward_end_date));

    void PackagesDay(Player me)
    {
        // It can begin as soon as there are enough trophies.
        if (me.Packages.Find(package => package is { aAssetId: Free, aLoginDay: 1, aStatus: 0 }) is { } free && me.Accum.aTotalTrophies >= me.FreePackage?.max_trophy) free.aStatus = PackageReady;
        if (IsToday(me.PackagesDay) && !World.Settings.Everything) return;
        me.PackagesDay = Now.Date;
        FreePackage(me);
        foreach (var package in me.Packages.Where(package => package.aStatus == PackageToday)) (package.aLoginDay, package.aStatus) = (package.aLoginDay + 1, PackageReady);
    }

    /// <summary>The free package comes once, in a golfer's second week and when the paid one was used up or has run out, and it doesn't wait for ever.</summary>
    void FreePackage(Player me)
    {
        if (me.FreePackage != null)
        {
            me.Packages.RemoveAll(package => package is { aAssetId: Free, aStatus: PackageDone });
            return;
        }
        var paid = me.Packages.Find(package => package.aAssetId == Paid);
        if (!World.Settings.Everything && Now.Date < me.Info.aJoinDate.Date.AddDays(FreeAfter)) return;
        if (paid == null ? !me.Shop.Offers.Exists(offer => offer.aTypeCheck == Paid && offer.aType == Shop.PackageType && offer.aEndDate < Now) : paid.aStatus != PackageDone) return;
        me.FreePackage = new() { max_trophy = me.Accum.aTotalTrophies + FreeTrophies, event_end_date = Now.Date.AddDays(DaysToBegin), available_reward_end_date = Now.Date.AddDays(DaysToTake) };
        me.Packages.Add(new() { aAssetId = Free, aLoginDay = 1 });
    }

    /// <summary>The purchase itself is the first day; the others follow one a day. Of a second package they come at once.</summary>
    public void Begin(Player me, int asset, Grants.Given given)
    {
        PackagesDay(me);
        if (me.Packages.Exists(package => package.aAssetId == asset))
            for (var number = 2; DailyRewardSpecTable.get.GetSpec(asset, number) is { } day; number++) Grants.Give(me, given, new RewardData((REWARD_TYPE)day.aRewardType, day.aRewardCode, day.aRewardCount));
        else me.Packages.Add(new() { aAssetId = asset, aLoginDay = 1, aStatus = PackageToday });
    }
}
