using System.Collections;

namespace TeeSurge;

public sealed partial class TrophyQuestPopup
{
    const string cFirstScrolling = "TrophyFirstScrolling";

    public TrophyLegendTutorial vTrophyLegendTutorial = null!;

    int FindLegendRewardIdx() => mRoad.aList.FindIndex(quest => quest.aReward.aRewardType == REWARD_TYPE.TROPHY_QUEST_LEGEND && !GolfQuest.IsTaken(quest));

    /// <summary>On the first visit the road runs up to the legend, and back after a tap.</summary>
    IEnumerator FindLegendReward(int index)
    {
        ScrollTo(0);
        yield return Scroll(Pitch - Pitch * index);
        if (vList.FindRecycleListItem(index) is not NewTrophyQuestListItem { vLegendBar.Rect: { } gate }) yield break;
        SeenOnce.Mark(cFirstScrolling);
        var left = mRoad[index]!.aTrophyCount - GolfQuest.aMaxTrophies;
        // The window would cut the button of the gift above in two.
        if (vList.FindRecycleListItem(index + 1) is NewTrophyQuestListItem above) above.vReady.Active = false;
        vTrophyLegendTutorial.Show(gate, left > 0 ? Words.Of("Quest_Tooltip_desc1", Words.Of(left)) : Words.Of("Quest_Tooltip_Ready"), () =>
        {
            Refill();
            OnClickGotoCurrent();
        });
    }

    /// <summary>The top bar leads back at any time, also in the middle of a run.</summary>
    public override void OnClickClose()
    {
        mIsInit = false;
        Stop(mRefreshing);
        Stop(mScrolling);
        vTrophyLegendTutorial.End();
        base.OnClickClose();
    }
}
