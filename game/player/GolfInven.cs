/*
 * Clubs are held by type and then by code, balls by code alone. UpdateClub and UpdateBall let Take
 * drop a record older than the last one accepted, then change the held object or add a new one.
 * The marks for new and upgradable clubs live in the account's preferences, not in this object,
 * and SaveClubPrefs has to follow a change of them for the preferences to be saved. Badge counts
 * and upgrade advice pass over rented clubs through Own, while the lookups by type or code find
 * those too.
 */
using static TeeSurge.GolfClubSpec;

namespace TeeSurge;

/// <summary>The player's clubs, rented ones among them, and balls.</summary>
public class GolfInven
{
    /// <summary>
    /// The club code follows the prefix, so code 205 is stored under club_new_205; with another
    /// prefix the marks already stored would no longer be found.
    /// </summary>
    const string cNewMark = "club_new_", cUpgradableMark = "club_upgradable_";

    /// <summary>
    /// Sorted by type, so whatever walks all types and stops at the first hit, such as the upgrade
    /// advice, meets them in enum order.
    /// </summary>
    readonly SortedDictionary<ECLUB_TYPE, Dictionary<int, GolfCustomClub>> mClubs = [];
    /// <summary>
    /// Clubs and balls share these entries, which relies on no ball having the code of a club.
    /// </summary>
    readonly Dictionary<int, Stock> mTold = [];
    bool mMarksChanged;

    public Dictionary<int, GolfCustomBall> mBalls { get; } = [];

    /// <summary>
    /// Null until a club of the type is added; once its last club is removed, the type gives an
    /// empty dictionary instead.
    /// </summary>
    public Dictionary<int, GolfCustomClub>? GetClubDic(ECLUB_TYPE pType) => mClubs.GetValueOrDefault(pType);
    public GolfCustomClub? GetClub(ECLUB_TYPE pType, int pCode) => GetClubDic(pType)?.GetValueOrDefault(pCode);
    public GolfCustomClub? GetClub(int pCode) => mClubs.Values.Select(clubs => clubs.GetValueOrDefault(pCode)).FirstOrDefault(club => club != null);

    /// <summary>The first club of the type.</summary>
    public GolfCustomClub? GetClub(ECLUB_TYPE pType) => GetClubDic(pType)?.Values.FirstOrDefault();

    public void AddClub(GolfCustomClub pClub, bool pMarkNew)
    {
        if (!mClubs.TryGetValue(pClub.aClubType, out var clubs)) mClubs[pClub.aClubType] = clubs = [];
        // The club already held under a code stays; the second is dropped before any mark is set.
        if (!clubs.TryAdd(pClub.aClubCode, pClub))
        {
            Logger.LogError("GolfInven Duplicate Add!");
            return;
        }
        if (!pMarkNew || pClub.aIsDefaultClub) return;
        Mark(cNewMark, pClub, true);
        if (pClub.aIsEnoughCard) Mark(cUpgradableMark, pClub, true);
    }

    /// <summary>Says false when something newer is known of it.</summary>
    public bool Take(int pCode, Stock pTold)
    {
        if (pTold.IsOlderThan(mTold.GetValueOrDefault(pCode))) return false;
        mTold[pCode] = pTold;
        return true;
    }

    /// <summary>A club that was rented until now becomes the player's own.</summary>
    public void UpdateClub(GolfClub pRecord)
    {
        // Stops a late reply from undoing a newer one, before club, rental or marks are touched.
        if (!Take(pRecord.aCode, pRecord)) return;
        var club = GetClub(pRecord.aCode);
        if (club is { rentGolfClub: null })
        {
            // Read before Update, because the mark is for the step from too few cards to enough; a
            // club that had enough already isn't marked again.
            var before = club.aIsEnoughCard;
            club.Update(pRecord);
            if (!before && club.aIsEnoughCard) Mark(cUpgradableMark, club, true);
            return;
        }
        if (GolfCustomClub.GetInstance(pRecord.aCode, pRecord.aLevel, pRecord.aCards, pRecord.aImpactLevel) is not { } own) return;
        // A club found here is rented, as owned ones returned above. AddClub refuses a code that
        // is still held, so the rented club has to be out of mClubs by then.
        if (club != null)
        {
            var session = GameUserData.main;
            session.golfClubExperience.ClearRentClub(club.aClubCode, club.aClubType);
            session.golfClubExperience.SetForceExpire(true);
        }
        AddClub(own, true);
    }

    public void RemoveRentClub(int pCode)
    {
        if (GetClub(pCode) is { rentGolfClub: not null } club) mClubs[club.aClubType].Remove(pCode);
    }

    public GolfCustomBall? GetBall(int pCode) => mBalls.GetValueOrDefault(pCode);

    public void UpdateBall(GolfBall pRecord)
    {
        if (!Take(pRecord.aCode, pRecord)) return;
        // A ball whose count falls to 0 keeps its entry, so having an entry doesn't mean having a
        // ball: check aBallCount.
        if (GetBall(pRecord.aCode) is { } ball) ball.UpdateBall(pRecord.aCount);
        else if (GolfCustomBall.GetInstance(pRecord.aCode, pRecord.aCount) is { } added) mBalls.Add(pRecord.aCode, added);
    }

    /// <summary>The default ball, then the best ones. Balls of events show only while there are some.</summary>
    public List<GolfCustomBall> GetBallList() => Listed(mBalls);

    /// <inheritdoc cref="GetBallList"/>
    public static List<GolfCustomBall> Listed(Dictionary<int, GolfCustomBall> pBalls) =>
        [.. pBalls.Values.Where(b => !b.aIsEventBall || b.aBallCount >= 1).OrderByDescending(b => b.aIsDefaultBall).ThenByDescending(b => b.aBallCode)];

    /// <summary>Those, and the usual ones that the player has never had, with a count of 0.</summary>
    public List<GolfCustomBall> GetKnownBallList()
    {
        // Filled up in a copy, so that balls the player never had don't get into mBalls.
        var known = new Dictionary<int, GolfCustomBall>(mBalls);
        for (var code = GolfCustomBall.cDefaultBall + 1; code <= GolfCustomBall.cLastShopBall; code++)
            if (!known.ContainsKey(code) && GolfCustomBall.GetInstance(code) is { } ball) known.Add(code, ball);
        return Listed(known);
    }

    public bool IsThereBall(int pCode) => GetBall(pCode) is { aBallCount: >= 1 };
    public bool IsTherePayBall() => mBalls.Values.Any(ball => ball is { aIsDefaultBall: false, aBallCount: >= 1 });

    public bool IsNewClubPref(int pCode) => IsMarked(cNewMark, pCode);
    public int GetNewClubCount(ECLUB_TYPE pType) => Own(pType).Count(club => IsNewClubPref(club.aClubCode));
    public int GetNewClubCount() => mClubs.Keys.Sum(GetNewClubCount);

    /// <summary>Once one club was newly found upgradable, all that have the cards count.</summary>
    /// <param name="pSkip">Only clubs that were newly found.</param>
    public int GetUpgradableClubCount(ECLUB_TYPE pType, bool pSkip)
    {
        int enough = 0, marked = 0;
        foreach (var club in Own(pType))
        {
            if (!club.aIsEnoughCard) continue;
            enough++;
            if (IsMarked(cUpgradableMark, club.aClubCode)) marked++;
        }
        // With three clubs that have the cards and one of them marked, this gives 3, or 1 with
        // pSkip; with none marked it gives 0 either way.
        return !pSkip && marked > 0 ? enough : marked;
    }

    /// <summary>Some club isn't fully trained yet.</summary>
    public bool aHasUntrained => mClubs.Keys.Any(type => Own(type).Any(club => !club.aIsMaxImpactLevel));

    public int GetUpgradableClubCount() => mClubs.Keys.Sum(type => GetUpgradableClubCount(type, false));

    /// <summary>The best club to upgrade, unless it is the one in the bag.</summary>
    public GolfCustomClub? GetUpgradeRecommendClub(ECLUB_TYPE pType)
    {
        if (GameUserData.main.GetCurrentGolfBag()?.GetClub(pType) is not { } used) return null;
        // Clubs without a next level drop out. Each later key only settles ties of those before
        // it; the third is the number of cards still missing, so a cost of 20 with 15 cards counts
        // 5, and with 30 cards 0.
        var best = Own(pType).Where(club => club.aNextSpec != null)
            .OrderByDescending(club => club.aNextSpec!.aOverall).ThenByDescending(club => club.aNextSpec!.aGrade)
            .ThenBy(club => Math.Max(0, club.aNextSpec!.aCardCost - club.aCardCount)).ThenBy(club => club.aNextSpec!.aCoinCost)
            .ThenByDescending(club => club.aNextSpec!.aTour).FirstOrDefault();
        // No runner-up is offered: when the club in the bag is the best one, the answer is null.
        return best?.aClubCode == used.aClubCode ? null : best;
    }

    public GolfCustomClub? GetUpgradeRecommendClub() => mClubs.Keys.Select(GetUpgradeRecommendClub).FirstOrDefault(club => club != null);

    /// <summary>Takes the marks of new clubs away and tells how many there were.</summary>
    public int ClearBadges(ECLUB_TYPE pType)
    {
        var count = 0;
        foreach (var club in GetClubDic(pType)?.Values ?? Enumerable.Empty<GolfCustomClub>())
        {
            if (!IsNewClubPref(club.aClubCode)) continue;
            Mark(cNewMark, club, false);
            count++;
        }
        return count;
    }

    public void SaveClubPrefs()
    {
        if (mMarksChanged) GolfPlayerPref.Save();
        mMarksChanged = false;
    }

    IEnumerable<GolfCustomClub> Own(ECLUB_TYPE pType) => GetClubDic(pType)?.Values.Where(club => club.rentGolfClub == null) ?? [];

    /// <summary>
    /// Without an account the comparison with null is false, so no club counts as marked.
    /// </summary>
    static bool IsMarked(string pMark, int pCode) => GolfPlayerPref.aAccount?.GetInt(pMark + pCode) > 0;

    void Mark(string pMark, GolfCustomClub pClub, bool pSet)
    {
        GolfPlayerPref.aAccount?.Set(pMark + pClub.aClubCode, pSet ? 1 : 0);
        mMarksChanged = true;
    }
}
