/*
 * Plays the openings of bags one after another on a single canvas. Run queues an Opening and
 * starts Play, which waits for its turn, prepares the bag, lets it arrive, and then alternates
 * between waiting for a tap and revealing a row. Pointer and keys both go through OnClickNext,
 * which works only while mCanClick is true; the steps of the show open and close that gate and
 * wait for mIsTapped. Play ends in Finish, also without a bag or after an error, so the rewards
 * are written and the next opening can begin.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The show in which a bag opens: it arrives, gives one card for each tap, and leaves.</summary>
public partial class BoxRewardDirection : Component, IPointerDown
{
    /// <summary>The card before it is gone, and the new one has shown its back.</summary>
    const float cTurn = 0.16f;
    /// <summary>
    /// The lowest grade at which a bag from a slot sets the review trigger.
    /// </summary>
    const int cGoodBag = 3;
    const float cSkipPause = 0.1f, cFadeIn = 0.15f;

    public float fWaitShowDelay = 1.5f, fFirstOpenDelay = 0.5f, vLegendFirstClickDelay = 3, vLegendClickDelay = 3, fEndDelay = 0.5f;
    /// <summary>The cue sheets of all that stands around bag and card.</summary>
    public Animator vCanvasAnim = null!;
    public PanelGroup vSights = null!;
    public ShowGround vGround = null!;
    public Node vBagRoot = null!, vTap = null!, vLeft = null!;
    public Text vLeftCount = null!, vBagName = null!;
    public ClipPlayer vLeftPulse = null!;
    /// <summary>The card's back and its trail.</summary>
    public Image[] vFlying = [];
    public Image vBagRibbon = null!;
    public BoxRewardItem vCard = null!;
    [Optional] public SurgePassPoint? vPassPoint;
    [Optional] public PassLeatherBag? vPassPinBag;
    public UIItemSelect vItemSelect = null!;

    /// <summary>
    /// Bags made so far, by prefab name; they are hidden and used again.
    /// </summary>
    readonly Dictionary<string, Node> mBags = [];
    /// <summary>
    /// In order of arrival. The first is on show, and the others wait in Play until Close removes
    /// it.
    /// </summary>
    readonly List<Opening> mOpenings = [];
    readonly List<Component> mUnseen = [];
    /// <summary>
    /// The opening whose turn it is, so that Close can tell it from one that ends while still
    /// waiting.
    /// </summary>
    Opening? mShown;
    Animator? mBagAnim;
    /// <summary>Keeps the back key from what lies behind the show.</summary>
    IDisposable? mKeys;
    /// <summary>
    /// mCanClick is the gate for input; mIsTapped is the tap that Tapped waits for.
    /// </summary>
    bool mCanClick, mIsTapped;

    protected override void WhenCreated() => sCanvas = this;

    protected override void WhenDestroyed()
    {
        // If another canvas has taken the place by now, it stays.
        if (ReferenceEquals(sCanvas, this)) sCanvas = null;
    }

    void Run(Opening pOpening)
    {
        // A request that succeeded left its lock to the show. It has no holder, and a bag that waits for its turn would silence the one before it.
        var busy = GameLock.GetInstance();
        if (busy.aHold == null) busy.ReleaseLock();
        Node.Active = true;
        // Under an inactive parent the node stays inactive too, so the opening is finished at
        // once, without a show.
        if (!Node.ActiveInTree)
        {
            Finish(pOpening, this);
            return;
        }
        // Play looks at the first entry straight away, so the opening must be in the list before
        // it starts.
        mOpenings.Add(pOpening);
        Run(Play(pOpening));
    }

    IEnumerator Play(Opening pOpening)
    {
        // Waiting for the turn is inside the try as well, so an opening that never gets on show
        // still leaves the queue.
        try
        {
            while (mOpenings[0] != pOpening) yield return null;
            // Takes over a hold that exists already, or else makes one of its own.
            using var hold = GameLock.GetInstance().aHold?.GiveTo(this) ?? GameLock.Hold("BoxReward", this);
            using var quiet = Quiet.Hold(this);
            mKeys = BackButtonStackManager.instance.Hold(this);
            mShown = pOpening;
            if (!Prepare(pOpening)) yield break;
            // Has to come before Arrive, which reads the best grade and the number of rows.
            ItemSelect.AddItemSelect(pOpening.Rows, pOpening.Finals[0]);
            AppsFlyerManager.instance.SendBoxRewardEvent(pOpening.Grade);
            // Making the bag may have taken long, and its fall is short.
            yield return null;
            yield return null;
            yield return Arrive(pOpening);
            // Let go before the first tap is awaited; the using covers the ways out that come
            // earlier.
            hold?.Dispose();
            for (var i = 0; i < pOpening.Rows.Count; i++)
            {
                yield return Tapped();
                yield return Reveal(pOpening, i);
            }
            // One more tap sends the last card away: a bag of three rows takes four taps.
            yield return Tapped();
            yield return Leave(pOpening);
        }
        finally
        {
            // Read from the field, since Choose replaces the hold on the way.
            mKeys?.Dispose();
            Finish(pOpening, this);
        }
        // Reached only when the show ran to its end; without a bag or after an error there is no
        // question for a review.
        if (pOpening is { IsOfSlot: true, Grade: >= cGoodBag }) ReviewManager.instance.SetTrigger(ReviewManager.TriggerType.GoldBag);
        ReviewManager.instance.ShowReviewPopup();
    }

    /// <summary>False without a bag.</summary>
    bool Prepare(Opening pOpening)
    {
        if (Node.Parent is { } holder) holder.Place = int.MaxValue;
        foreach (var known in mBags.Values) known.Show(false);
        if (GetBag(pOpening) is not { } bag) return false;
        bag.Active = true;
        mBagAnim = bag.GetBelow<Animator>(true);
        foreach (var part in (Node[])[vCard.Node, vTap, vLeft, vItemSelect.Node]) part.Active = false;
        vPassPoint.Show(false);
        vPassPinBag.Show(false);
        // The fade in Arrive runs while this is below 1, so it must start at 0.
        vSights.Alpha = 0;
        return true;
    }

    [Living]
    Node? GetBag(Opening pOpening)
    {
        // A bag named by the opening comes from the common pack; otherwise the grade's spec gives
        // both pack and name. Null, after a logged error, makes Play end without a show.
        var (pack, name) = (cFolder + "bag_base", pOpening.Bag);
        if (name == null)
        {
            if (GolfBoxDetailSpecTable.get.GetSpec(pOpening.Grade) is not { } look)
            {
                Logger.LogError("ShowBoxReward BoxDetailSpec is NULL! : " + pOpening.Grade);
                return null;
            }
            (pack, name) = (look.aAssetPath, look.aPrefabName);
        }
        // A kept bag may have been destroyed meanwhile; then it is made anew under the same name.
        if (mBags.TryGetValue(name, out var known) && known) return known;
        if (AssetBundleMgr.get.LoadObject(pack, name, "", cFolder) is { } template) return mBags[name] = Clone(template, vBagRoot);
        Logger.LogError("AssetBundleMgr.get.LoadObject  NULL!");
        return null;
    }

    IEnumerator Arrive(Opening pOpening)
    {
        if (Assets.Load<Sprite>("show_card_leaf") is { } card && card) _ = card.Texture; // all cards share a large sheet, which is read while the bag falls
        vBagName.Value = pOpening.Bag == null ? GolfBoxSpec.GetBoxName(pOpening.Grade) : Words.Of("BoxReward_FreeBag");
        vBagRibbon.Sprite = Assets.Load<Sprite>((BagTone(pOpening.Grade) - 10) switch { 1 => "ribbon_leaf", 2 => "ribbon_sky", 3 => "ribbon_violet", _ => "ribbon_gold" });
        var best = pOpening.BestGrade;
        vGround.Show(BagTone(pOpening.Grade), true);
        if (mBagAnim && mBagAnim.Node.Get<ShowBag>() is { } bag) bag.Leak(best);
        // Canvas and bag are reused and may stand where their last show ended, so both go back
        // before this opening's values are set.
        Rewind();
        Both(a => a.Set("StartPosition", pOpening.Start));
        Both(a => a.Set("Legendary", best == (int)CLUB_GRADE.LEGEND));
        Sounds.Play("FE_efx_golfbag");
        // Alpha is the time passed divided by cFadeIn: after 0.06 s it is 0.4.
        for (var began = Clock.Now; vSights.Alpha < 1; vSights.Alpha = Math.Min(1, (Clock.Now - began) / cFadeIn)) yield return null;
        // Only now do the sights have full alpha; earlier, the screen behind would be seen to
        // vanish.
        HideRest();
        // The fade counts as part of the delay: of 1.5 s, 1.35 are left.
        yield return Wait.Seconds(fWaitShowDelay - cFadeIn);
        if (RewardEffectMgr.instance is { } effects) effects.StopAllRewardEffect();
        vLeftCount.Value = pOpening.Rows.Count.ToString();
        vLeft.Active = vTap.Active = mCanClick = true;
        if (pOpening.IsPinBag && vPassPinBag) vPassPinBag.Init();
    }

    IEnumerator Tapped()
    {
        // Forgets an older tap, so that one tap never turns two cards.
        mIsTapped = false;
        while (!mIsTapped) yield return null;
        mCanClick = false;
        vTap.Active = false;
    }

    IEnumerator Reveal(Opening pOpening, int pIndex)
    {
        var row = pOpening.Rows[pIndex];
        var isChosen = row.aRewardType == REWARD_TYPE.ITEM_SELECT;
        if (isChosen)
        {
            yield return Choose(pOpening, pIndex);
            row = pOpening.Rows[pIndex];
            // Nothing was picked, so there is no card to show; the gate opens for the tap that
            // leads on.
            if (row.aRewardType == REWARD_TYPE.ITEM_SELECT)
            {
                mCanClick = true;
                yield break;
            }
        }
        var isFirst = pIndex == 0;
        var isLegend = RewardFace.GradeOf(row) == (int)CLUB_GRADE.LEGEND;
        vCard.Leave();
        Both(a => a.Set("Legendary", isLegend));
        Both(a => a.Trigger("isOpen"));
        if (isFirst)
        {
            Sounds.Play("FE_efx_golfbag_open_zipper");
            yield return Wait.Seconds(fFirstOpenDelay);
        }
        Sounds.Play(RewardFace.Of(row.aRewardType).Sound);
        // The back is found by name: the frame show_card_leaf would give card_back_leaf.
        foreach (var back in vFlying) back.Sprite = Assets.Load<Sprite>(RewardFace.FrameOf(row).Replace("show_card", "card_back"));
        if (isLegend) Sounds.Play("FE_efx_golfbag_open_legend");
        else vGround.Show(RewardFace.ToneOf(row), false);
        yield return Wait.Seconds(cTurn);
        // Counts the rows still to come: of five, the first leaves 4. After the last one the
        // counter is hidden.
        vLeftCount.Value = (pOpening.Rows.Count - pIndex - 1).ToString();
        vLeft.Active = pIndex + 1 < pOpening.Rows.Count;
        vLeftPulse.Play();
        vCard.Init(row, vCanvasAnim, mBagAnim, pOpening.IsAlreadyAdded && !isChosen, pOpening.GemCost, pOpening.GoldCost);
        if (isFirst && vPassPoint) vPassPoint.Init(pOpening.PassPoints);
        vCard.StartAnim(isFirst, cTurn);
        if (isLegend)
        {
            // Both waits subtract what has already passed. If the hit came at 1 s and the delay
            // were 3, 0.16 + 0.84 + 2 make 3 s from the start of the turn until the next tap
            // counts.
            yield return Wait.Seconds(vCard.aLegendHit - cTurn);
            vGround.Show((int)CLUB_GRADE.LEGEND, true);
            yield return Wait.Seconds((isFirst ? vLegendFirstClickDelay : vLegendClickDelay) - vCard.aLegendHit);
        }
        mCanClick = true;
    }

    /// <summary>Puts what the player picks in the place of the choice.</summary>
    IEnumerator Choose(Opening pOpening, int pIndex)
    {
        var isPassShown = vPassPoint is { Node.Active: true };
        vPassPoint.Show(false);
        vLeft.Active = false;
        vCard.Leave();
        // A choice that was left open is alone in its bag, which opens before the clubs spread out.
        if (pIndex == 0)
        {
            Both(a => a.Trigger("isOpen"));
            Sounds.Play("FE_efx_golfbag_open_zipper");
            yield return Wait.Seconds(fFirstOpenDelay);
        }
        vGround.Show(2, false);
        pOpening.TakeClubs();
        // The callback overwrites the row, which Reveal reads again afterwards. If Init returns
        // false, nothing is waited for and the row stays a choice.
        var isOpen = vItemSelect.Init(pOpening.Rows[pIndex].aCode, this, (item, final) =>
        {
            pOpening.Rows[pIndex] = item;
            pOpening.Finals.Add(final);
        });
        mKeys?.Dispose(); // a club that is looked at closes with it
        while (isOpen && vItemSelect.Node.Active) yield return null;
        mKeys = BackButtonStackManager.instance.Hold(this);
        if (isPassShown) vPassPoint.Show(true);
    }

    IEnumerator Leave(Opening pOpening)
    {
        ShowRest();
        // Finish calls this and TellTutorial again, so both must bear a second call.
        pOpening.Write(true);
        Both(a => a.Trigger("isEndScene"));
        vCard.Leave();
        vLeft.Active = false;
        vPassPoint.Show(false);
        vPassPinBag.Show(false);
        yield return null;
        pOpening.TellTutorial();
        for (var began = Clock.Now; Clock.Now - began < fEndDelay;)
        {
            vSights.Alpha = 1 - (Clock.Now - began) / fEndDelay;
            yield return null;
        }
    }

    /// <summary>After the last tap, without a bag, after an error or with the end of the scene: what was won is the player's, and whoever waits goes on.</summary>
    static void Finish(Opening pOpening, BoxRewardDirection? pShow)
    {
        var isHere = pShow is not { } show || show.Close(pOpening);
        // Each step has its own try, so an error in one doesn't keep the next from running. The
        // caller's turn comes last, when the rewards are written.
        foreach (var step in (Action[])[() => pOpening.Write(isHere), pOpening.TellTutorial, () => pOpening.End(isHere)])
        {
            try
            {
                step();
            }
            catch (Exception e)
            {
                Log.Error($"What follows a bag's opening: {e}");
            }
        }
    }

    /// <returns>Whether the scene goes on.</returns>
    bool Close(Opening pOpening)
    {
        mOpenings.Remove(pOpening);
        // An opening that ends while waiting must not bring back the screen behind the one on
        // show.
        if (mShown == pOpening)
        {
            mShown = null;
            mCanClick = false;
            ShowRest();
        }
        if (!this || !IsLive) return false;
        // Stays active while others wait, as the next one plays on the same canvas.
        if (mOpenings.Count == 0) Node.Active = false;
        return true;
    }

    public void PointerDown(PointerEvent e) => OnClickNext();

    public void OnClickNext()
    {
        if (!mCanClick) return;
        // A tap does one thing: it closes the view of a new club, or else skips a running
        // animation, or else asks for the next card.
        if (vCard.aIsNewClubShown) vCard.OnCloseNewClub();
        else if (vCard.aIsAnimating || RewardEffectMgr.instance is { } effects && effects.IsPlayAnimation())
        {
            vCard.SkipAnimation();
            // The short pause keeps a quick double tap from skipping the animation and leaving the
            // card at once.
            Run(Pause());
        }
        else mIsTapped = true;
    }

    IEnumerator Pause()
    {
        mCanClick = false;
        yield return Wait.Seconds(cSkipPause);
        mCanClick = true;
    }

    protected override void EachFrame()
    {
        if (UIPopupComm.aOpenBox is { } box && box)
        {
            // Questions and errors that come meanwhile must be seen, and no key goes past them.
            if (Node.Parent is { } holder && box.Node.Parent != holder) box.Node.SetParent(holder, false);
        }
        else if (Input.Down(Key.Enter) || Input.Down(Key.Space) || Input.Down(Key.Escape)) OnClickNext();
    }

    void Both(Action<Animator> pChange)
    {
        pChange(vCanvasAnim);
        if (mBagAnim) pChange(mBagAnim);
    }

    void Rewind() => Both(a => a.Rebind());

    /// <summary>
    /// Gives 11 to 14. Grades 11 to 14 stay as they are and others are clamped first: 2 becomes 12,
    /// 0 becomes 11 and 20 becomes 14.
    /// </summary>
    static int BagTone(int pGrade) => 10 + (pGrade is > 10 and < 15 ? pGrade - 10 : Math.Clamp(pGrade, 1, 4));

    /// <summary>Nobody draws what is behind the show.</summary>
    void HideRest()
    {
        if (Node.GetAbove<Canvas>() is not { } own) return;
        foreach (var canvas in Node.FindAll<Canvas>())
            if (canvas.Enabled && canvas.Order < own.Order) mUnseen.Add(canvas);
        if (Node.Find("Camera_3D") is { } place) mUnseen.AddRange(place.AllBelow<Camera>());
        foreach (var part in mUnseen) part.Enabled = false;
    }

    void ShowRest()
    {
        // Parts may have been destroyed during the show. Leave and Close both come here, and the
        // second call finds the list empty.
        foreach (var part in mUnseen)
            if (part) part.Enabled = true;
        mUnseen.Clear();
    }
}
