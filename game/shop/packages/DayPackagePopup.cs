/*
 * Runs a week of daily gifts for the popups derived from it, which say through Kind which package
 * they show and through IsOpen whether it has yet to begin. ShowDays draws slots and totals from
 * the day table and from State, looked up anew on each call. Claim asks the server for the gift of
 * the day, then draws again, stamps the slot and shows the gift.
 */
using System.Collections;
using System.Globalization;

namespace TeeSurge;

/// <summary>Seven days of gifts, bought or free. Today's one comes by itself once the package has begun.</summary>
public abstract class DayPackagePopup : BasePopup
{
    public const int cTakenToday = 1, cReady = 2, cOver = 3;
    const int cMeasure = 60004;
    const float cBeforeStamp = 0.5f, cBeforeGift = 0.7f;

    public List<StartPackagePopupItem> vSlots = [];
    public Text totalValueTxt = null!, vTotal = null!;
    public Countdown vEndTime = null!;
    public Node vOkButton = null!;
    public ScreenEffect vScreenEffect = null!;

    protected abstract eStartPackageType Kind { get; }
    protected UserDailyReward? State => GameUserData.main.GetUserDailyReward(Kind);
    /// <summary>It isn't the player's yet.</summary>
    protected abstract bool IsOpen { get; }

    protected void ShowDays()
    {
        var (state, days) = (State, DailyRewardSpecTable.get.GetSpecList((int)Kind) ?? []);
        // Counts the finished days, which is also the index of today's slot. Day 3 ready gives 2:
        // two slots are taken and the third is today's. Day 3 already taken gives 3, and no slot
        // is today's because the status isn't ready.
        var taken = IsOpen || state == null ? 0 : state.aStatus == cReady ? state.aLoginDay - 1 : state.aLoginDay;
        for (var i = 0; i < vSlots.Count && i < days.Count; i++) vSlots[i].Init(i + 1, days[i], i < taken, i == taken && (IsOpen || state?.aStatus == cReady));
        vTotal.Value = Words.Of(days.Sum(day => day.aRewardCount));
        totalValueTxt.Value = ValueOf(days);
    }

    /// <summary>What the gems of all days cost otherwise; nothing where that can't be said.</summary>
    internal static string ValueOf(List<DailyRewardSpec> days) => IsWorthTwice(days) ? Value() : "";

    /// <summary>
    /// Value doubles the price of one pack, so the days must bring at least two packs' worth:
    /// against a pack of 500, a sum of 1000 passes and 999 leaves the text empty.
    /// </summary>
    static bool IsWorthTwice(List<DailyRewardSpec> days) => Deal.Of(DealKind.Gems, cMeasure) is { } pack && days.Sum(day => day.aRewardCount) >= 2 * pack.Gives[0].aCount;

    /// <summary>What so many gems cost otherwise.</summary>
    static string Value()
    {
        if (Deal.Of(DealKind.Gems, cMeasure) is not { } pack) return "";
        return Double(pack.aPriceText) + Words.Of("Title_Value");
    }

    /// <summary>"USD 4.99" gives "USD 9.98"; won and yen have no decimals.</summary>
    public static string Double(string price)
    {
        // Keeping only digits and dots also removes thousands commas: "KRW 5,900" is read as 5900
        // and comes back as "KRW 11,800". A text without a readable number is returned unchanged.
        var number = new string([.. price.Where(sign => char.IsAsciiDigit(sign) || sign == '.')]);
        if (!decimal.TryParse(number, CultureInfo.InvariantCulture, out var amount)) return price;
        var currency = price.Contains("KRW", StringComparison.Ordinal) ? "KRW" : price.Contains("JPY", StringComparison.Ordinal) ? "JPY" : "USD";
        return $"{currency} {(amount * 2).ToString(currency == "USD" ? "N2" : "N0", CultureInfo.InvariantCulture)}";
    }

    /// <summary>The package has begun.</summary>
    protected IEnumerator Celebrate()
    {
        if (vSlots is not [var first, ..] || DailyRewardSpecTable.get.GetSpecList((int)Kind) is not [var gift, ..]) yield break;
        yield return vScreenEffect.Show(first.vIcon.Sprite, gift.aRewardCount);
    }

    /// <summary>The gift of the day, then its stamp.</summary>
    protected IEnumerator Claim()
    {
        // The day's spec is fetched before the request, so stamp and gift belong to the day that
        // was claimed even if the reply moves State on.
        if (State is not { aStatus: cReady } state || HttpClient.main is not { } server || DailyRewardSpecTable.get.GetSpec(state.aAssetId, state.aLoginDay) is not { } day) yield break;
        using var hold = GameLock.Hold("StartPackageAnim", this);
        // Without the hold nothing is sent; once taken, it is disposed at whichever exit the
        // routine takes.
        if (hold == null) yield break;
        yield return Wait.Seconds(cBeforeStamp);
        var reply = server.RequestDailyReward(state.aAssetId);
        yield return reply;
        if (reply.aCode != ERRCODE.NONE)
        {
            if (reply.aCode is not (ERRCODE.NO_SERVER or ERRCODE.NOT_SENT)) UIPopupComm.MessageBox(Words.Of("Shop_Gift_Fail", reply.aCode));
            yield break;
        }
        ShowDays();
        if (vSlots.ElementAtOrDefault(day.aLoginDay - 1) is { } slot) slot.Stamp();
        yield return Wait.Seconds(cBeforeGift);
        Show(day, reply);
    }

    static void Show(DailyRewardSpec day, HttpPacketDailyReward reply)
    {
        var (type, user) = ((REWARD_TYPE)day.aRewardType, GameUserData.main);
        if (type is REWARD_TYPE.GOLFCLUB or REWARD_TYPE.GOLFBOX)
        {
            Rewards.Show(reply, GolfBoxSpecTable.get.GetSpec(day.aRewardCode)?.aBoxRating ?? 5);
            return;
        }
        // Clubs and boxes have left above with the whole reply; for other gifts the final state is
        // applied before anything flies.
        if (reply.vFinalAfterReward is { } final) user.UpdateAfterReward(final);
        if (type == REWARD_TYPE.GOLFBALL) Rewards.FlyBalls(day.aRewardCount, day.aRewardCode);
        else Rewards.Fly(type, day.aRewardCount);
    }

    /// <summary>The days of a package that is under way.</summary>
    internal void Sample(int day, int status)
    {
        OfferSamples.Fill();
        // Day 0 leaves no package at all, which the start package takes as not yet bought.
        GameUserData.main.SetUserDailyReward(day == 0 ? [] : [new() { aAssetId = (int)Kind, aLoginDay = day, aStatus = status }]);
        GameUserData.main.SetDailyRewardEvent(new() { max_trophy = 150, event_end_date = TimeUtil.ServerUtcNow.AddDays(9.3), available_reward_end_date = TimeUtil.ServerUtcNow.AddDays(13.3) });
    }
}
