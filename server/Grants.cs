/*
 * Turns rewards into changes of a player's goods and records them for the reply. Give and Open
 * lead to Add, which books one reward; for a box it calls OpenBox, which draws the contents and
 * sends each back through Add one level deeper. A Given is passed along the whole way and gathers
 * the rows to show, the new balances and the pass points. Goods of a late purchase skip all this
 * and go to the inbox as mail.
 */
namespace TeeSurge.Server;

/// <summary>The only way goods reach a player.</summary>
public sealed class Grants(World world)
{
    /// <summary>
    /// Boxes may open at depths 0, 1 and 2; at depth 3 OpenBox throws, which ends a table whose
    /// boxes contain each other.
    /// </summary>
    const int FirstLevel = 1, MostNested = 3;

    static readonly Random random = new();

    /// <summary>What was given, and what the player owns afterwards.</summary>
    public sealed record Given(GolfRewardList Rewards, FinalAfterReward Final, PassGain Pass)
    {
        public Given() : this(new(), new(), new()) { }
        /// <summary>The purchase whose goods lie in the inbox, since nobody waits for a reply that could show them.</summary>
        public Deal? Late { get; init; }
    }

    /// <summary>Boxes are opened and their contents given.</summary>
    public Given Give(Player me, params IEnumerable<RewardData> rewards)
    {
        Given given = new();
        Give(me, given, rewards);
        return given;
    }

    /// <summary>
    /// Adds to a Given that may already hold rows, so several calls can share one reply. With Late
    /// set, each reward becomes a mail and the Given stays as it was.
    /// </summary>
    public void Give(Player me, Given given, params IEnumerable<RewardData> rewards)
    {
        foreach (var reward in rewards)
            if (given.Late is { } deal) me.Send(LateMail(deal, reward), world.Now);
            else Add(me, reward, given, 0);
    }

    /// <summary>The title names the kind of goods and the row that tells their name.</summary>
    static Mail LateMail(Deal deal, RewardData goods) => new()
    {
        aRewardData = goods,
        aRating = goods.aRewardType == REWARD_TYPE.GOLFBOX ? GolfBoxSpecTable.get.GetSpec(goods.aCode)?.aBoxRating ?? 0 : 0,
        aTitle = $"{MailTitle.cBought},{goods.aRewardType}," + goods.aRewardType switch
        {
            REWARD_TYPE.GEM => deal.Kind == DealKind.Gems ? $"Shop Cash,{deal.Id}" : deal.Product,
            REWARD_TYPE.COIN => deal.Kind == DealKind.CoinOffer ? deal.Id : 0,
            _ => goods.aCode,
        },
    };

    public Given Open(Player me, int box) => Give(me, new RewardData(REWARD_TYPE.GOLFBOX, box, 1));

    /// <param name="contents">In place of what would be drawn.</param>
    public Given Open(Player me, int box, RewardData[] contents)
    {
        Given given = new();
        // Still adds the box's own clan and pass points and its choice; only the draw is replaced.
        OpenBox(me, GolfBoxSpecTable.get.GetSpec(box), given, 0, contents);
        return given;
    }

    void Add(Player me, RewardData reward, Given given, int depth)
    {
        // A count of zero or less is dropped here, so no case below can take goods away.
        if (reward.aCount <= 0 && reward.aRewardType != REWARD_TYPE.NONE) return;
        switch (reward.aRewardType)
        {
            case REWARD_TYPE.NONE: return;
            case REWARD_TYPE.GOLFBOX or REWARD_TYPE.TROPHY_QUEST_LEGEND:
                // Each box is drawn for itself. These cases return instead of breaking, because
                // the contents get rows in the list and the box does not.
                for (var i = 0; i < reward.aCount; i++) OpenBox(me, GolfBoxSpecTable.get.GetSpec(reward.aCode), given, depth);
                return;
            case REWARD_TYPE.GOLFBOX_RATE or REWARD_TYPE.SURGE_PASS_GOLFBOX_RATE:
                // The highest tour decides which box this is. If BoxOf finds none, OpenBox gets
                // null and throws.
                for (var i = 0; i < reward.aCount; i++) OpenBox(me, BoxOf(reward.aCode, me.HighestTour), given, depth);
                return;
            case REWARD_TYPE.GOLFCLUB: AddClub(me, reward.aCode, reward.aCount, given.Final); break;
            case REWARD_TYPE.EPIC_GUARANTEE:
                var heroes = ClubsOf(me.HighestTour, CLUB_GRADE.HERO);
                if (heroes.Count == 0) return;
                // The reward is replaced by the drawn club, so that the list below names the club
                // and not the guarantee. All of the count goes to this one club.
                reward = new(REWARD_TYPE.GOLFCLUB, heroes[random.Next(heroes.Count)], reward.aCount);
                AddClub(me, reward.aCode, reward.aCount, given.Final);
                break;
            case REWARD_TYPE.GOLFBALL: AddBall(me, reward.aCode, reward.aCount, given.Final); break;
            case REWARD_TYPE.COIN:
                me.Info.aCoins!.aCoins += reward.aCount;
                me.Accum.aTotalEarned += reward.aCount;
                given.Final.aCoins = me.Info.aCoins;
                break;
            case REWARD_TYPE.GEM:
                me.Info.aGems!.aGems += reward.aCount;
                given.Final.aGems = me.Info.aGems;
                break;
            case REWARD_TYPE.PASS_POINT: world.Area<Passes>().AddPoints(me, reward.aCount, given.Pass); break;
            case REWARD_TYPE.SHOTGUIDE:
                me.Guide.aCount += reward.aCount;
                given.Final.aGolfShotGuide = me.Guide;
                break;
            // When AddPoints says false, the guard fails and the next case returns, so points that
            // were not taken don't show in the list.
            case REWARD_TYPE.CLAN_POINT when world.Area<Clans>().AddPoints(me, reward.aCount): break;
            case REWARD_TYPE.CLAN_POINT: return;
            default: throw new InvalidOperationException($"There is no way to give a reward of type {reward.aRewardType}");
        }
        // One row for each type and code: 3 cards and later 2 of the same club show as 5. A new
        // row is a fresh object, so that adding to it leaves the caller's reward alone.
        var same = given.Rewards.aRewardList.Find(r => r.aRewardType == reward.aRewardType && r.aCode == reward.aCode);
        if (same != null) same.aCount += reward.aCount;
        else given.Rewards.aRewardList.Add(new(reward));
    }

    /// <summary>A type of bag, or a rating that has none.</summary>
    static GolfBoxSpec? BoxOf(int type, int tour) => GolfBoxSpecTable.get.GetSpec(GolfBagTypeSpecTable.get.GetSpec(type, tour)?.aGolfBagID ?? 0) ?? GolfBoxSpecTable.get.GetSpec(type, tour);

    /// <summary>The inbox knows bags by their own number only.</summary>
    public static RewardData Packed(Player me, RewardData gift) => gift.aRewardType switch
    {
        REWARD_TYPE.TROPHY_QUEST_LEGEND => new(REWARD_TYPE.GOLFBOX, gift.aCode, gift.aCount),
        REWARD_TYPE.GOLFBOX_RATE or REWARD_TYPE.SURGE_PASS_GOLFBOX_RATE when BoxOf(gift.aCode, me.HighestTour) is { } bag => new(REWARD_TYPE.GOLFBOX, bag.aID, gift.aCount),
        _ => gift,
    };

    static void AddClub(Player me, int code, int cards, FinalAfterReward final)
    {
        if (!me.Clubs.aClubDic.TryGetValue(code, out var club))
        {
            // The first card is the club itself.
            me.Clubs.aClubDic[code] = club = new(code, FirstLevel, 0);
            // A new club given with 5 cards therefore holds 4. Place relies on this: at the first
            // level, fewer cards than the row's count means that the club is new, and it sorts
            // after known ones of its grade.
            cards--;
            if (me.Rented.aClubDic.ContainsKey(code)) Clubs.EndRental(me, code);
        }
        club.aCards += cards;
        (final.aGolfClubDic ??= new()).aClubDic[code] = club;
    }

    static void AddBall(Player me, int code, int count, FinalAfterReward final)
    {
        if (!me.Balls.aBallDic.TryGetValue(code, out var ball)) me.Balls.aBallDic[code] = ball = new(code);
        // The reply gets the player's own ball object, so it shows the total and not just what was
        // added.
        ball.aCount += count;
        (final.aGolfBallDic ??= new()).aBallDic[code] = ball;
    }

    /// <summary>
    /// Opens one box into the Given. The depth is that of the box itself; its contents go one
    /// deeper.
    /// </summary>
    void OpenBox(Player me, GolfBoxSpec? box, Given given, int depth, IEnumerable<RewardData>? contents = null)
    {
        if (box == null || depth >= MostNested) throw new InvalidOperationException("There is no such box");
        foreach (var reward in contents ?? Roll(box)) Add(me, reward, given, depth + 1);
        // Clan points go through Add and get a row if the clan takes them. The box's pass points
        // go straight to given.Pass and get none.
        if (box.aClanPoint > 0) Add(me, new(REWARD_TYPE.CLAN_POINT, 0, box.aClanPoint), given, depth + 1);
        if (box.aPassPoint > 0) world.Area<Passes>().AddPoints(me, box.aPassPoint, given.Pass);
        // Sorts everything in the Given so far, not only this box's goods. It must come after the
        // contents are added, because Place looks up each club among the player's.
        given.Rewards.aRewardList = [.. given.Rewards.aRewardList.OrderBy(reward => Place(me, reward))];
        if (GolfBagItemSelectSpecTable.GetChoice(box.aID) == null) return;
        // Must run before me.Choice is overwritten, or the goods of the unanswered choice would be
        // lost.
        Late(me);
        // Rows are copied, since those in the list can still grow when more is given.
        me.Choice = new(box.aID, box.aPassPoint, given.Rewards.aRewardList.ConvertAll(reward => new RewardData(reward)));
        given.Final.aBagID = box.aID;
    }

    /// <summary>A choice that was never made gives way to the next one: the first club that the player lacks lies in his inbox.</summary>
    void Late(Player me)
    {
        // Nothing is sent when no choice is open or its box no longer has one in the table.
        if (me.Choice is not { } open || GolfBagItemSelectSpecTable.GetChoice(open.aBagId) is not { } choice) return;
        var items = choice.aSelectItemList.Take(choice.GetItemCount()).ToList();
        // A player who has all the clubs gets the first item.
        me.Send(new() { aTitle = MailTitle.cKey, aMessage = "Inbox_Choice", aRewardData = items.Find(item => !me.Clubs.aClubDic.ContainsKey(item.aCode)) ?? items[0] }, world.Now);
    }

    /// <summary>What the player has now of things that he was given before.</summary>
    public static void Tell(Player me, List<RewardData> rewards, FinalAfterReward final)
    {
        // Changes nothing the player owns; it only points the reply at present balances. Clubs and
        // balls that he doesn't have are passed over, and so are other types.
        foreach (var reward in rewards)
            switch (reward.aRewardType)
            {
                case REWARD_TYPE.COIN: final.aCoins = me.Info.aCoins; break;
                case REWARD_TYPE.GEM: final.aGems = me.Info.aGems; break;
                case REWARD_TYPE.SHOTGUIDE: final.aGolfShotGuide = me.Guide; break;
                case REWARD_TYPE.GOLFCLUB when me.Clubs.aClubDic.TryGetValue(reward.aCode, out var club): (final.aGolfClubDic ??= new()).aClubDic[club.aCode] = club; break;
                case REWARD_TYPE.GOLFBALL when me.Balls.aBallDic.TryGetValue(reward.aCode, out var ball): (final.aGolfBallDic ??= new()).aBallDic[ball.aCode] = ball; break;
            }
    }

    /// <summary>The best comes last: clubs by grade, and new ones after those that the player had.</summary>
    static int Place(Player me, RewardData reward) => reward.aRewardType switch
    {
        REWARD_TYPE.COIN => 0,
        REWARD_TYPE.GEM => 1,
        REWARD_TYPE.SHOTGUIDE => 2,
        REWARD_TYPE.CLAN_POINT => 3,
        REWARD_TYPE.GOLFBALL => 4,
        REWARD_TYPE.GOLFCLUB => 10 * (int)(GradeOf(reward.aCode) ?? 0) + (me.Clubs.aClubDic[reward.aCode] is { aLevel: FirstLevel } club && club.aCards < reward.aCount ? 1 : 0),
        _ => 5,
    };

    static IEnumerable<RewardData> Roll(GolfBoxSpec box)
    {
        // The upper end of Next is exclusive, hence the + 1: 100 to 200 draws from Next(100, 201).
        // A maximum below the minimum counts as the minimum, where Next would otherwise throw.
        var coins = random.Next(box.aCoinMin, Math.Max(box.aCoinMin, box.aCoinMax) + 1);
        if (coins > 0) yield return new(REWARD_TYPE.COIN, 0, coins);
        var gems = random.Next(box.aJamMin, Math.Max(box.aJamMin, box.aJamMax) + 1);
        if (gems > 0) yield return new(REWARD_TYPE.GEM, 0, gems);
        foreach (var item in box.aGuaranteedItems)
            if (item.aType != REWARD_TYPE.NONE) yield return new(item.aType, item.aCode, item.aCount);
        // Normal cards fill the box up to its total: of 20 with 4 rare and 1 hero, 15 are left. If
        // aNormalCard is larger it wins, and the box then holds more than its total.
        var normal = Math.Max(box.aNormalCard, box.aTotalCardCount - box.aRareCard - box.aHeroCard - box.aLegendCard);
        foreach (var (grade, cards) in new[] { (CLUB_GRADE.NORMAL, normal), (CLUB_GRADE.RARE, box.aRareCard), (CLUB_GRADE.HERO, box.aHeroCard), (CLUB_GRADE.LEGEND, box.aLegendCard) })
            foreach (var reward in Cards(box, grade, cards)) yield return reward;
    }

    /// <summary>The cards of one grade go to one to three clubs.</summary>
    static IEnumerable<RewardData> Cards(GolfBoxSpec box, CLUB_GRADE grade, int cards)
    {
        if (cards <= 0) yield break;
        var rates = GolfBagRateSpecTable.get.GetSpec(box.aID);
        List<(int Code, int Weight)> clubs = [];
        // Only clubs of this grade count, with the box's own weights. Without any, all clubs of
        // the grade up to the box's tour are equally likely.
        if (rates != null) clubs = [.. rates.getClubRateList().Where(code => GradeOf(code) == grade).Select(code => (code, rates.GetRate(code)))];
        if (clubs.Count == 0) clubs = ClubsOf(box.aTourLevel, grade).ConvertAll(code => (code, 1));
        // No more clubs than there are cards, so that each gets at least one. With no club to
        // choose from, the cards of this grade are not given.
        for (var left = Math.Min(Math.Min(3, cards), clubs.Count); left > 0; left--)
        {
            // A weighted draw: with weights 5, 3, 2 and a 6, taking off 5 leaves 1, and taking off
            // 3 goes below zero, so the second club is chosen.
            var at = random.Next(clubs.Sum(club => club.Weight));
            var chosen = clubs.FindIndex(club => (at -= club.Weight) < 0);
            // Leaves a card for each club still to come: 10 cards for 3 clubs give the first 1 to
            // 8. The last club takes the rest.
            var part = left == 1 ? cards : random.Next(1, cards - left + 2);
            yield return new(REWARD_TYPE.GOLFCLUB, clubs[chosen].Code, part);
            // Taken out so that no club is drawn twice for one grade; the next sum of weights is
            // smaller by it.
            clubs.RemoveAt(chosen);
            if ((cards -= part) <= 0) yield break;
        }
    }

    /// <summary>
    /// Null for a code that isn't in the table: Cards then leaves it out, and Place counts its
    /// grade as 0.
    /// </summary>
    static CLUB_GRADE? GradeOf(int code) => GolfClubSpecTable.get.GetSpec(code, FirstLevel)?.aGrade;

    /// <summary>Nobody wins a putter.</summary>
    static List<int> ClubsOf(int tour, CLUB_GRADE grade) =>
        [.. GolfClubSpecTable.get.aSpecs.Values
            .Where(club => club.aLevel == FirstLevel && club.aClubType != (int)GolfClubSpec.ECLUB_TYPE.PUTTER
                && club.aTour > 0 && club.aTour <= Math.Max(1, tour) && club.aGrade == grade)
            .Select(club => club.aCode)];
}
