using System.Collections;

namespace TeeSurge;

/// <summary>Darkens the screen but for one or two windows over what the player is to see or tap, and takes all touches meanwhile.</summary>
public sealed class GuideMask : Graphic, IPointerDown, IPointerUp, IStandIn
{
    const float cGrowSpeed = 3000, cPatience = 10, cToolTipGap = 130, cToolTipTip = 34, cToolTipMargin = 16, cFar = 1e5f;
    static readonly Vector2 sHandOffset = new(30, -50);

    /// <summary>Only a tap into the window counts; otherwise one anywhere.</summary>
    public bool vPress = true;
    public WiredEvent Tapped = new(), Lost = new();
    /// <summary>Says that a tap leads on.</summary>
    [Optional] public Node? vNext;

    sealed class Pane(GuideStep pStep)
    {
        public readonly GuideStep Step = pStep;
        public Vector2 Grown;
        public Area? Window;
    }

    Pane[] mPanes = [];
    bool mReady, mPressed;
    float mWaiting;

    static GuideMask? sLast;

    /// <summary>A guide waits for a tap; no key leads past it.</summary>
    public static bool aIsOpen => sLast && sLast.mPanes.Length > 0 && !sLast.IsCovered;

    /// <summary>Something lies over its page: until that is closed it waits.</summary>
    bool IsCovered => UIPopupComm.aOpenBox is { } box && box || BoxRewardDirection.aIsOpen || PlayerProfilePopupMgr.aIsPopup
        || FrontPopupMgr.IsOver(Node) && !Array.Exists(mPanes, pane => pane.Step.vTarget && !FrontPopupMgr.IsOver(pane.Step.vTarget.Node));

    /// <summary>Taps count from the end of this routine on. A second window waits as the first does.</summary>
    public IEnumerator Open(GuideStep pStep, GuideStep? pSecond = null)
    {
        Close();
        sLast = this;
        Pane[] panes = mPanes = pSecond == null ? [new(pStep)] : [new(pStep), new(pSecond)];
        MarkChanged();
        if (pStep.vDelay > 0) yield return Wait.Seconds(pStep.vDelay);
        while (ReferenceEquals(mPanes, panes) && Array.Exists(panes, p => p.Grown != Vector2.One))
        {
            foreach (var pane in panes) Grow(pane);
            yield return null;
        }
        if (pStep.vPause > 0) yield return Wait.Seconds(pStep.vPause);
        if (ReferenceEquals(mPanes, panes)) mReady = true;
    }

    void Grow(Pane pPane)
    {
        if (Target(pPane.Step) is not { } target) return;
        var speed = pPane.Step.vGrowTime > 0 ? new Vector2(1 / pPane.Step.vGrowTime) : new Vector2(cGrowSpeed) / Vector2.Max(target.Size, Vector2.One);
        pPane.Grown = Vector2.Min(Vector2.One, pPane.Grown + speed * Clock.Delta);
    }

    public void Close()
    {
        foreach (var pane in mPanes) ShowHelp(pane.Step, null);
        vNext.Show(false);
        (mPanes, mReady, mPressed, mWaiting) = ([], false, false, 0);
        MarkChanged();
    }

    protected override void WhenDisabled() => Close();

    public override bool Hit(Vector2 screenPoint) => mPanes.Length > 0 && !IsCovered && base.Hit(screenPoint);

    public void PointerDown(PointerEvent e) => mPressed = Counts(e.Position);

    public void PointerUp(PointerEvent e)
    {
        var taps = mPressed && Counts(e.Position);
        mPressed = false;
        if (taps) Tapped.Raise();
    }

    bool Counts(Vector2 pPoint) => mReady && mPanes[0].Window != null && !GameLock.GetInstance().aIsLock && (!vPress || At(pPoint) != null);

    Pane? At(Vector2 pPoint) => Canvas.ToLocal(Node, pPoint) is { } point ? Array.Find(mPanes, pane => pane.Window?.Contains(point) == true) : null;

    public Node? Meant(Vector2 pPoint) => Counts(pPoint) && At(pPoint) is { Step.vTarget: { } target } && target ? target.Node : null;

    protected override void AfterFrame()
    {
        if (mPanes.Length == 0) return;
        var covered = IsCovered;
        foreach (var pane in mPanes)
        {
            Area? window = !covered && Target(pane.Step) is { } t
                ? new(t.Center.X - t.Width * pane.Grown.X / 2, t.Center.Y - t.Height * pane.Grown.Y / 2, t.Width * pane.Grown.X, t.Height * pane.Grown.Y) : null;
            if (window != pane.Window || covered)
            {
                pane.Window = window;
                MarkChanged();
            }
            ShowHelp(pane.Step, mReady ? window : null);
        }
        vNext.Show(mReady && mPanes[0].Window != null);
        if (covered) return;
        // A guide that has lost its way must not lock the player in. Its own lock is no hindrance.
        var busy = GameLock.GetInstance() is { aIsLock: true } held && held.aHost != Node.Name;
        mWaiting = mPanes[0].Window == null || busy ? mWaiting + Clock.Delta : 0;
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
        var (above, side) = (room.Top - window.Top > window.Y - room.Y, window.Center.X > room.Center.X ? -1 : 1);
        // Its tip is at the lower left; mirrored, it points to the window from each side, and the text is mirrored back. It moves aside until the tip is over the window, as far as there is room.
        var half = pStep.vToolTip.Rect!.Local.Width / 2;
        var (tip, free) = (room.Center.X - side * (half - cToolTipTip), MathF.Max(room.Width / 2 - half - cToolTipMargin, 0));
        var aside = Math.Clamp(Math.Clamp(tip, window.Center.X - window.Width / 4, window.Center.X + window.Width / 4) - tip, -free, free);
        pStep.vToolTip.LocalPosition = new(room.Center.X + aside, above ? window.Top + cToolTipGap : window.Y - cToolTipGap, 0);
        pStep.vToolTip.LocalScale = new(side, above ? 1 : -1, 1);
        foreach (var text in pStep.vToolTip.Children) text.LocalScale = pStep.vToolTip.LocalScale;
    }

    protected override void Fill(CanvasMesh mesh)
    {
        if (mPanes.Length == 0 || IsCovered) return;
        var all = Node.Rect!.Local;
        Area? first = mPanes[0].Window, second = mPanes.Length > 1 ? mPanes[1].Window : null;
        if (first is not { } a || second is not { } b)
        {
            Darken(mesh, all, first ?? second);
            return;
        }
        // Each side of a line between the two leaves out its own window.
        var across = a.Right <= b.X || b.Right <= a.X;
        if (across ? b.X < a.X : b.Y < a.Y) (a, b) = (b, a);
        var cut = across ? (a.Right + b.X) / 2 : (a.Top + b.Y) / 2;
        Darken(mesh, across ? new(all.X, all.Y, cut - all.X, all.Height) : new(all.X, all.Y, all.Width, cut - all.Y), a);
        Darken(mesh, across ? new(cut, all.Y, all.Right - cut, all.Height) : new(all.X, cut, all.Width, all.Top - cut), b);
    }

    void Darken(CanvasMesh pMesh, Area pArea, Area? pWindow)
    {
        // The shader leaves out this rectangle: its middle and half its size.
        var hole = pWindow is { Width: > 0, Height: > 0 } w ? new Vector4(w.Center.X, w.Center.Y, w.Width / 2, w.Height / 2) : new(cFar, cFar, 0, 0);
        Corner(pMesh, pArea.X, pArea.Y, hole);
        Corner(pMesh, pArea.X, pArea.Top, hole);
        Corner(pMesh, pArea.Right, pArea.Top, hole);
        Corner(pMesh, pArea.Right, pArea.Y, hole);
        pMesh.Quad();
    }

    void Corner(CanvasMesh pMesh, float pX, float pY, Vector4 pHole) =>
        pMesh.Add(new() { Position = new(pX, pY, 0), Normal = -Vector3.UnitZ, Color = Color, Uv0 = new(pX, pY, 2, 0), Uv1 = pHole });
}
