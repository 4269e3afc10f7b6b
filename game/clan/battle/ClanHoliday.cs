namespace TeeSurge;

/// <summary>The badges of a holiday on the clan's screens, where the battle's bags hold a ball more.</summary>
static class ClanHoliday
{
    static string Open => GameConfig.get.aChristmas_Event_Clan_Battle_Opendate;
    static string Close => GameConfig.get.aChristmas_Event_Clan_Battle_Closedate;

    public static void Show(BaseChristmasEvent? pBadge)
    {
        if (pBadge) pBadge.Init(Open, Close);
    }

    public static void Show(BtnTooltipChristmasEvent? pBadge, int pType)
    {
        if (pBadge) pBadge.Init(Open, Close, Words.Of("event_christmas_tooltip"), pType);
    }

    public static void Show(TourEventInfoChristmasEvent? pBadge)
    {
        if (pBadge) pBadge.Init(Open, Close, Words.Of("event_christmas_desc"));
    }

    public static void Show(GolfBoxPopup? pBag)
    {
        if (pBag) pBag.SetChristmasEvent(Open, Close);
    }
}
