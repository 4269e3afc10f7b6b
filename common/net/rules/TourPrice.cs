namespace TeeSurge;

/// <summary>What a tour asks and pays now, with the promotion that counts for it.</summary>
public readonly record struct TourPrice(int Fee, int Prize, UserGameEvent? Promotion)
{
    public static TourPrice Of(GolfTourSpec pTour, IReadOnlyList<UserGameEvent> pEvents, DateTime pNow) => Find(pTour, pEvents, pNow);

    /// <summary>What a match was made for; its promotion may have ended since.</summary>
    public static TourPrice Agreed(GolfTourSpec pTour, IReadOnlyList<UserGameEvent> pEvents) => Find(pTour, pEvents, null);

    /// <summary>A lower fee hides a larger prize.</summary>
    static TourPrice Find(GolfTourSpec pTour, IReadOnlyList<UserGameEvent> pEvents, DateTime? pNow)
    {
        if (First(eUSER_GAME_EVENT_TYPE.TOUR_FEE) is { } cheaper) return new(Costs.Less(pTour.aEntryFee, Percent(cheaper)), pTour.aPrize, cheaper);
        if (First(eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD) is { } richer) return new(pTour.aEntryFee, Costs.More(pTour.aPrize, Percent(richer)), richer);
        return new(pTour.aEntryFee, pTour.aPrize, null);

        UserGameEvent? First(eUSER_GAME_EVENT_TYPE pType)
        {
            foreach (var promotion in pEvents)
                if (promotion.event_type == pType && IsFor(promotion, pTour.aTour) && (pNow is not { } now || IsOn(promotion, now))) return promotion;
            return null;
        }
    }

    static bool IsFor(UserGameEvent pPromotion, int pTour) => pPromotion.channel_list is [< 1, ..] || pPromotion.channel_list.Contains(pTour);
    static bool IsOn(UserGameEvent pPromotion, DateTime pNow) => pPromotion.start_date <= pNow && pNow <= pPromotion.end_date && (pPromotion.max_count <= 0 || pPromotion.count > 0);
    static int Percent(UserGameEvent pPromotion) => Math.Clamp(pPromotion.value, 0, 100);

    /// <summary>With enough trophies of all tours, or played before.</summary>
    public static bool IsOpen(GolfTourSpec pTour, int pTrophies, bool pPlayed) => pPlayed || pTrophies >= pTour.aTourOpenTrophy;
}
