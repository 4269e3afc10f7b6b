using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>One line that people type. "Text" shows it and "Hint" stands there while it is empty.</summary>
public class InputField : Control, IPointerDown, IPointerUp, IDragBegin, IDrag
{
    public Text? Text;
    [Optional] public Graphic? Hint;

    static readonly char[] sBreaks = ['\n', '\r', '\t', '\v', '\f', '\u2028', '\u2029'];

    string mValue = "";
    int mCaret, mAnchor;
    long mLastFrame;
    bool mEnters, mSubmits, mIsTold;
    Caret? mMark;
    Vector2 mHome;
    bool mIsClipped;

    /// <summary>The field that the keys go to.</summary>
    internal static InputField? Focused { get; private set; }
    static InputField() => Loop.Resetting += () => Focused = null;

    public string Value
    {
        get => mValue;
        set
        {
            value = Letters.Compose(value ?? "");
            if (Limit > 0) value = Letters.Cut(value, Limit);
            if (mValue == value) return;
            mValue = value;
            mCaret = mAnchor = Focused == this ? Math.Min(mCaret, value.Length) : value.Length;
            Show();
            if (!IsSilent) Changed.Raise(value);
        }
    }

    /// <summary>The most characters; 0 for any number.</summary>
    public int Limit { get; set; }

    public WiredEvent<string> Changed { get; set; } = new();

    /// <summary>Raised when the typing ends, however it does.</summary>
    public WiredEvent<string> Ended { get; set; } = new();

    /// <summary>The typing ended with the enter key, not by turning away.</summary>
    [State] public bool Submitted { get; private set; }

    internal int CaretPlace => mCaret;
    internal int AnchorPlace => mAnchor;

    protected override void WhenCreated()
    {
        if (!Text) Text = Node.GetBelow<Text>(true);
        if (Text is not { } text || text.Node.Rect is not { } rect) return;
        text.Wrap = false;
        mHome = rect.Position;
        mMark = new Node("Caret", text.Node).Add<Caret>();
        mMark.Field = this;
        mMark.Node.Rect!.Pivot = rect.Pivot;
        Show();
    }

    protected override void WhenDisabled() => End();

    /// <summary>Begins typing at the end of the text.</summary>
    public void Focus()
    {
        if (Focused == this || !Usable) return;
        if (Focused is { } other) other.End();
        Focused = this;
        Submitted = mEnters = false;
        mLastFrame = long.MaxValue;
        mAnchor = mCaret = mValue.Length;
        Show();
    }

    /// <summary>Takes what is typed for one more frame: a syllable in the making arrives only when something else is pressed.</summary>
    internal void EndSoon(bool submitted)
    {
        if (mLastFrame != long.MaxValue) return;
        (mLastFrame, mSubmits) = (Clock.Frame + 1, submitted);
        Tell(false);
    }

    internal void End(bool submitted = false)
    {
        if (!ReferenceEquals(Focused, this)) return;
        Focused = null;
        Tell(false);
        Submitted = submitted;
        Show();
        Ended.Raise(mValue);
    }

    public void PointerDown(PointerEvent e) { }
    public void DragBegin(PointerEvent e) => PutCaret(e.PressPosition, false);
    public void Drag(PointerEvent e) => PutCaret(e.Position, true);

    public void PointerUp(PointerEvent e)
    {
        if (e.Dragging || !Usable) return;
        Focus();
        PutCaret(e.Position, false);
    }

    void PutCaret(Vector2 point, bool select)
    {
        if (Focused != this || !Text || Canvas.ToLocal(Text.Node, point) is not { } local) return;
        var places = Text.CharacterX;
        var best = 0;
        for (var i = 1; i < places.Length && i <= mValue.Length; i++)
            if (MathF.Abs(places[i] - local.X) <= MathF.Abs(places[best] - local.X)) best = i;
        Go(best, select);
    }

    /// <summary>Takes the keys of this frame.</summary>
    internal void Type()
    {
        if (!Usable)
        {
            End();
            return;
        }
        var command = Goes(Key.LeftControl) || Goes(Key.RightControl) || Goes(Key.LeftSuper) || Goes(Key.RightSuper);
        var select = Goes(Key.LeftShift) || Goes(Key.RightShift);
        if (Input.Typed.Length > 0 && !command) Insert(Input.Typed.ToString());
        if (Clock.Frame >= mLastFrame)
        {
            End(mSubmits);
            return;
        }
        if (command) Command();
        if (Input.Strikes(Key.Backspace)) Erase(-1);
        if (Input.Strikes(Key.Delete)) Erase(1);
        if (Input.Strikes(Key.Left)) Go(Step(-1), select);
        if (Input.Strikes(Key.Right)) Go(Step(1), select);
        if (Input.Strikes(Key.Home) || Input.Strikes(Key.Up)) Go(0, select);
        if (Input.Strikes(Key.End) || Input.Strikes(Key.Down)) Go(mValue.Length, select);
        mEnters |= Input.Strikes(Key.Enter); // the one that opened the field doesn't close it
        if (mEnters && Input.UpInField(Key.Enter)) EndSoon(true);
        else if (Input.UpInField(Key.Escape)) End(); // on release, as the back key, which else would act on it too
        if (mMark) mMark.Blink();
        Tell(Focused == this && mLastFrame == long.MaxValue && Display.Device is { Focused: true });

        // Whoever strikes quickly lets both keys go within a long frame. A letter would tell that this one was up before.
        static bool Goes(Key with) => Input.HeldInField(with) || Input.UpInField(with) && Input.Typed.Length == 0;
    }

    /// <summary>What puts letters together from several keys works as long as the window and this field have them.</summary>
    void Tell(bool types)
    {
        if (types == mIsTold || Display.Device is not { } device) return;
        mIsTold = types;
        device.TypeAt(types && mMark ? Display.ToPixel(mMark.Foot, device.Width, device.Height) : null);
    }

    void Command()
    {
        if (Input.StrikesLetter(Key.A)) (mAnchor, mCaret) = (0, mValue.Length);
        var (from, to) = Selection;
        var cut = Input.StrikesLetter(Key.X);
        if (to > from && (cut || Input.StrikesLetter(Key.C)) && Display.Device is { } device) device.Clipboard = mValue[from..to];
        if (to > from && cut) Insert("");
        if (Input.StrikesLetter(Key.V) && Display.Device is { } source && OneLine(source.Clipboard) is { Length: > 0 } pasted) Insert(pasted);
        Show();
    }

    /// <summary>Without what nobody sees, such as the marks that web pages put between letters: a code would be another one with them.</summary>
    static string OneLine(string text) => string.Join(' ', string.Concat(text.Where(IsSeen)).Split(sBreaks, StringSplitOptions.RemoveEmptyEntries));

    static bool IsSeen(char c) => sBreaks.Contains(c) || !char.IsControl(c) && char.GetUnicodeCategory(c) != UnicodeCategory.Format;

    (int From, int To) Selection => (Math.Min(mCaret, mAnchor), Math.Max(mCaret, mAnchor));

    void Insert(string text)
    {
        var (from, to) = Selection;
        text = string.Concat(text.Where(c => !char.IsControl(c)));
        var before = Letters.Compose(mValue[..from] + text);
        if (Limit > 0) before = Letters.Cut(before, Math.Max(from, Limit - mValue.Length + to));
        Change(before + mValue[to..], before.Length);
    }

    void Erase(int direction)
    {
        if (mCaret == mAnchor) mAnchor = Step(direction);
        if (mCaret != mAnchor) Insert("");
    }

    void Change(string value, int caret)
    {
        var changed = mValue != value;
        mValue = value;
        Go(caret, false);
        if (changed) Changed.Raise(value);
    }

    void Go(int place, bool select)
    {
        mCaret = Math.Clamp(place, 0, mValue.Length);
        if (!select) mAnchor = mCaret;
        Show();
    }

    /// <summary>One character on, with all that belongs to it: accents, and the parts of a small picture.</summary>
    int Step(int direction)
    {
        var (last, next) = (0, 0);
        while (next < mValue.Length && (direction > 0 ? next <= mCaret : next < mCaret)) (last, next) = (next, next + StringInfo.GetNextTextElementLength(mValue, next));
        return direction > 0 ? next : last;
    }

    void Show()
    {
        if (!Text || !mMark) return;
        Text.Value = mValue;
        if (Hint) Hint.Enabled = mValue.Length == 0;
        mMark.Restart();
        Slide(Text);
    }

    /// <summary>Keeps the caret of a text that is too long within the field, and its beginning once the typing has ended.</summary>
    void Slide(Text text)
    {
        var rect = text.Node.Rect!;
        var area = rect.Local;
        if (area.Width <= 0 || text.PreferredWidth <= area.Width)
        {
            rect.Position = mHome;
            return;
        }
        if (!mIsClipped) Clip(rect);
        var places = text.CharacterX;
        var start = area.X - places[0];
        var shift = Focused == this ? Math.Clamp(rect.Position.X - mHome.X, area.Right - Caret.Width - places[^1], start) : start;
        var caret = places[Focused == this ? Math.Min(mCaret, places.Length - 1) : 0];
        rect.Position = mHome + new Vector2(Math.Clamp(shift, area.X - caret, area.Right - Caret.Width - caret), 0);
    }

    /// <summary>Puts a window of the text's own size around it.</summary>
    void Clip(Rect text)
    {
        mIsClipped = true;
        var place = text.Node.Place;
        var window = new Node("Window", text.Node.Parent).Add<Rect>();
        (window.AnchorMin, window.AnchorMax, window.Pivot, window.Position, window.Size) = (text.AnchorMin, text.AnchorMax, text.Pivot, mHome, text.Size);
        window.Node.Place = place;
        window.Node.Add<ClipArea>();
        text.Node.SetParent(window.Node, false);
        (text.AnchorMin, text.AnchorMax, text.Size, mHome) = (Vector2.Zero, Vector2.One, Vector2.Zero, Vector2.Zero);
    }
}
