/*
 * Lists the announcements over the hub and lets each one either lead to its link or unfold its
 * text. Init has Fill make a row for every entry of GetNewsEventList, and each row gets Fill as
 * the callback of its countdown, so the list is built anew when an announcement ends. A tap on a
 * row first tries Follow; the fold moves only when that finds no link.
 */
namespace TeeSurge;

/// <summary>An announcement. What has a link leads there; the rest unfolds.</summary>
public sealed class SocialMainNewsEventItem : Component
{
    public NewsPicture vTitleImage = null!, vImageDesc = null!;
    /// <summary>
    /// vFirst gets the text up to the first line break and vText the rest: three lines A, B, C
    /// become A and B, C. A text of one line goes to both.
    /// </summary>
    public Text vTitle = null!, vFirst = null!, vText = null!;
    public Countdown vTime = null!;
    public Foldout vFold = null!;
    public Node[] vEventMark = [];

    LobbyNewsEvent? vEvent;

    /// <param name="pOver">It has ended.</param>
    public void InitItem(LobbyNewsEvent pEvent, Action pOver)
    {
        vEvent = pEvent;
        if (pEvent.aEventDesc is not { } desc) return;
        // The first line tells what it is about.
        var lines = (desc.aText ?? "").Replace("\\n", "\n").Split('\n', 2);
        (vTitle.Value, vFirst.Value, vText.Value) = (pEvent.aTitle ?? "", lines[0], lines[^1]);
        vTime.Begin(pEvent.aEndDate, pOver);
        vTitleImage.Set(desc.aImageTitle);
        vImageDesc.Node.Active = !string.IsNullOrEmpty(desc.aImageText);
        vImageDesc.Set(desc.aImageText);
        // Starts open only with both a link and a picture: a tap on such a row follows the link
        // and doesn't turn the fold, so the picture would stay hidden.
        vFold.Set(!string.IsNullOrEmpty(desc.aUrl) && vImageDesc.Node.Active, true);
        foreach (var mark in vEventMark) mark.Active = pEvent.aShowEventMark == 1;
    }

    public void OnClickTitleImage()
    {
        if (!Follow(vEvent) && !vFold.aIsTurning) vFold.Set(!vFold.aIsOpen);
    }

    public void OnClickImageDesc()
    {
        if (!Follow(vEvent)) vFold.Set(false);
    }

    /// <summary>Goes where an announcement leads, if anywhere.</summary>
    internal static bool Follow(LobbyNewsEvent? pEvent)
    {
        // No announcement, no description or no link gives false, which leaves the tap free to
        // move the fold.
        if (pEvent is not { aEventDesc.aUrl: { Length: > 0 } url }) return false;
        // Type 0 goes to the market instead of the address, but still needs a link to get this
        // far.
        if (GameUserData.main.GetNoticeUpdateType(pEvent.aId) == 0) ReviewManager.GotoMarket();
        else Host.OpenAddress(url);
        return true;
    }
}

/// <summary>All announcements, over the hub.</summary>
public sealed class SocialNewsEvents : Component
{
    public UIAnimControl vUIAnimControl = null!;
    public ListState vList = null!;
    public ScrollView vScroll = null!;

    public void Init()
    {
        Node.Active = true;
        Fill();
        vScroll.Normalized = new(0, 1);
        vUIAnimControl.ActivateAnim();
    }

    void Fill() => vList.Fill(GameUserData.main.GetNewsEventList(0), (row, news) => row.Get<SocialMainNewsEventItem>()!.InitItem(news, Fill));

    public void Hide() => vUIAnimControl.DeactivateAnim();

    public void Sample()
    {
        GameUserData.main.UpdateNewsEvent(Samples());
        Init();
        vList.vRows.Children[0].Get<SocialMainNewsEventItem>()!.vFold.Set(true, true);
    }

    internal static List<LobbyNewsEvent> Samples()
    {
        var now = TimeUtil.ServerUtcNow;
        // The ends lie one to four days ahead, only the third has the mark, and without links all
        // of them unfold.
        return [.. new[] { ("Code", "news_code"), ("Champs", "news_open"), ("Drive", "news_drive"), ("Pass", "news_pass") }.Select((news, i) => new LobbyNewsEvent
        {
            aId = i + 1, aTitle = Words.Of($"News_{news.Item1}_Title"), aNewsNotice = 1, aShowEventMark = i == 2 ? 1 : 0, aStartDate = now.AddDays(-1), aEndDate = now.AddDays(i + 1),
            aEventDesc = new() { aImageTitle = news.Item2, aText = Words.Of($"News_{news.Item1}_Text", "SNOWBALL") },
        })];
    }
}
