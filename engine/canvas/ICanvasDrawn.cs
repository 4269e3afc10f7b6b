using System.Numerics;

namespace Engine;

/// <summary>
/// A component that draws itself when it lies below a canvas: at its place in the tree, over the graphics before it and
/// under those after it. No camera draws it there. It calls <see cref="Canvas.MarkChanged"/> when it is switched on or off.
/// </summary>
interface ICanvasDrawn
{
    void DrawOnCanvas(IGraphics graphics, in CanvasView view);
}

/// <summary>
/// How to draw below a canvas. The target, the viewport, a fresh depth buffer and the clip rectangle are set already;
/// blending, depth and shader may be left in any state.
/// </summary>
/// <param name="WorldToClip">From world positions to the picture, without perspective.</param>
/// <param name="ToWorld">The pose of the canvas; its third row leads away from the viewer.</param>
/// <param name="Alpha">The product of all groups above.</param>
readonly record struct CanvasView(Matrix4x4 WorldToClip, Matrix4x4 ToWorld, float Alpha);
