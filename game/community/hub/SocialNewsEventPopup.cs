using System.Globalization;

namespace TeeSurge;

/// <summary>An announcement that the lobby shows by itself. The player can put it away for the rest of the day.</summary>
public sealed class SocialNewsEventPopup : BasePopup
{
    const string cHidden = "NewsEventReadMore";

    static int _eventId;
    static SocialNewsEventPopup() => Loop.Resetting += () => _eventId = 0;

    public Image aLobbyImage = null!;
    public UICheckBox aReadMore = null!;
    /// <summary>One of them is there: what leads to more, or a plain end.</summary>
    public Node aReadDetailButton = null!, vOk = null!;
    public Text vTitle = null!, vText = null!;

    Action? _onClickClose;
    Sprite? _initImage;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _initImage = aLobbyImage.Sprite;
    }

    protected override void WhenDestroyed() => _eventId = 0;

    public void Init(int pId, Action? pClosed)
    {
        ActivePopup();
        (_onClickClose, _eventId) = (pClosed, pId);
        aLobbyImage.Sprite = _initImage;
        aReadMore.SetCheckBox(false);
        (aReadDetailButton.Active, vOk.Active) = (false, true);
        if (GameUserData.main.GetLobbyNewsEvent(pId) is not { aEventDesc: { } desc } news) return;
        (vTitle.Value, vText.Value) = (news.aTitle ?? "", (desc.aText ?? "").Replace("\\n", "\n"));
        aReadDetailButton.Active = !string.IsNullOrEmpty(desc.aUrl);
        vOk.Active = !aReadDetailButton.Active;
        if (string.IsNullOrEmpty(desc.aImageLobby)) return;
        // What the game has itself is named; other pictures have an address.
        if (!desc.aImageLobby.Contains('/') && Assets.Load<Sprite>(desc.aImageLobby) is { } own) aLobbyImage.Sprite = own;
        else ImageDownloader.instance.GetImage(this, desc.aImageLobby, false, true, TakeImage, pId);
    }

    void TakeImage(object? pCaller, Texture? pTex, Sprite? pSpr, string pUrl, int pId)
    {
        // The answer may be for an earlier announcement.
        if (this && aActiveStatus && pId == _eventId && pSpr != null) aLobbyImage.Sprite = pSpr;
    }

    public override void OnClickClose()
    {
        if (!aActiveStatus) return;
        base.OnClickClose();
        if (aReadMore.aIsSelect) SetReadMorePlayerPrefs(_eventId);
        var closed = _onClickClose;
        _onClickClose = null;
        closed?.Invoke();
    }

    public void OnClickReadMore()
    {
        if (GameUserData.main.GetLobbyNewsEvent(_eventId)?.aEventDesc is not { aUrl: not (null or "") } desc) return;
        if (GameUserData.main.GetNoticeUpdateType(_eventId) == 0) ReviewManager.GotoMarket();
        else Host.OpenAddress(desc.aUrl);
    }

    /// <summary>Today's day of the month, then the events that were put away, with commas between.</summary>
    static string GetReadMorePlayerPrefs()
    {
        var today = TimeUtil.UtcNow.Day.ToString(CultureInfo.InvariantCulture);
        var stored = Preferences.GetString(cHidden, today);
        if (stored.Split(',')[0] != today) Preferences.Set(cHidden, stored = today);
        return stored;
    }

    public static bool CheckReadMorePlayerPrefs(int pId) => !GetReadMorePlayerPrefs().Split(',').Skip(1).Contains(pId.ToString(CultureInfo.InvariantCulture));

    static void SetReadMorePlayerPrefs(int pId)
    {
        if (CheckReadMorePlayerPrefs(pId)) Preferences.Set(cHidden, string.Create(CultureInfo.InvariantCulture, $"{GetReadMorePlayerPrefs()},{pId}"));
    }

    public void Sample()
    {
        GameUserData.main.UpdateNewsEvent([new()
        {
            aId = 1, aTitle = Words.Of("News_Open_Title"), aEventDesc = new() { aImageLobby = "news_open", aText = Words.Of("News_Open_Text"), aUrl = "https://example.com" },
        }]);
        Init(1, null);
    }
}
