using System.Collections;
using static TeeSurge.GameUserData;

namespace TeeSurge;

/// <summary>One difficulty of the special shot: its hole, its wind, and the way to its tee.</summary>
public sealed class SpecialShotDifficult : Component
{
    const int cLeastTour = 3;

    public SPECIALSHOT_DIFFICULT vDifficult = SPECIALSHOT_DIFFICULT.NORMAL;
    public HoleMap vMap = null!;
    public Text vMapName = null!, vWind = null!;
    public Image vBagImg = null!;

    SpecialShotStageSpec? mStage;

    bool IsHard => vDifficult == SPECIALSHOT_DIFFICULT.HARD;

    public void Init()
    {
        var asset = SpecialShotMode.FindAsset(EventSpecTable.get.GetActiveSpecialShotEvent());
        mStage = asset == null ? null : SpecialShotStageSpecTable.get.GetSpec(IsHard ? asset.aHardStage : asset.aMediumStage);
        Node.Active = mStage != null;
        if (asset == null || mStage is not { } stage) return;
        if (GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(stage.aCourses, stage.aHole)) is { } map)
        {
            vMap.Init(map);
            vMapName.Value = map.GetSpecificMapNameOriginal();
        }
        var (least, most) = GetWind(stage);
        vWind.Value = $"{least}-{most} {Words.Of("TourSelect_Wind_Unit")}";
        if (SpecialShotRewardSpecTable.get.GetSpec(asset.aReward, main.aMaxTour) is { } reward && GolfBoxSpecTable.get.GetSpec(reward.aItemBoxID[0])?.GetSpriteName() is { } picture) vBagImg.Sprite = Assets.Load<Sprite>(picture);
    }

    /// <summary>Over all bands that are in use.</summary>
    public static (int Least, int Most) GetWind(SpecialShotStageSpec pStage)
    {
        var (least, most) = (100, 0);
        for (var i = 0; i < pStage.aRuleWindProb.Length; i++)
            if (pStage.aRuleWindProb[i] > 0) (least, most) = (Math.Min(least, pStage.aRuleWindMin[i]), Math.Max(most, pStage.aRuleWindMax[i]));
        return (least, most);
    }

    public void OnClickGotoSpecialShot()
    {
        if (EventSpecTable.get.GetAvailableSpecialShotEvent() == null) UIPopupComm.MessageBox("", "Common_Event_End_Msg");
        else if (main.aMaxTour >= cLeastTour && mStage is { } stage) Run(Go(stage));
    }

    /// <summary>Its holes come like those of the long drive.</summary>
    IEnumerator Go(SpecialShotStageSpec pStage)
    {
        using var hold = GameLock.Hold("SpecialShotDifficult", this);
        if (hold == null) yield break;
        yield return NewAssetBundleMgr.instance.DownloadLongDriver(pStage.aCourses, pStage.aHole);
        main.aSpecialShotDifficult = vDifficult;
        hold.Dispose(); // the change of scene takes the lock
        new StageEntry(new SpecialShotMode(IsHard), aGolfers: 1).Open();
    }
}
