using System.Numerics;

namespace Engine;

/// <summary>Text with a font, or with a named look. Unless it is literal it knows the tags color=#rrggbb and size=n in angle brackets.</summary>
public partial class Text : Graphic
{
    const int cUsualSize = 40;
    readonly TextLines mLines = new();
    string mValue = "", mLookName = "";
    Font? mFont;
    TextLook? mLook;
    int mSize, mBestFitMin = 10, mBestFitMax;
    bool mBestFit, mWrap, mCut, mLiteral = true, mAsWritten;
    float mLineSpacing = 1;
    Align mAlign = Align.MiddleCenter;
    Vector2? mWish;
    (float Width, float Height)? mWrapped;

    public string Value { get => mValue; set => Change(ref mValue, value ?? ""); }
    [Optional] public Font? Font { get => mFont; set => Change(ref mFont, value); }

    /// <summary>A named style: weight, fill, outline and shadow.</summary>
    public string Look
    {
        get => mLookName;
        set
        {
            mLook = string.IsNullOrEmpty(value) ? null : Assets.Load<TextLook>(value);
            if (!mLook && !string.IsNullOrEmpty(value)) Log.Error($"{this}: there is no look {value}");
            Change(ref mLookName, value ?? "");
        }
    }

    /// <summary>0 for the size of the look.</summary>
    public int Size { get => mSize; set => Change(ref mSize, value); }
    /// <summary>Tags are characters like any other, since players write names and messages. Off only where the game alone writes.</summary>
    public bool Literal { get => mLiteral; set => Change(ref mLiteral, value); }
    /// <summary>Keeps small letters in a look of capitals, as units need them.</summary>
    public bool AsWritten { get => mAsWritten; set => Change(ref mAsWritten, value); }
    public bool BestFit { get => mBestFit; set => Change(ref mBestFit, value); }
    public int BestFitMin { get => mBestFitMin; set => Change(ref mBestFitMin, value); }
    /// <summary>0 for the text's own size.</summary>
    public int BestFitMax { get => mBestFitMax; set => Change(ref mBestFitMax, value); }
    public bool Wrap { get => mWrap; set => Change(ref mWrap, value); }
    /// <summary>
    /// A name that is too long even in the smallest size ends with dots instead of running on over its neighbours. One that may wrap gets smaller before it is broken within a word.
    /// </summary>
    public bool Cut { get => mCut; set => Change(ref mCut, value); }
    public float LineSpacing { get => mLineSpacing; set => Change(ref mLineSpacing, value); }
    public Align Align { get => mAlign; set => Change(ref mAlign, value); }

    internal override Texture? GlyphTexture => UsedFont.Page;
    Font UsedFont => mFont ? mFont : mLook && Font.Find(mLook.Weight) is { } font ? font : Font.Usual;
    bool InCapitals => mLook && mLook.Capitals && !mAsWritten;
    int OwnSize => Math.Clamp(mSize > 0 ? mSize : mLook ? mLook.Size : cUsualSize, 1, 1000);

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        mWish = null;
        mWrapped = null;
        MarkChanged();
    }

    /// <summary>The size that best fit chose.</summary>
    public int UsedSize
    {
        get
        {
            Arrange();
            return mUsedSize;
        }
    }

    public int LineCount
    {
        get
        {
            Arrange();
            return mLines.Lines.Count;
        }
    }

    /// <summary>The left edge of each character, and the right edge of the last, in local units.</summary>
    public float[] CharacterX
    {
        get
        {
            Arrange();
            var places = new float[mValue.Length + 1];
            Array.Fill(places, float.NaN);
            foreach (var line in mLines.Lines)
            {
                var left = Left(line);
                for (var i = line.First; i < line.End; i++) places[mLines.Place(i)] = left + mLines.X(i);
                places[line.End < mLines.Count ? mLines.Place(line.End) : mValue.Length] = left + line.Width;
            }
            // Tags stand where the next character begins.
            for (var i = mValue.Length - 1; i >= 0; i--)
                if (float.IsNaN(places[i])) places[i] = places[i + 1];
            return places;
        }
    }

    public float PreferredWidth => Wish.X;

    public float PreferredHeight(float width)
    {
        if (!mWrap) return Wish.Y;
        if (mWrapped is { } known && known.Width == width) return known.Height;
        mLines.Read(mValue, UsedFont, mLiteral, InCapitals);
        mLines.Set(OwnSize, width);
        mWrapped = (width, mLines.Height(mLineSpacing));
        return mWrapped.Value.Height;
    }

    Vector2 Wish
    {
        get
        {
            if (mWish is { } known) return known;
            mLines.Read(mValue, UsedFont, mLiteral, InCapitals);
            mLines.Set(OwnSize, null);
            mWish = new(mLines.Width, mLines.Height(mLineSpacing));
            return mWish.Value;
        }
    }

    internal override Vector2 Preferred(float width) => new(PreferredWidth, mWrap ? PreferredHeight(width) : Wish.Y);

    int mUsedSize;

    /// <summary>Sets the lines as they are shown.</summary>
    void Arrange()
    {
        mLines.Read(mValue, UsedFont, mLiteral, InCapitals);
        var room = Node.Rect is { } rect ? rect.Whole : Vector2.Zero;
        float? width = mWrap ? MathF.Max(1, room.X) : null;
        var size = mBestFit && mBestFitMax > 0 ? mBestFitMax : OwnSize;
        if (!mBestFit || Fits(size))
        {
            if (!mBestFit) mLines.Set(size, width);
            mUsedSize = size;
            Even();
            return;
        }
        var low = Math.Clamp(mBestFitMin, 1, size);
        for (var high = size - 1; low < high;)
        {
            var middle = (low + high + 1) / 2;
            if (Fits(middle)) low = middle;
            else high = middle - 1;
        }
        mUsedSize = low;
        mLines.Set(low, width);
        if (mCut && !mWrap && mLines.Width > room.X + 0.5f) CutTo(room.X);
        Even();

        void Even()
        {
            if (mWrap && mAlign.Across() == 0.5f) mLines.Even(mUsedSize);
        }

        bool Fits(int tried)
        {
            mLines.Set(tried, width);
            return mLines.Width <= room.X + 0.5f && mLines.Height(mLineSpacing) <= room.Y + 2 && !(mCut && mLines.SplitsWord);
        }
    }

    void CutTo(float width)
    {
        var fits = 0;
        for (var high = mValue.Length - 1; fits < high;)
        {
            var middle = (fits + high + 1) / 2;
            Set(middle);
            if (mLines.Width <= width) fits = middle;
            else high = middle - 1;
        }
        Set(fits);

        void Set(int letters)
        {
            mLines.Read(Letters.Cut(mValue, letters).TrimEnd() + "…", UsedFont, mLiteral, InCapitals);
            mLines.Set(mUsedSize, null);
        }
    }

    float Left(in TextLines.Line line)
    {
        var area = Node.Rect?.Local ?? default;
        return area.X + (area.Width - line.Width) * mAlign.Across();
    }
}
