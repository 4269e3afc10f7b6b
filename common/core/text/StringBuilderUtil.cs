/*
 * Builds the texts for amounts, ranks, countdowns and prices in the current language. Callers go
 * through the one instance, which has no state of its own: the buffer and the store's price
 * function are static. Most of the day, hour, minute and second texts only choose which units to
 * show and leave the joining to Parts, while Clock makes the form with colons. Unit names come
 * from Words, and the language also decides the steps of large amounts and the currency of tier
 * prices.
 */
using System.Globalization;
using System.Text;

namespace TeeSurge;

/// <summary>Numbers, durations and prices as display texts. One buffer serves all, so that countdowns allocate nothing but their result.</summary>
public sealed class StringBuilderUtil
{
    public enum REMAIN_DISPLAY_TYPE { HM, HMS, DHM, DHMS }

    static StringBuilderUtil? sInstance;
    /// <summary>
    /// Each user clears it first and takes the result out before it returns, so it serves one call
    /// at a time.
    /// </summary>
    static readonly StringBuilder mStringBuilder = new(64);

    /// <summary>What the store writes beside a product; empty while it doesn't answer.</summary>
    internal static Func<string, string>? aStorePrice { get; set; }

    public static StringBuilderUtil get => sInstance ??= new();
    public static void CreateSingleton() => sInstance = new();

    /// <summary>
    /// Looked up at each use, so no unit name of an earlier language stays behind.
    /// </summary>
    static string Day => Words.Of("Common_Time_Day");
    static string Hour => Words.Of("Common_Time_Hour");
    static string Minute => Words.Of("Common_Time_Min");
    static string Second => Words.Of("Common_Time_Sec");

    /// <summary>
    /// The invariant culture gives "1,234,567" on every machine.
    /// </summary>
    public string GetCultureInfoNumber(int pValue) => pValue.ToString("N0", CultureInfo.InvariantCulture);
    public string GetCultureInfoNumber(long pValue) => pValue.ToString("N0", CultureInfo.InvariantCulture);
    public string GetNumberComma(int pValue) => GetNumberComma((long)pValue);
    /// <summary>
    /// Groups by the current culture, so the sign between the groups may differ from the one in
    /// GetCultureInfoNumber.
    /// </summary>
    public string GetNumberComma(long pValue) => pValue.ToString("#,##0");

    /// <summary>A magnitude with the sign that a flag tells; zero has none.</summary>
    public string GetSignNumberComma(int pValue, bool pSignPlus) => pValue == 0 ? "0" : $"{(pSignPlus ? '+' : '-')}{pValue}";

    /// <summary>An amount cut to one decimal of its largest unit. Korean counts in ten thousands.</summary>
    public string GetCoinKM(long pValue)
    {
        // The sign is dropped, so callers show it themselves. Math.Abs raises an OverflowException
        // for long.MinValue.
        var (divisor, key) = Unit(Math.Abs(pValue), LocalizingTable.get.aLanguage == LocalizingLanguage.Korean);
        if (divisor == 1) return Math.Abs(pValue).ToString("#,##0");
        // Cutting instead of rounding never shows more than there is: 1,999,999 in steps of a
        // million gives 1.9 and not 2. A zero decimal is left out by the format below.
        var cut = Math.Truncate(Math.Abs(pValue) / (double)divisor * 10) / 10;
        mStringBuilder.Clear();
        return mStringBuilder.Append($"{cut:#,##0.#}").Append(Words.Of(key)).ToString();
    }

    /// <summary>
    /// The arms go from large to small because the first match wins, and a divisor of 1 means no
    /// unit. The same key stands for different sizes: Common_ValueUnit_M is 10,000 in Korean and
    /// 1,000,000 elsewhere.
    /// </summary>
    static (long, string) Unit(long pAmount, bool pKorean) => (pAmount, pKorean) switch
    {
        ( >= 100_000_000, true) => (100_000_000, "Common_ValueUnit_B"),
        ( >= 10_000, true) => (10_000, "Common_ValueUnit_M"),
        ( >= 1_000_000_000, false) => (1_000_000_000, "Common_ValueUnit_B"),
        ( >= 1_000_000, false) => (1_000_000, "Common_ValueUnit_M"),
        ( >= 1_000, false) => (1_000, "Common_ValueUnit_K"),
        _ => (1, ""),
    };

    /// <summary>
    /// The last two digits are tested first, since 11 to 13 break the rule of the last digit: 112
    /// gives "th", but 22 gives "nd".
    /// </summary>
    public string GetPostfixOrdinal(int pNum) => pNum < 1 ? "" : (pNum % 100, pNum % 10) switch
    {
        ( >= 11 and <= 13, _) => "th",
        (_, 1) => "st",
        (_, 2) => "nd",
        (_, 3) => "rd",
        _ => "th",
    };

    /// <summary>Such as "3rd", as the language says it.</summary>
    public string GetPlace(int pNum) => Words.Of("Common_Place", pNum, GetPostfixOrdinal(pNum));

    public string GetRemainTimeString(TimeSpan pTime) => pTime < TimeSpan.Zero ? "00:00:00" : Clock(pTime);
    public string GetSecToTimeString(int pSec) => Clock(TimeSpan.FromSeconds(pSec));

    static string Clock(TimeSpan pTime)
    {
        mStringBuilder.Clear();
        // Hours stands at 0 again after each day, so the days are added: one day and two hours
        // show as 26. D2 is a least width, so 100 hours keep three digits.
        return mStringBuilder.Append($"{pTime.Days * 24 + pTime.Hours:D2}:{pTime.Minutes:D2}:{pTime.Seconds:D2}").ToString();
    }

    /// <summary>Hours and minutes; seconds only below an hour.</summary>
    public string GetRemainTimeStringHMS(TimeSpan pTime)
    {
        if (pTime < TimeSpan.Zero) return $"0{Hour},0{Minute},0{Second}";
        var hours = pTime.Days * 24 + pTime.Hours;
        // Either the hours or the seconds are shown, so the text is never empty: 2:00:30 gives
        // only the hours, 0:00:45 only the seconds.
        return Parts(",", 3, (hours >= 1, hours, Hour), (pTime.Minutes > 0, pTime.Minutes, Minute), (hours < 1, pTime.Seconds, Second));
    }

    public string GetRemainTimeStringHM(TimeSpan pTime)
    {
        if (pTime < TimeSpan.Zero) return $"0{Hour},0{Minute}";
        var hours = pTime.Days * 24 + pTime.Hours;
        // Minutes are shown even at zero, so 40 seconds read as 0 minutes.
        return Parts(",", 2, (hours >= 1, hours, Hour), (true, pTime.Minutes, Minute));
    }

    public string GetRemainTimeStringDHM(TimeSpan pTime) => pTime < TimeSpan.Zero
        ? $"0{Day},0{Hour},0{Minute}"
        : Parts(",", 3, (pTime.Days > 0, pTime.Days, Day), (pTime.Hours > 0, pTime.Hours, Hour), (true, pTime.Minutes, Minute));

    /// <summary>The largest so many parts.</summary>
    public string GetRemainTimeStringDHMS(TimeSpan pTime, int pViewCnt, bool forceMin, string pDelimeter) => pTime < TimeSpan.Zero
        ? "0" + Second
        : Parts(pDelimeter, pViewCnt, (pTime.Days > 0, pTime.Days, Day), (pTime.Hours > 0, pTime.Hours, Hour),
            (forceMin || pTime.Minutes > 0, pTime.Minutes, Minute), (true, pTime.Seconds, Second));

    /// <summary>How all countdowns look: the largest unit and the one below it.</summary>
    public string GetTimeLeft(TimeSpan pTime)
    {
        // A time that has run out shows as 0 seconds.
        var left = pTime > TimeSpan.Zero ? pTime : TimeSpan.Zero;
        // The lower unit stays even at zero, so one day exactly gives "1" and "0" with their
        // units; only zero minutes are left out.
        return left.Days > 0 ? Parts(" ", 2, (true, left.Days, Day), (true, left.Hours, Hour))
            : left.Hours > 0 ? Parts(" ", 2, (true, left.Hours, Hour), (true, left.Minutes, Minute))
            : Parts(" ", 2, (left.Minutes > 0, left.Minutes, Minute), (true, left.Seconds, Second));
    }

    /// <summary>A time that doesn't run: "1h" instead of "1h 0s".</summary>
    public string GetLengthString(int pSeconds) => GetRemainTimeStringDHMS(TimeSpan.FromSeconds(pSeconds), pSeconds % (pSeconds < 3600 ? 60 : 3600) == 0 ? 1 : 2, false, " ");

    /// <summary>
    /// Expects the parts from the largest unit to the smallest, since the first pCount shown ones
    /// win.
    /// </summary>
    static string Parts(string pDelimeter, int pCount, params ReadOnlySpan<(bool Shown, int Number, string Unit)> pParts)
    {
        mStringBuilder.Clear();
        foreach (var (shown, number, unit) in pParts)
        {
            // A hidden part doesn't reach the decrement and so uses up no place: 1 day, 0 hours, 5
            // minutes, 7 seconds with a count of 2 gives days and minutes.
            if (!shown || pCount-- <= 0) continue;
            if (mStringBuilder.Length > 0) mStringBuilder.Append(pDelimeter);
            mStringBuilder.Append(number).Append(unit);
        }
        return mStringBuilder.ToString();
    }

    /// <summary>One whole sentence.</summary>
    public string GetRemainTimeStringDHMRemain(TimeSpan pTime)
    {
        // Hours and Minutes are what is left after the larger unit, so 26 hours go in as 1, 2 and
        // 0. Seconds are dropped.
        if (pTime.TotalDays >= 1) return Words.Of("Lobby_InstanceMsg_Training_info_01", pTime.Days, pTime.Hours, pTime.Minutes);
        if (pTime.TotalHours >= 1) return Words.Of("Lobby_InstanceMsg_Training_info_02", pTime.Hours, pTime.Minutes);
        return Words.Of("Lobby_InstanceMsg_Training_info_03", pTime.Minutes);
    }

    /// <summary>The store's own price text; the tier price where the store doesn't know the product or shows a foreign currency.</summary>
    public string GetStorePrice(string storeId, double priceTier, int priceTierKRW, int priceTierJPY)
    {
        // With no function set the price is null, which counts like an empty answer.
        var price = aStorePrice?.Invoke(storeId);
        if (string.IsNullOrEmpty(price)) return BuildNatioinPrice(priceTier, priceTierKRW, priceTierJPY);
        return LocalizingTable.get.aLanguage switch
        {
            LocalizingLanguage.Korean when !price.Contains("KRW") => Price("KRW ", priceTierKRW),
            LocalizingLanguage.Japanese when !price.Contains("JPY") => Price("JPY ", priceTierJPY),
            _ => price,
        };
    }

    public string BuildNatioinPrice(double priceTier, int priceTierKRW, int priceTierJPY) => LocalizingTable.get.aLanguage switch
    {
        LocalizingLanguage.Korean => Price("KRW ", priceTierKRW),
        LocalizingLanguage.Japanese => Price("JPY ", priceTierJPY),
        _ => $"USD {priceTier:N2}",
    };

    static string Price(string pCurrency, int pAmount) => $"{pCurrency}{pAmount:N0}";
}
