using System.Numerics;

namespace Engine;

/// <summary>
/// Something in space that is drawn: by all cameras that see its layer or, below a canvas, by that canvas alone, at its place in the tree.
/// </summary>
public abstract class Shape : Component, ICanvasDrawn
{
    internal static readonly List<Shape> sLive = [];
    static readonly Vector3 sCanvasSun = Vector3.Normalize(new(-0.45f, 0.75f, -0.6f));
    static readonly DrawQueue sOnCanvas = new();
    int mPlace;

    internal sealed override void LiveChanged()
    {
        Canvas.MarkChanged(Node);
        if (IsLive)
        {
            mPlace = sLive.Count;
            sLive.Add(this);
            return;
        }
        var last = sLive[^1];
        sLive[mPlace] = last;
        last.mPlace = mPlace;
        sLive.RemoveAt(sLive.Count - 1);
    }

    /// <summary>Names what there is to draw for one view; called for each view of each frame.</summary>
    internal abstract void Queue(DrawQueue queue);

    /// <summary>On a canvas there is no fog, and the light comes from over the viewer's left shoulder.</summary>
    void ICanvasDrawn.DrawOnCanvas(IGraphics graphics, in CanvasView canvas)
    {
        var view = sOnCanvas.View;
        var pose = Turn.WithoutScale(canvas.ToWorld);
        (view.Right, view.Up, view.Ahead) = (new(pose.M11, pose.M12, pose.M13), new(pose.M21, pose.M22, pose.M23), new(pose.M31, pose.M32, pose.M33));
        view.Look(canvas.WorldToClip, canvas.ToWorld.Translation - view.Ahead * 1000, true);
        (view.ToSun, view.Sun, view.Ambient) = (Vector3.TransformNormal(sCanvasSun, pose), new(0.52f), new(0.5f));
        view.FogRange = new(1e8f, 2e8f);
        (view.Width, view.Height, view.Fade) = ((int)Display.Picture.Width, (int)Display.Picture.Height, canvas.Alpha);
        Queue(sOnCanvas);
        sOnCanvas.Draw(graphics);
        sOnCanvas.Clear();
    }
}
