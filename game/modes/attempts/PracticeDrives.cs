/*
 * Keeps a long drive season going on the device alone, with the player ranked among forty-nine
 * sample golfers. Begin lays the group once and must run before Add, which finds no entry for the
 * player otherwise and returns no record and no bag. Add changes the player's score and won rings
 * in cloned profiles, and Rank sorts, numbers and stores the group in GameUserData.main.
 */
namespace TeeSurge;

/// <summary>A season without a server: a group to climb in, and bags that can be won once.</summary>
static class PracticeDrives
{
    /// <summary>
    /// Thousandths of a yard: golfer 1 has 207,700, which is 207.7 yards, and golfer 49 has
    /// 337,300.
    /// </summary>
    const int cGroup = 50, cWeakest = 205_000, cApart = 2_700;

    static GameUserData User => GameUserData.main;

    public static void Begin()
    {
        // A group that is already there stays, and the player's score with it.
        if (User.GetLastRankers().Count > 0) return;
        User.SetLDEventInfo(0, 0, 0, null, null, 0, cGroup);
        List<LDRankerProfile> group = [new() { aGSN = User.aGSN, aNickname = User.aNickname }];
        for (var i = 1; i < cGroup; i++)
            group.Add(new() { aGSN = -i, aRankerType = 1, aNickname = Samples.Golfer(i).aUserInfo!.aNickname, aScore = cWeakest + cApart * i });
        Rank(group);
    }

    static void Rank(List<LDRankerProfile> pGroup)
    {
        // The sort is stable, so equal scores keep the order they came in.
        pGroup = [.. pGroup.OrderByDescending(ranker => ranker.aScore)];
        for (var i = 0; i < pGroup.Count; i++) pGroup[i].SetRank(i + 1);
        User.SetLDInfo(User.aUserLongDriver, pGroup);
    }

    /// <summary>Whether it is the best so far, and the bag of the farthest ring reached that wasn't won yet.</summary>
    public static (bool New, int Bag) Add(int pRecord, LongDriverInfo pInfo)
    {
        List<LDRankerProfile> group = [.. User.GetLastRankers().Select(ranker => ranker.Clone())];
        if (group.Find(ranker => ranker.aGSN == User.aGSN) is not { } own) return default;
        var best = pRecord > own.aScore;
        if (best) own.aScore = pRecord;
        int[] won = [own.aDistanceReward1, own.aDistanceReward2, own.aDistanceReward3, own.aDistanceReward4, own.aDistanceReward5];
        // Takes the first distance the record covers: with 300,000, 250,000 and 200,000 a drive of
        // 260,000 gives index 1. If that bag is won already, the loop below moves on to index 2.
        // No ring reached gives -1 and no bag.
        var reached = pInfo.aLongDriverAssetSpec!.aDistance.FindIndex(distance => pRecord >= distance);
        while (reached >= 0 && reached < won.Length && won[reached] > 0) reached++;
        var bag = 0;
        if (reached >= 0 && reached < won.Length)
        {
            won[reached] = 1;
            bag = pInfo.aLongDriverRewardSpec?.aItemBox.ElementAtOrDefault(reached) ?? 0;
        }
        (own.aDistanceReward1, own.aDistanceReward2, own.aDistanceReward3, own.aDistanceReward4, own.aDistanceReward5) = (won[0], won[1], won[2], won[3], won[4]);
        Rank(group);
        return (best, bag);
    }
}
