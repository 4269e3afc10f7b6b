namespace TeeSurge;

/// <summary>Shows a bag's rewards once its clip has opened it.</summary>
public sealed class AnimBoxOpenController : Component
{
    GolfBox? mGolfBox;
    GolfRewardList? mRewardList;
    FinalAfterReward? mFinalAfterReward;
    int mBoxGrade;
    float mStartPos;

    public void SetBoxRewardData(GolfBox? pBox, GolfRewardList? pRewardList, FinalAfterReward? pFinalAfterReward, int pBoxGrade, float pStartPos) =>
        (mGolfBox, mRewardList, mFinalAfterReward, mBoxGrade, mStartPos) = (pBox, pRewardList, pFinalAfterReward, pBoxGrade, pStartPos);

    public void ShowBoxReward()
    {
        Rewards.Show(mRewardList, mFinalAfterReward, mBoxGrade, start: mStartPos);
        GameUserData.main.SetGolfBox(mGolfBox);
        LocalNotificationMgr.instance._RefreshRemindNoti();
    }
}

/// <summary>Gives a tour's card its colours once its clip has opened the lock.</summary>
public sealed class AnimTourUnlockController : Component
{
    TourSelectItem? mTourSelectItem;

    protected override void WhenCreated() => mTourSelectItem = Node.GetAbove<TourSelectItem>();

    public void SetGrayScale()
    {
        if (mTourSelectItem) mTourSelectItem.SetLock(false);
    }
}
