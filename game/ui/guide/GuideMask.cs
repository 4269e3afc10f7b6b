using System.Collections;

namespace TeeSurge;

/// <summary>Darkens the screen but for a window over the control that the player is to tap, and takes all touches meanwhile.</summary>
public sealed class GuideMask : Graphic, IPointerDown, IPointerUp
{
    const float cGrowSpeed = 3000, cPatience = 10, cToolTipGap = 130, cFar = 1e5f;
    static readonly Vector2 sHandOffset = new(30, -50);

    /// <summary>Only a tap into the window counts; otherwise one anywhere.</summary>
    public bool vPress = true;
    public WiredEvent Tapped = new(), Lost = new();

    GuideStep? mStep;
    Vector2 mGrown;
    Area? mWindow;
    bool mReady, mPressed;
    float mWaiting;

    static bool IsCovered => UIPopupComm.aOpenBox is { } box && box;

    /// <summary>Taps count from the end of this routine on.</summary>
    public IEnumerator Open(GuideStep pStep)
    {
        Close();
        mStep = pStep;
        MarkChanged();
        if (pStep.vDelay > 0) yield return Wait.Seconds(pStep.vDelay);
        while (ReferenceEquals(mStep, pStep) && mGrown != Vector2.One)
        {
            if (Target(pStep) is { } target)
            {
                var speed = pStep.vGrowTime > 0 ? new Vector2(1 / pStep.vGrowTime) : new Vector2(cGrowSpeed) / Vector2.Max(target.Size, Vector2.One);
                mGrown = Vector2.Min(Vector2.One, mGrown + speed * Clock.Delta);
            }
            yield return null;
        }
        if (pStep.vPause > 0) yield return Wait.Seconds(pStep.vPause);
        if (ReferenceEquals(mStep, pStep)) mReady = true;
    }

    public void Close()
    {
        if (mStep != null) ShowHelp(mStep, null);
        (mStep, mWindow, mGrown, mReady, mPressed, mWaiting) = (null, null, Vector2.Zero, false, false, 0);
        MarkChanged();
    }

    protected override void WhenDisabled() => Close();

    public override bool Hit(Vector2 screenPoint) => mStep != null && !IsCovered && base.Hit(screenPoint);

    public void PointerDown(PointerEvent e) => mPressed = Counts(e.Position);

    public void PointerUp(PointerEvent e)
    {
        var taps = mPressed && Counts(e.Position);
        mPressed = false;
        if (taps) Tapped.Raise();
    }

    bool Counts(Vector2 pPoint) => mReady && mWindow is { } window && !GameLock.GetInstance().aIsLock
        && (!vPress || Canvas.ToLocal(Node, pPoint) is { } point && window.Contains(point));

    protected override void AfterFrame()
    {
        if (mStep is not { } step) return;
        var covered = IsCovered;
        var target = covered ? null : Target(step);
        Area? window = target is { } t ? new(t.Center.X - t.Width * mGrown.X / 2, t.Center.Y - t.Height * mGrown.Y / 2, t.Width * mGrown.X, t.Height * mGrown.Y) : null;
        if (window != mWindow || covered)
        {
            mWindow = window;
            MarkChanged();
        }
        ShowHelp(step, mReady ? window : null);
        if (covered) return;
        // A guide that has lost its way must not lock the player in.
        mWaiting = window == null || GameLock.GetInstance().aIsLock ? mWaiting + Clock.Delta : 0;
        if (mWaiting < cPatience) return;
        Close();
        Lost.Raise();
    }

    /// <summary>The whole window, seen from the mask; none while its control is not drawn.</summary>
    Area? Target(GuideStep pStep)
    {
        Vector2 low, high;
        if (pStep is { vTarget: null, vSizeDelta: { X: 0, Y: 0 } }) return null;
        if (pStep.vTarget is null) (low, high) = (-pStep.vSizeDelta / 2, pStep.vSizeDelta / 2);
        else
        {
            if (!pStep.vTarget || !IsDrawn(pStep.vTarget.Node)) return null;
            var (node, area) = (pStep.vTarget.Node, pStep.vTarget.Local);
            if (Canvas.ToLocal(Node, Canvas.ToScreen(node, new(area.X, area.Y))) is not { } a || Canvas.ToLocal(Node, Canvas.ToScreen(node, new(area.Right, area.Top))) is not { } b) return null;
            (low, high) = (Vector2.Min(a, b) - pStep.vSizeDelta / 2, Vector2.Max(a, b) + pStep.vSizeDelta / 2);
        }
        low += pStep.vPos - pStep.vMargin;
        high += pStep.vPos + pStep.vMargin;
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    static bool IsDrawn(Node pNode)
    {
        for (var node = pNode; node; node = node.Parent)
            if (!node.Active || node.LocalScale is { X: 0 } or { Y: 0 } || node.Get<Canvas>() is { Enabled: false }) return false;
        return true;
    }

    void ShowHelp(GuideStep pStep, Area? pWindow)
    {
        if (pStep.vHand)
        {
            pStep.vHand.Active = pWindow != null;
            if (pWindow is { } w) pStep.vHand.LocalPosition = new(w.Center + sHandOffset, 0);
        }
        if (!pStep.vToolTip) return;
        pStep.vToolTip.Active = pWindow != null;
        if (pWindow is not { } window) return;
        var room = Node.Rect!.Local;
        var above = room.Top - window.Top > window.Y - room.Y;
        pStep.vToolTip.LocalPosition = new(room.Center.X, above ? window.Top + cToolTipGap : window.Y - cToolTipGap, 0);
    }

    protected override void Fill(CanvasMesh mesh)
    {
        if (mStep == null || IsCovered) return;
        var area = Node.Rect!.Local;
        // The shader leaves out this rectangle: its middle and half its size.
        var hole = mWindow is { Width: > 0, Height: > 0 } w ? new Vector4(w.Center.X, w.Center.Y, w.Width / 2, w.Height / 2) : new(cFar, cFar, 0, 0);
        Corner(mesh, area.X, area.Y, hole);
        Corner(mesh, area.X, area.Top, hole);
        Corner(mesh, area.Right, area.Top, hole);
        Corner(mesh, area.Right, area.Y, hole);
        mesh.Quad();
    }

    void Corner(CanvasMesh pMesh, float pX, float pY, Vector4 pHole) =>
        pMesh.Add(new() { Position = new(pX, pY, 0), Normal = -Vector3.UnitZ, Color = Color, Uv0 = new(pX, pY, 2, 0), Uv1 = pHole });
}
