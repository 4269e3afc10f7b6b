namespace TeeSurge;

/// <summary>One of several values; a tap takes it.</summary>
public sealed class ClanChoicePopup : BasePopup
{
    const float cHead = 200, cRow = 134, cLowest = 560, cHighest = 1300;

    public Text vTitle = null!;
    public Node vBG = null!;
    public ListState vList = null!;
    public ScrollView vScroll = null!;

    public void Init(string title, List<int> values, int now, Func<int, string> text, Func<int, string?> icon, Action<int> chosen)
    {
        vTitle.Value = Words.Of(title);
        vBG.Rect!.Size = vBG.Rect.Size with { Y = Math.Clamp(cHead + values.Count * cRow, cLowest, cHighest) };
        Node? own = null;
        vList.Fill(values, (row, value) =>
        {
            row.Get<ClanChoiceRow>()!.Init(text(value), icon(value), value == now, () =>
            {
                OnClickClose();
                chosen(value);
            });
            if (value == now) own = row;
        });
        vScroll.Normalized = new(0, 1);
        ActivePopup();
        if (own is { } row) vList.ScrollTo(row);
    }

    public void Sample() => Init("Clan_Profile_Style", [0, 1, 2, 3], 1, style => new ClanTendencyInfo(style).GetText(), ClanChoices.StyleIcon, _ => { });
}

public sealed class ClanChoiceRow : Component
{
    public Image vBG = null!, vIcon = null!;
    public Text vText = null!;

    Action? mAction;

    public void Init(string text, string? icon, bool now, Action action)
    {
        mAction = action;
        vText.Value = text;
        vBG.Sprite = Assets.Load<Sprite>(now ? "row_own" : "row");
        vIcon.Show(!string.IsNullOrEmpty(icon));
        if (!string.IsNullOrEmpty(icon)) vIcon.Sprite = Assets.Load<Sprite>(icon);
    }

    public void OnClickItem() => mAction?.Invoke();
}
