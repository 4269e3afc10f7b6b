/*
 * Drives the shop page: it decides which stalls stand, where the page opens and how it scrolls
 * there. Open picks a target, waits briefly for fresh shop data, fills the stalls, lets a frame
 * pass for their heights, then scrolls and opens any popup asked for. Later changes come through
 * RefreshShopSP for the specials and RefreshShopOffer for bought or ended offers. Positions are
 * summed from the heights of the active stalls, and scrolling by keys or by itself goes through
 * Place, which keeps it in range.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The lobby's shop page: a street of stalls, one below the other.</summary>
public partial class MenuShop : MainPage
{
    const string cScrollUp = "checkScrollUp", cScrollDown = "checkScrollDown", cEventBall = "CanWatchEventBall";
    /// <summary>
    /// cNever lies so far beyond any day of the year that a key not yet stored is due at once.
    /// </summary>
    const int cNever = 1000, cEveryDays = 2;
    const float cSpacing = 84, cMargin = 100, cBeyondLast = 400, cKeys = 2400, cTouched = 1, cLeave = 0.25f, cPatience = 2;

    public ScrollView vScroll = null!;
    public Node vContent = null!;
    /// <summary>Shown where the law wants it.</summary>
    [Optional] public Node? _withdrawal;
    /// <summary>Seconds for a way by itself.</summary>
    public float vScrollingTargetTime = 1;

    List<ShopSection>? mSections;
    bool mIsOpen;

    public override EMainMenu aMenu => EMainMenu.EShop;
    public override int aAlarmSort => 4;
    public override bool aAlarmColor => GameUserData.main.aShopData.aShopSPData?.IsThereFree() == true;

    List<ShopSection> Sections => mSections ??= Node.AllBelow<ShopSection>(true);
    [Living] T? Section<T>() where T : ShopSection => Sections.OfType<T>().FirstOrDefault();

    public bool NeedNewShopData() => GameUserData.main.aShopData.NeedNewShopData();

    protected override IEnumerator Open(EMainMenuEnableType pShows, int pCode)
    {
        mIsOpen = true;
        var user = GameUserData.main;
        // A page opened without a wish chooses its own target. CanWatchEventBall runs only in that
        // case, and asking it uses up the day's turn for the event ball.
        var type = pShows != EMainMenuEnableType.ENone ? ShopOpening.Adjust(pShows, user.aShopData)
            : ShopOpening.Choose(user.aShopData, user.aTotalCoins, GolfTourSpecTable.get.GetSpec(user.aMaxTour)?.aEntryFee ?? 0, CanWatchEventBall());
        if (NeedNewShopData() && HttpClient.main is { } server)
        {
            var news = server.RequestShopData();
            // Waits two real seconds at most; a later answer is left to InitAfter, so a slow
            // server doesn't hold up the page.
            for (var until = Clock.RealNow + cPatience; !news.aEnded && Clock.RealNow < until;) yield return null;
            if (!news.aEnded) Run(InitAfter(news));
        }
        // Resets the entry of each stall, so that EachFrame can announce it when it next comes
        // into view.
        foreach (var section in Sections) section.Enter(false);
        Init();
        // Sections find their height before anybody looks for their place.
        yield return null;
        var end = Present(ShopOpening.Section(type));
        var start = getStartPos(end);
        setPos(start);
        if (start != end) Run(ScrollTo(start, end));
        Run(quickMenu(type, pCode));
    }

    /// <summary>The stalls of yesterday stand until the server says what there is today.</summary>
    IEnumerator InitAfter(HttpPacket news)
    {
        yield return news;
        Init();
    }

    /// <summary>Fills all stalls that have something.</summary>
    public void Init() => Fill(true);

    void Fill(bool isOpening)
    {
        _withdrawal.Show(LocalizingTable.get.aLanguage is LocalizingLanguage.Korean or LocalizingLanguage.Japanese);
        foreach (var section in Sections)
        {
            // Opening settles the visibility of each stall; a later refresh leaves those with
            // aStaysOpen as they are, so they neither vanish nor appear under the player.
            if (isOpening || !section.aStaysOpen) section.Node.Active = section.aIsPresent;
            section.aRefresh = RefreshShopOffer;
            if (section.aIsPresent) section.Fill();
        }
    }

    protected override void WhenEnabled() => Follow(GameUserData.Changed, RefreshShopSP);

    /// <summary>After a purchase.</summary>
    public void RefreshShopSP()
    {
        if (mSections != null && Section<ShopSPSetter>() is { IsLive: true } specials) specials.Fill();
    }

    /// <summary>After an offer was bought or is over: the server says what there is now.</summary>
    public void RefreshShopOffer(bool pBoughtSpecialGold = false)
    {
        if (IsLive) Run(Refresh());
    }

    IEnumerator Refresh()
    {
        foreach (var section in Sections)
        {
            // Before the server is asked, the offer stalls are settled from the data at hand:
            // those still present are filled again, those that are over fold up.
            if (section is not (OfferCarousel or ShopSpecialOfferGoldSetter) || !section.Node.Active) continue;
            if (section.aIsPresent) section.Fill();
            else Run(Leave(section));
        }
        yield return ShopNews.Load();
        Fill(false);
    }

    /// <summary>What lies below moves up, unless the server has something new for the stall by then, as it does at midnight.</summary>
    static IEnumerator Leave(ShopSection section)
    {
        var (rect, size) = (section.Node.Rect!, section.Node.Rect!.Size);
        for (var time = 0f; time < cLeave && !section.aIsPresent; time += Clock.Delta)
        {
            rect.Size = size with { Y = size.Y * (1 - time / cLeave) };
            yield return null;
        }
        section.Node.Active = section.aIsPresent;
        // The height goes back to full once the stall is hidden, or it would return folded.
        rect.Size = size;
    }

    protected override void EachFrame()
    {
        if (mSections == null) return;
        if (Input.Held(Key.Down)) Place(vContent.Rect!.Position.Y + cKeys * Clock.Delta);
        if (Input.Held(Key.Up)) Place(vContent.Rect!.Position.Y - cKeys * Clock.Delta);
        var (top, bottom) = (vContent.Rect!.Position.Y, vContent.Rect.Position.Y + vScroll.Node.Rect!.Local.Height);
        foreach (var section in mSections)
        {
            if (section.aIsEntered || !section.Node.Active) continue;
            var y = Top(section);
            // Any overlap counts: with the view from 1100 to 1900, a stall at 900 that is 300 high
            // ends at 1200 and enters.
            if (y < bottom && y + section.Node.Rect!.Size.Y > top) section.Enter(true);
        }
    }

    /// <summary>Builds the stalls before anybody comes, one a frame.</summary>
    public IEnumerator ColdInit()
    {
        foreach (var section in Sections)
        {
            // Open fills the stalls itself, so building ahead stops there.
            if (mIsOpen) yield break;
            if (section.aIsPresent) section.Fill();
            yield return null;
        }
    }

    /// <summary>
    /// Pass and Bottom need no stall, since getYPos can place them below the last one; any other
    /// missing target becomes SP.
    /// </summary>
    eShopPos Present(eShopPos section) => section is eShopPos.Pass or eShopPos.Bottom || Sections.Exists(s => s.aPos == section && s.Node.Active) ? section : eShopPos.SP;

    /// <summary>How far the column is scrolled when a section stands at the top.</summary>
    public float getYPos(eShopPos section)
    {
        if (Sections.Find(s => s.aPos == section && s.Node.Active) is { } found) return Math.Max(0, Top(found) - cMargin);
        return section is eShopPos.Pass or eShopPos.Bottom && Sections.FindLast(s => s.Node.Active) is { } last ? Top(last) + last.Node.Rect!.Size.Y + cBeyondLast : 0;
    }

    static float Top(ShopSection section)
    {
        var (above, column) = (0f, section.Node.Parent!.Children);
        // Only active stalls take up room: two of 500 and 300 above give 500 + 84 + 300 + 84 =
        // 968.
        for (var i = 0; !ReferenceEquals(column[i], section.Node); i++)
            if (column[i].Active) above += column[i].Rect!.Size.Y + cSpacing;
        return above;
    }

    public void setPos(eShopPos section) => Place(getYPos(section));

    void Place(float y)
    {
        // A column shorter than the view gives 0, which keeps the range valid for Clamp. With 3000
        // in a view of 1200, y may run from 0 to 1800.
        var hidden = Math.Max(0, vContent.Rect!.Size.Y - vScroll.Node.Rect!.Local.Height);
        vContent.Rect.Position = new(0, Math.Clamp(y, 0, hidden));
    }

    /// <summary>From time to time the way to a section shows what else there is.</summary>
    eShopPos getStartPos(eShopPos end)
    {
        // Relies on the order of eShopPos. A target after SP is shown at once, one before it may
        // be reached by scrolling up from SP, and SP itself by scrolling from the first active
        // offer stall.
        if (end > eShopPos.SP) return end;
        var today = TimeUtil.ServerUtcNow.DayOfYear;
        if (end < eShopPos.SP) return IsDue(cScrollUp) ? eShopPos.SP : end;
        var top = Sections.Find(s => s.Node.Active && s.aPos is eShopPos.OfferHot or eShopPos.OfferTour or eShopPos.OfferGold or eShopPos.Offer or eShopPos.SurgePass);
        // The stall is checked first, because asking IsDue already records the day.
        return top is { Node.Active: true } && IsDue(cScrollDown) ? top.aPos : end;

        bool IsDue(string key)
        {
            // Stored on day 10, the key is not due on day 11 and due on day 12; a refusal leaves
            // the stored day alone.
            if (Math.Abs(today - Preferences.GetInt(key, cNever)) < cEveryDays) return false;
            Preferences.Set(key, today);
            return true;
        }
    }

    /// <summary>Whoever takes hold of the page meanwhile has it.</summary>
    IEnumerator ScrollTo(eShopPos start, eShopPos end)
    {
        var (from, to) = (getYPos(start), getYPos(end));
        for (var time = 0f; time < vScrollingTargetTime; time += Clock.Delta)
        {
            var part = Math.Clamp(time / vScrollingTargetTime, 0, 1);
            // Eases in and out: a quarter of the time covers about 16% of the way, half the time
            // 50%.
            Place(from + (to - from) * part * part * (3 - 2 * part));
            var placed = vContent.Rect!.Position.Y;
            yield return null;
            // Compares with the position actually reached after clamping, so the end of the column
            // isn't mistaken for a touch.
            if (Math.Abs(vContent.Rect.Position.Y - placed) > cTouched) yield break;
        }
        // The loop ends before part reaches 1, so the last step is made here.
        Place(to);
    }

    IEnumerator quickMenu(EMainMenuEnableType type, int code)
    {
        // Popups wait until the opening time has passed; a stall that isn't found opens nothing.
        yield return Wait.Seconds(fOpenTime);
        if (type == EMainMenuEnableType.EShopBall) Section<ShopGolfBallSetter>()?.OpenBuyPopupSPBall(code);
        else if (type == EMainMenuEnableType.EShopSPLegendClub) Section<ShopSPSetter>()?.OpenBuyPopupSPLegendClub();
        else if (type == EMainMenuEnableType.EShopOfferFirst) Section<ShopSpecialOfferSetter>()?.SetFirstPage();
        else if (type == EMainMenuEnableType.EShopOfferLast) Section<ShopSpecialOfferSetter>()?.SetLastPage();
        else if (type == EMainMenuEnableType.ESurgePass) Section<ShopSurgePassSetter>()?.SetFirstPage();
        else if (type == EMainMenuEnableType.EShopSPBall) Section<ShopSPSetter>()?.OpenBuyPopupSPBall(code);
    }

    /// <summary>A season's balls come first once a day.</summary>
    bool CanWatchEventBall()
    {
        if (Section<ShopSpecialBallSetter>() is not { aIsPresent: true } || SeenToday.Is(cEventBall)) return false;
        SeenToday.Mark(cEventBall);
        return true;
    }

    /// <summary>The heights of the stalls are known a frame later.</summary>
    internal IEnumerator SampleOf(eShopPos stall)
    {
        yield return null;
        setPos(stall);
    }

    public void Sample()
    {
        Node.Active = true;
        Init();
        if (vUIAnimControl) vUIAnimControl.ActivateAnim();
    }
}
