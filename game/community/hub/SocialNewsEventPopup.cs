/*
 * Shows one announcement, found by its id, with its text, its lobby picture and either a link
 * button or a plain end. Init fills it and keeps the id in a static field, which the link and the
 * closing use later. Closing marks the id for today if the box is ticked, then calls back;
 * CheckReadMorePlayerPrefs reads that mark to tell whether the announcement may appear.
 */
namespace TeeSurge;

/// <summary>An announcement that the lobby shows by itself. The player can put it away for the rest of the day.</summary>
public sealed class SocialNewsEventPopup : BasePopup
{
    const string cHidden = "NewsEventReadMore";

    static int _eventId;
    static SocialNewsEventPopup() => Loop.Resetting += () => _eventId = 0;

    public NewsPicture aLobbyImage = null!;
    public UICheckBox aReadMore = null!;
    /// <summary>One of them is there: what leads to more, or a plain end.</summary>
    public Node aReadDetailButton = null!, vOk = null!;
    public Text vTitle = null!, vText = null!;

    Action? _onClickClose;

    protected override void WhenDestroyed() => _eventId = 0;

    public void Init(int pId, Action? pClosed)
    {
        ActivePopup();
        (_onClickClose, _eventId) = (pClosed, pId);
        aReadMore.SetCheckBox(false);
        (aReadDetailButton.Active, vOk.Active) = (false, true);
        // An unknown id, or one without a description, leaves the defaults set above, with vOk in
        // view.
        if (GameUserData.main.GetLobbyNewsEvent(pId) is not { aEventDesc: { } desc } news) return;
        (vTitle.Value, vText.Value) = (news.aTitle ?? "", (desc.aText ?? "").Replace("\\n", "\n"));
        aReadDetailButton.Active = !string.IsNullOrEmpty(desc.aUrl);
        vOk.Active = !aReadDetailButton.Active;
        aLobbyImage.Set(desc.aImageLobby);
    }

    public override void OnClickClose()
    {
        if (!aActiveStatus) return;
        base.OnClickClose();
        if (aReadMore.aIsSelect) SeenToday.Mark(cHidden + _eventId);
        // The callback is taken out before it runs, so it runs once, and an Init called from
        // inside it can set a new one that isn't wiped afterwards.
        var closed = _onClickClose;
        _onClickClose = null;
        closed?.Invoke();
    }

    public void OnClickReadMore() => SocialMainNewsEventItem.Follow(GameUserData.main.GetLobbyNewsEvent(_eventId));

    /// <summary>
    /// True while there is no mark for today; id 7 is looked up as NewsEventReadMore7.
    /// </summary>
    public static bool CheckReadMorePlayerPrefs(int pId) => !SeenToday.Is(cHidden + pId);

    public void Sample()
    {
        GameUserData.main.UpdateNewsEvent([new()
        {
            aId = 1, aTitle = Words.Of("News_Open_Title"), aEventDesc = new() { aImageLobby = "news_open", aText = Words.Of("News_Open_Text"), aUrl = "https://example.com" },
        }]);
        Init(1, null);
    }
}
