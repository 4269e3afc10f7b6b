/*
 * Shows what a long drive brought, and lets the player climb the table if his place improved. Fill
 * sets up the panel and keeps the result and the bag's spec, which GiveReward needs later to open
 * the bag. Once the rewards are shown, or at once if there are none, GiveReward compares the
 * previous place with the present one in GameUserData.main. A better place starts the Climb
 * coroutine, any other outcome calls the end action.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>After a drive: the yards, a new record, and the bag of the ring that was reached.</summary>
public sealed class UILongDriverResult : AttemptResultPanel
{
    const float cCheersAfter = 0.5f, cCheers = 3.5f;

    public Node vDecoNewRecord = null!, vReward = null!;
    public Text vTextRecord = null!, vTextReward = null!, vTextRing = null!;
    public Image vIconBag = null!;
    public RankClimb vClimb = null!;
    public DriveLeader vLeader = null!;
    public Node vGo = null!;
    /// <summary>The first place was reached.</summary>
    public Node vFirst = null!;

    AttemptResult mResult = new(false);
    GolfBoxSpec? aGolfBoxSpec;

    protected override AttemptResetMsg NewReset() => new LongDriverResetMsg();

    protected override void Fill(AttemptResult pResult)
    {
        mResult = pResult;
        // A bag of 0 means that none was won, while a number without a spec is logged and then
        // treated like no bag.
        aGolfBoxSpec = pResult.aBag == 0 ? null : GolfBoxSpecTable.get.GetSpec(pResult.aBag);
        if (pResult.aBag != 0 && aGolfBoxSpec == null) Logger.LogError($"aGolfBoxSpec is empty - {pResult.aBag} - {Node.Name}");
        Sounds.Play(pResult.aRecord > 0 ? "BE_LongDriver_result" : "BE_sp_popup_fail");
        if (aTour.aHoleView is { } view && view) view.aViewGolfBall.ClearLongDriverEffect(); // there is none where the panel is only looked at
        vTextRecord.Value = FormattableString.Invariant($"{UILongDriverStart.Yards(pResult.aRecord):0.0#}");
        vDecoNewRecord.Active = pResult.aNewRecord;
        vReward.Active = aGolfBoxSpec != null;
        (vClimb.Node.Active, vLeader.Node.Active, vFirst.Active, vGo.Active) = (false, false, false, true);
        vTextButton.Value = Words.Of(aGolfBoxSpec != null ? "BE_LongDriver_Result_Bag_Open" : "BE_LongDriver_Result_Continue");
        // Without a bag the reward's node is hidden by now, so its texts and picture may keep
        // their old values.
        if (aGolfBoxSpec is not { } box) return;
        vTextReward.Value = box.GetBoxName();
        vTextRing.Value = Words.Of("BE_LongDriver_Result_Suc_Bag");
        if (box.GetSpriteName() is { } picture) vIconBag.Sprite = Assets.Load<Sprite>(picture);
    }

    protected override void GiveReward(Action pEnd)
    {
        // The place comes as the callback of the rewards, so that the climb doesn't start over the
        // opened bag.
        if (aGolfBoxSpec is { } box && mResult.aRewards != null) Rewards.Show(mResult.aRewards, mResult.aFinal, box.aBoxRating, ShowPlace);
        else ShowPlace();

        void ShowPlace()
        {
            var user = GameUserData.main;
            int before = user.GetPrevLongDriverRank(user.aGSN), now = user.GetLongDriverRank(user.aGSN);
            // A smaller number is a better place: from 12 to 9 climbs, from 9 to 9 ends here.
            if (now < before) ShowClimb(before, now);
            else pEnd();
        }
    }

    /// <summary>
    /// Takes the places as given and doesn't compare them, so the caller has to see to it that
    /// there is a climb.
    /// </summary>
    internal void ShowClimb(int pBefore, int pNow) => Run(Climb(pBefore, pNow));

    IEnumerator Climb(int pBefore, int pNow)
    {
        var (rankers, rewards) = (GameUserData.main.GetLastRankers(), aTour.aLongDriverInfo?.aLongDriverRewardRankSpec);
        (vReward.Active, vGo.Active, vDecoNewRecord.Active, vClimb.Node.Active) = (false, false, false, true);
        // Whoever takes the lead sees whom he passes.
        vLeader.Init(rankers.ElementAtOrDefault(pNow == 1 ? 1 : 0), rewards);
        Sounds.Play("FE_popup_challenge_ranking");
        // Places count from 1, so the bag of place 3 is item 2 of the rewards.
        yield return vClimb.Climb(rankers.Count, pBefore, pNow, (row, i, place) =>
        {
            UILongDriverStart.Fill(row, rankers[i], place);
            row.GetBelow<BagPicture>(true)!.Init(rewards?.aItemBox.ElementAtOrDefault(place - 1) ?? 0);
        });
        // Only the first place swaps the leader for the cheers and holds the button back 4 seconds
        // in all, 0.5 before them and 3.5 during them.
        if (pNow == 1)
        {
            yield return Wait.Seconds(cCheersAfter);
            vLeader.Node.Active = false;
            vFirst.Active = true;
            Sounds.Play("BE_LongDriver_efx_congratulation");
            yield return Wait.Seconds(cCheers);
        }
        vTextButton.Value = Words.Of("BE_LongDriver_Result_Continue");
        vGo.Active = true;
        // The button was hidden during the climb, so the wait begins only after it is back.
        WaitForTap();
    }
}
