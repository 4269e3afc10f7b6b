/*
 * Plays a film by turning the elapsed time into a picture index, and marks the graphic as changed
 * only when that index changes. After a film is set, the first frame raises Prepared and does
 * nothing else; time runs from the next frame on if Play was called. EachFrame drives all this,
 * and Fill draws the present picture over the node's rectangle.
 */
using System.Numerics;

namespace Engine;

/// <summary>Shows a film on a canvas.</summary>
public sealed class PictureSequence : Graphic
{
    Film? mFilm;
    float mTime;
    int mShown;
    bool mPrepared;

    /// <summary>Another one stops the present one, and <see cref="Prepared"/> follows in the next frame.</summary>
    public Film? Film
    {
        get => mFilm;
        set
        {
            mFilm = value;
            mTime = 0;
            mShown = 0;
            mPrepared = Playing = false;
            MarkChanged();
        }
    }

    public bool Loop { get; set; }
    public bool Playing { get; private set; }
    public WiredEvent Prepared { get; set; } = new();
    /// <summary>Raised at the end of each round.</summary>
    public WiredEvent EndReached { get; set; } = new();

    public void Play() => Playing = true;

    public void Stop()
    {
        Playing = false;
        mTime = 0;
        Show(0);
    }

    public override Texture? MainTexture => mFilm is { Pictures.Length: > 0 } film ? film.Pictures[mShown] : null;

    protected override void EachFrame()
    {
        if (mFilm is not { } film) return;
        if (!mPrepared)
        {
            // Set before the event, so that a handler that sets another film gets Prepared again
            // for that one.
            mPrepared = true;
            Prepared.Raise();
            return;
        }
        if (!Playing) return;
        mTime += Clock.Delta;
        var ended = mTime >= film.Length;
        if (ended)
        {
            Playing = Loop;
            // A loop carries the overshoot into the next round; otherwise the time rests at the
            // end.
            mTime = Loop && film.Length > 0 ? mTime % film.Length : film.Length;
        }
        // With 4 pictures over 2 seconds, 1.1 gives 2.2 and so index 2. The end itself would give
        // 4, which is held at 3.
        if (film.Length > 0) Show(Math.Clamp((int)(mTime / film.Length * film.Pictures.Length), 0, Math.Max(0, film.Pictures.Length - 1)));
        // Comes last, so a handler's call to Play or Stop is not overwritten by this frame.
        if (ended) EndReached.Raise();
    }

    void Show(int picture)
    {
        if (picture == mShown) return;
        mShown = picture;
        MarkChanged();
    }

    protected override void Fill(CanvasMesh mesh)
    {
        if (MainTexture != null && Node.Rect is { } rect) ImageShape.Quad(mesh, rect.Local, new Area(0, 0, 1, 1), Color);
    }
}
