/*
 * Renders what a camera sees into a picture of its own, then lays that over the frame or copies it
 * into a texture. DrawPicture sets up the view, fills the queue and draws it; Draw and Capture
 * then pass the picture to Finishing. They rely on what DrawPicture leaves behind: the picture,
 * the covered rectangle, whether it is whole, and the frame it was drawn in.
 */
using System.Numerics;

namespace Engine;

public sealed partial class Camera
{
    readonly DrawQueue mQueue = new();
    CardObject? mCard;
    GpuTarget mPicture;
    bool mPrecisePicture;
    (int X, int Y, int Width, int Height) mCovered;
    /// <summary>
    /// The frame of the last picture, or -2 for none, which fails Capture's test even in frame 0,
    /// as -2 is below -1.
    /// </summary>
    long mDrawn = -2;
    /// <summary>All of the picture was drawn, and not only where there was something.</summary>
    bool mWhole;
    /// <summary>Pixels that the edges of things may be smoothed over, and those that this looks at.</summary>
    const int cSmoothed = 2, cLookedAt = 8;

    internal static void RaiseBeforeDraw(Camera camera)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(BeforeDraw)) Loop.Guard(listener, camera);
    }

    /// <summary>Draws what it sees in space and lays it over the frame; nothing if that is nothing.</summary>
    internal void Draw(IGraphics graphics, in GpuTarget frame)
    {
        if (!DrawPicture(graphics, frame.Width, frame.Height)) return;
        graphics.SetTarget(frame);
        // Edges are rounded, not sizes, so that neighbouring views meet: in a frame 1001 wide, one
        // ending at 0.5 and one starting there both get 500.
        int x = (int)MathF.Round(View.X * frame.Width), y = (int)MathF.Round(View.Y * frame.Height);
        int right = (int)MathF.Round(View.Right * frame.Width), top = (int)MathF.Round(View.Top * frame.Height);
        if (!mWhole) graphics.Clip(Covered(x, y, right - x, top - y));
        Finishing.Draw(graphics, mPicture, Finish, x, y, right - x, top - y, this == Main, false);
        if (!mWhole) graphics.Clip(null);
    }

    /// <summary>Where the drawn part of the picture lies in the rectangle that shows all of it.</summary>
    (int X, int Y, int Width, int Height) Covered(int x, int y, int width, int height)
    {
        var (left, low, across, up) = mCovered;
        float perX = (float)width / mPicture.Width, perY = (float)height / mPicture.Height;
        // The start rounds down and the end up, so that no partly covered pixel is lost. At half
        // size, 10 pixels from 5 on reach from 2 to 8.
        int fromX = (int)(left * perX), fromY = (int)(low * perY);
        return (x + fromX, y + fromY, (int)MathF.Ceiling((left + across) * perX) - fromX, (int)MathF.Ceiling((low + up) * perY) - fromY);
    }

    bool DrawPicture(IGraphics graphics, int frameWidth, int frameHeight)
    {
        mQueue.Clear();
        // Must come before anything is queued, since the queue culls, measures and sorts by this
        // view.
        Look(frameWidth, frameHeight);
        for (var i = 0; i < Shape.sLive.Count; i++)
        {
            var shape = Shape.sLive[i];
            if ((Layers >> shape.Node.Layer & 1) != 0 && shape.Node.mFrame is null) shape.Queue(mQueue);
        }
        Engine.Draw.Queue(mQueue, this);
        var sky = this == Main ? Surroundings.Sky : null;
        if (mQueue.Count == 0 && !sky && Background.A <= 0)
        {
            // Forgets the older picture, so that Capture doesn't take it for a fresh one.
            mDrawn = -2;
            return false;
        }
        Prepare(graphics, mQueue.View.Width, mQueue.View.Height);
        graphics.SetTarget(mPicture);
        graphics.Viewport(0, 0, mPicture.Width, mPicture.Height);
        mWhole = this == Main || Background.A > 0 || Finish;
        // Drawing reaches 8 pixels around things but only 2 are shown, so that finishing finds
        // freshly drawn neighbours at the edge of what it shows.
        if (!mWhole) graphics.Clip(mQueue.Covered(cLookedAt));
        mCovered = mQueue.Covered(cSmoothed);
        // Colours are multiplied by alpha because Finishing blends them as premultiplied: a red of
        // 1 at alpha 0.5 is cleared to 0.5.
        graphics.Clear(Background.Vector with { X = Background.R * Background.A, Y = Background.G * Background.A, Z = Background.B * Background.A }, true);
        if (sky) mQueue.AddSky(sky);
        mQueue.Draw(graphics);
        if (!mWhole) graphics.Clip(null);
        mQueue.Clear();
        mDrawn = Clock.Frame;
        return true;
    }

    void Look(int frameWidth, int frameHeight)
    {
        var view = mQueue.View;
        var scale = Finishing.Scale(frameHeight);
        // Rounds to the nearest pixel and keeps at least one. At a scale of 1.5, a full view of
        // 1080 rows gets 1620.
        view.Width = Math.Max(1, (int)(frameWidth * View.Width * scale + 0.5f));
        view.Height = Math.Max(1, (int)(frameHeight * View.Height * scale + 0.5f));
        view.Look(FromWorld * Projection, Node.Position, Orthographic);
        var turn = Node.Rotation;
        (view.Right, view.Up, view.Ahead) = (Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitY, turn), Vector3.Transform(Vector3.UnitZ, turn));
        var sun = Light.Sun;
        // Without a sun the direction is still a unit vector, but its light is zero.
        view.ToSun = sun ? -sun.Node.Forward : Vector3.UnitY;
        view.Sun = sun ? new Vector3(sun.Color.R, sun.Color.G, sun.Color.B) * sun.Intensity : default;
        view.Ambient = new(Surroundings.Ambient.R, Surroundings.Ambient.G, Surroundings.Ambient.B);
        view.Fog = Surroundings.Fog.Vector;
        view.FogRange = new(Surroundings.FogStart, Surroundings.FogEnd);
    }

    void Prepare(IGraphics graphics, int width, int height)
    {
        // The target is kept until its size or precision changes; the old one is freed before its
        // successor is made.
        if (mCard != null && (mPicture.Width, mPicture.Height, mPrecisePicture) == (width, height, Precise)) return;
        if (mCard is { } old) old.Free();
        mPicture = graphics.CreateTarget(width, height, true, Precise ? TextureFormat.Rgba16F : TextureFormat.Rgba8);
        mPrecisePicture = Precise;
        mCard = CardObject.Of(graphics, mPicture);
    }

    /// <summary>A still of what it shows, as large as the screen's picture. Copies the last picture if it has just been drawn.</summary>
    public Texture Capture()
    {
        var size = Display.Picture.Width > 0 ? Display.Picture.Size : Host.Screen;
        var still = new Texture((int)size.X, (int)size.Y) { Name = Node.Name };
        Capture(still);
        return still;
    }

    /// <summary>As <see cref="Capture()"/>, into a texture that was made to be drawn to.</summary>
    public void Capture(Texture into)
    {
        if (Display.Graphics is not { } graphics || into.Width == 0) return;
        // In frame 10 a picture from frame 9 or 10 will do, but only a whole one, as the still
        // shows all of it.
        var drawn = mDrawn >= Clock.Frame - 1 && mWhole;
        if (!drawn)
        {
            RaiseBeforeDraw(this);
            // The picture now takes its size from the texture, so the next Draw may have to make
            // the target anew.
            drawn = DrawPicture(graphics, into.Width, into.Height);
        }
        graphics.SetTarget(into.AsTarget(graphics));
        graphics.Viewport(0, 0, into.Width, into.Height);
        graphics.Clear(Background.Vector, false);
        if (drawn) Finishing.Draw(graphics, mPicture, Finish, 0, 0, into.Width, into.Height, this == Main, true);
        graphics.SetTarget(default);
    }

    protected override void Release()
    {
        if (mCard is { } card) card.Free();
        // With no card, Prepare makes a new target if this is drawn again.
        mCard = null;
    }
}
