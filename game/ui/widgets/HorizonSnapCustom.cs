/*
 * Moves a strip of cards by its panel: card i is in the middle when the panel's X is -i times the
 * card distance. Init gathers the cards; drags only record what happened, and EachFrame scales the
 * cards, chooses one after a release and eases the panel to it. MoveAction and the wheel instead
 * run a routine that pauses this easing and slides the panel itself. Either way the easing notices
 * the rest and tells the receivers.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A card that follows the drags of its carousel.</summary>
public interface ITourDragEvent
{
    void OnBeginDrag();
    void OnDrag();
    /// <param name="pCenter">Whether this card came to rest in the middle.</param>
    void OnEndDrag(bool pCenter);
}

/// <summary>Equally wide cards side by side: the strip comes to rest on one of them, which is shown at full size.</summary>
public sealed class HorizonSnapCustom : Component, IDragBegin, IDrag, IDragEnd
{
    const float cNear = 5, cMoveSpeed = 5;
    const int cRestFrames = 5;

    public Rect panel = null!, center = null!;
    public Vector3 vNewScale = new(0.8f);
    /// <summary>The movement within a frame that counts as one card.</summary>
    public float vDragWidth = 40;
    /// <summary>Shorter swipes, in cards, don't change the card.</summary>
    public float vMinNoDragVal = 0.07f;
    public bool vIsCulling;
    public int fVisibleCnt = 2, vPaddingX;
    public float fScrollRectVelocityDevine = 50, fSnapVelocityMultiply = 15, fSnapDeltaTime = 5;
    /// <summary>
    /// If false, a release still chooses a card, but the strip isn't drawn to it and no rest is
    /// reported.
    /// </summary>
    public bool vTestLerpToBttn = true;

    readonly List<Rect> vTargetObjs = [];
    readonly List<ITourDragEvent?> mReceivers = [];
    ScrollView? mScrollRect;
    Action<float>? mButtonAction;
    Routine? mClickToMoveCo;
    float mItemSizeX, mAddLockVelocity, mResultSnap, mNotches;
    int mBtnDistance, mMinButtonNum, mResultSnapCnt;
    bool mIsInit, mPause, mDragEnable = true, isBreakUpdate, mHasSettled;

    /// <summary>
    /// Follows the panel's position in each frame, whereas aMoveButtonNum names the card a move is
    /// heading for.
    /// </summary>
    public int aSelectIdx { get; private set; }
    public int aMoveButtonNum { get; private set; }
    public bool aDragging { get; private set; }
    bool aEndDrag { get; set; }
    Vector2 aDragDelta { get; set; }

    bool HasReceivers => mReceivers.Count > 0 && mReceivers[^1] != null;

    /// <summary>
    /// The -1 keeps the panel and its target where they are.
    /// </summary>
    public void InitTest() => Init(null, -1);

    /// <param name="pAction">Hears the strip's speed in every frame.</param>
    public void Init(Action<float>? pAction, int pStartIndex, List<Node>? pCards = null)
    {
        mScrollRect = Node.Get<ScrollView>();
        if (mScrollRect) (mScrollRect.Limited, mScrollRect.Rolled) = (false, Turn);
        // A page that leaves while its cards still move cuts the move, which would have ended the pause.
        Stop(mClickToMoveCo);
        if (mPause) SetPause(false);
        mButtonAction = pAction;
        vTargetObjs.Clear();
        mReceivers.Clear();
        // With culling, hidden children count too, since culling itself may have switched them
        // off.
        foreach (var card in pCards ?? panel.Node.Children.Where(c => c.Active || vIsCulling))
        {
            // Both lists grow together, so an index means the same card in each.
            if (card.Rect is not { } rect) continue;
            vTargetObjs.Add(rect);
            mReceivers.Add(card.Get<ITourDragEvent>());
        }
        if (vTargetObjs.Count > 0) mItemSizeX = vTargetObjs[0].Whole.X + vPaddingX;
        // A single card gives 0, which makes every target X 0.
        mBtnDistance = vTargetObjs.Count > 1 ? (int)MathF.Abs(mItemSizeX) : 0;
        if (pStartIndex >= 0)
        {
            mMinButtonNum = pStartIndex;
            // Start 2 with a distance of 300 puts the panel at -600.
            SetStartPosition(-pStartIndex * mBtnDistance);
        }
        for (var i = 1; i < vTargetObjs.Count; i++) vTargetObjs[i].Position = vTargetObjs[0].Position + new Vector2(mItemSizeX * i, 0);
        mIsInit = true;
        mHasSettled = false;
    }

    /// <summary>
    /// False stops choosing and easing while cards are still scaled; BreakUpdateOnOff(true) stops
    /// the scaling as well.
    /// </summary>
    public void SetInit(bool pInit) => mIsInit = pInit;
    public void BreakUpdateOnOff(bool pBreak) => isBreakUpdate = pBreak;
    public void UpdateButtonIdx(int pIndex) => aMoveButtonNum = pIndex;
    public void SetStartPosition(float pX) => panel.Position = panel.Position with { X = pX };

    public void SetPause(bool pPause)
    {
        mPause = pPause;
        if (mScrollRect) mScrollRect.Enabled = !pPause;
    }

    /// <summary>
    /// Unlike a pause, this also ignores drags and the wheel, and halts the scaling.
    /// </summary>
    public void SetInterectEventSystem(bool pOn)
    {
        mDragEnable = pOn;
        if (mScrollRect) mScrollRect.Enabled = pOn;
    }

    public void MoveAction(int pIndex)
    {
        if (vTargetObjs.Count == 0) return;
        // Two routines would pull the panel to different places. The new one starts from wherever
        // the old one left it.
        Stop(mClickToMoveCo);
        mClickToMoveCo = Run(clickToMovingTour(pIndex));
    }

    /// <summary>A notch of the wheel is a card. Touchpads send parts of one.</summary>
    void Turn(float pNotches)
    {
        if (!mDragEnable || aDragging || GameLock.GetInstance().aIsLock) return;
        mNotches += pNotches;
        // Three turns of 0.4 add up to 1.2: the third moves one card back, and 0.2 is kept for the
        // next turn.
        if ((int)mNotches is not 0 and var cards) MoveAction(aMoveButtonNum - cards);
        mNotches -= (int)mNotches;
    }

    public Vector2 GetTargetPosition(int pIndex)
    {
        // The easing's target changes too, or it would pull the strip back once the routine ends.
        mMinButtonNum = Limit(pIndex);
        return new(-mMinButtonNum * mBtnDistance, panel.Position.Y);
    }

    /// <summary>
    /// An empty list gives 0; the inner Max keeps Clamp from getting an upper limit below its lower
    /// one.
    /// </summary>
    int Limit(int pIndex) => Math.Clamp(pIndex, 0, Math.Max(0, vTargetObjs.Count - 1));

    IEnumerator clickToMovingTour(int pIndex)
    {
        aMoveButtonNum = Limit(pIndex);
        SetPause(true);
        mHasSettled = false;
        var (from, to) = (panel.Position, GetTargetPosition(aMoveButtonNum));
        for (var t = 0f; t < 1;)
        {
            // At 5 per second the slide takes 0.2 seconds, whatever the distance.
            t = MathF.Min(1, t + Clock.Delta * cMoveSpeed);
            panel.Position = Vector2.Lerp(from, to, t);
            yield return null;
        }
        panel.Position = to;
        SetPause(false);
    }

    protected override void EachFrame()
    {
        // ScaleCards divides by the card width, so it must be above zero.
        if (isBreakUpdate || !mDragEnable || vTargetObjs.Count == 0 || mItemSizeX <= 0) return;
        ScaleCards();
        if (!mIsInit || mPause) return;
        if (aEndDrag) ChooseCard();
        if (!aDragging && vTestLerpToBttn) LerpToBttn(-mMinButtonNum * mBtnDistance);
        if (mButtonAction != null && mScrollRect) mButtonAction((mScrollRect.Velocity.X + mAddLockVelocity) / fScrollRectVelocityDevine);
    }

    void ScaleCards()
    {
        var x = panel.Position.X;
        aSelectIdx = Limit((int)(MathF.Abs(x) / mItemSizeX));
        // Width 300 and X -375 give card 1 and 0.25: with vNewScale 0.8, card 1 is drawn at 0.95
        // and its neighbours at 0.85.
        var between = x >= mItemSizeX || x <= -mItemSizeX * vTargetObjs.Count ? 1 : MathF.Abs(x) % mItemSizeX / mItemSizeX;
        for (var i = 0; i < vTargetObjs.Count; i++)
        {
            var card = vTargetObjs[i].Node;
            var away = Math.Abs(i - aSelectIdx);
            if (vIsCulling) Show(card, away <= fVisibleCnt);
            card.LocalScale = Vector3.Lerp(vNewScale, Vector3.One, away == 0 ? 1 - between : away == 1 ? between : 0);
        }
    }

    static void Show(Node pCard, bool pShown)
    {
        // A card with its own canvas is only made invisible and its node stays active.
        if (pCard.Get<Canvas>() is { } canvas) canvas.Enabled = pShown;
        else pCard.Active = pShown;
    }

    /// <summary>The card nearest to the middle, or as many further as the last movement was cards wide.</summary>
    void ChooseCard()
    {
        aEndDrag = false;
        var nearest = 0;
        var least = float.MaxValue;
        for (var i = 0; i < vTargetObjs.Count; i++)
        {
            var distance = MathF.Abs(center.Node.Position.X - vTargetObjs[i].Node.Position.X);
            if (distance > least) continue;
            (nearest, least) = (i, distance);
        }
        // Only the last drag event counts, and leftward is forward. With a width of 40, -90 is
        // 2.25 and moves two cards, -10 is 0.25 and still moves one, -2 is 0.05 and moves none.
        var cards = -aDragDelta.X / vDragWidth;
        var step = MathF.Abs(cards) < vMinNoDragVal ? 0 : (int)MathF.Round(cards);
        if (step == 0 && MathF.Abs(cards) >= vMinNoDragVal) step = MathF.Sign(cards);
        mMinButtonNum = aMoveButtonNum = Limit(nearest + step);
    }

    void LerpToBttn(float pTarget)
    {
        var x = panel.Position.X;
        var left = MathF.Abs(pTarget) - MathF.Abs(x);
        // At X -200 with target -300, left is 100 and the speed negative, as the strip runs
        // leftward.
        mAddLockVelocity = -fSnapVelocityMultiply * left;
        left = MathF.Abs(left);
        if (left > cNear)
        {
            mHasSettled = false;
            // Whole units, but at least one: short frames would never reach the card.
            var step = MathF.Round((pTarget - x) * UIGradientUtils.Share(Clock.Delta * fSnapDeltaTime));
            SetStartPosition(MathF.Round(x + (step == 0 ? MathF.Sign(pTarget - x) : step)));
            return;
        }
        mAddLockVelocity = 0;
        // It rests once what is left has stayed the same for some frames: momentum may still move the strip.
        mResultSnapCnt = MathF.Abs(left - mResultSnap) < 0.001f ? Math.Min(mResultSnapCnt + 1, cRestFrames) : 0;
        mResultSnap = left;
        // An exact hit rests at once. mHasSettled keeps one rest from being reported in every
        // frame; a drag or a new move clears it.
        if (mHasSettled || left > 0.001f && mResultSnapCnt < cRestFrames) return;
        SetStartPosition(pTarget);
        mHasSettled = true;
        if (!HasReceivers) return;
        for (var i = 0; i < mReceivers.Count; i++) mReceivers[i]?.OnEndDrag(i == aSelectIdx);
    }

    void IDragBegin.DragBegin(PointerEvent e) => OnBeginDrag(e);
    void IDrag.Drag(PointerEvent e) => OnDrag(e);
    void IDragEnd.DragEnd(PointerEvent e) => OnEndDrag(e);

    public void OnBeginDrag(PointerEvent e)
    {
        if (!mDragEnable) return;
        aDragging = true;
        TellBegin();
    }

    public void OnDrag(PointerEvent e)
    {
        if (!mDragEnable) return;
        (mResultSnap, mResultSnapCnt, mHasSettled) = (0, 0, false);
        aDragDelta = e.Delta;
        TellBegin();
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (!mDragEnable) return;
        aDragging = false;
        aEndDrag = true;
    }

    /// <summary>
    /// Runs at the start and again with each drag event, so OnBeginDrag of a card must bear
    /// repeated calls.
    /// </summary>
    void TellBegin()
    {
        if (!HasReceivers) return;
        foreach (var receiver in mReceivers) receiver?.OnBeginDrag();
    }
}
