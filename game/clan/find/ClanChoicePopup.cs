/*
 * Lets the player pick one number from a list, shown as rows of text with an optional icon. Init
 * sizes the popup, fills the rows and marks the present value. A tap on a row comes back through
 * the row's action to Choose, which remembers the value and marks the rows anew. OnClickOK hands
 * the remembered value to the caller, so a tap alone decides nothing.
 */
namespace TeeSurge;

/// <summary>One of several values: a tap marks it, the button takes it.</summary>
public sealed class ClanChoicePopup : BasePopup
{
    const float cHead = 200, cFoot = 160, cRow = 134, cLowest = 560, cHighest = 1300;

    public Text vTitle = null!;
    public Node vBG = null!;
    public ListState vList = null!;
    public ScrollView vScroll = null!;
    public NewUIButton vOKButton = null!;

    readonly List<(ClanChoiceRow Row, int Value)> mRows = [];
    /// <summary>
    /// mNow stays as it was at Init, while mChosen follows the taps.
    /// </summary>
    int mNow, mChosen;
    bool mAsks;
    Action<int>? mAction;

    /// <param name="now">The present value, or one that isn't among them.</param>
    /// <param name="asks">A question follows, so the popup stays, and the present value can't be taken.</param>
    public void Init(string title, List<int> values, int now, Func<int, string> text, Func<int, string?> icon, Action<int> chosen, bool asks = false)
    {
        (mNow, mAction, mAsks) = (now, chosen, asks);
        vTitle.Value = Words.Of(title);
        // One row gives 494 and is raised to 560, four give 896, eight would give 1432 and are
        // held at 1300, so the rest has to be scrolled.
        vBG.Rect!.Size = vBG.Rect.Size with { Y = Math.Clamp(cHead + cFoot + values.Count * cRow, cLowest, cHighest) };
        mRows.Clear();
        vList.Fill(values, (row, value) =>
        {
            var choice = row.Get<ClanChoiceRow>()!;
            choice.Init(text(value), icon(value), () => Choose(value));
            mRows.Add((choice, value));
        });
        // Must follow the filling, since it marks the rows in mRows. It also sets the button for
        // the case that nothing is tapped.
        Choose(now);
        vScroll.Normalized = new(0, 1);
        ActivePopup();
        // Find gives an empty pair when no row has the value, so Row is null and the list stays at
        // the start. This comes after the scroll reset, which would otherwise undo it.
        if (mRows.Find(row => row.Value == now).Row is { } own) vList.ScrollTo(own.Node);
    }

    void Choose(int value)
    {
        mChosen = value;
        foreach (var (row, own) in mRows) row.Mark(own == value, own == mNow);
        vOKButton.SetButtonActive(!mAsks || value != mNow, true);
    }

    public override void OnClickOK()
    {
        // The popup closes before the action runs; when a question follows, closing is left to
        // others.
        if (!mAsks) OnClickClose();
        mAction?.Invoke(mChosen);
    }

    public void Sample()
    {
        Init("Clan_Profile_Style", ClanChoices.aTendencies, 1, style => new ClanTendencyInfo(style).GetText(), ClanChoices.StyleIcon, _ => { });
        Choose(3);
    }

    /// <summary>
    /// The present value 0 isn't among 1 to 4, so no row is marked and the button stays inactive
    /// until a tap.
    /// </summary>
    public void SampleQuestion() => Init("Clan_Exile_Why", [1, 2, 3, 4], 0, ClanMembership.ExileReason, _ => null, _ => { }, true);
}

public sealed class ClanChoiceRow : Component
{
    const float cAlone = 40, cBesideIcon = 140;

    public Image vBG = null!, vIcon = null!;
    public Text vText = null!;
    public Node vNow = null!;

    Action? mAction;

    public void Init(string text, string? icon, Action action)
    {
        mAction = action;
        vText.Value = text;
        vIcon.Show(!string.IsNullOrEmpty(icon));
        if (!string.IsNullOrEmpty(icon)) vIcon.Sprite = Assets.Load<Sprite>(icon);
        // The text starts at 40 without an icon and at 140 with one.
        vText.Node.Rect!.LowerOffset = vText.Node.Rect.LowerOffset with { X = string.IsNullOrEmpty(icon) ? cAlone : cBesideIcon };
    }

    /// <param name="now">It is the present value.</param>
    public void Mark(bool chosen, bool now)
    {
        vBG.Sprite = Assets.Load<Sprite>(chosen ? "row_own" : "row");
        vNow.Active = now;
    }

    public void OnClickItem() => mAction?.Invoke();
}
