using System.Collections;

namespace TeeSurge;

/// <summary>How a match ended, and what to do next.</summary>
public partial class UIMatchResult : Component, IUIMatchResultBase
{
    [Optional] public Text? vTitle, vDesc;

    readonly List<GolfHole> mGolfHoles = [];

    public bool aInit { get; set; }
    public GolfTour? aGolfTour { get; set; }

    public virtual void SetActive(bool pActive)
    {
        Node.Active = pActive;
        if (!pActive) aInit = false;
    }

    public bool GetActiveSelf() => Node.Active;
    public void SetInit() => aInit = true;

    public void PlaySound(bool pDraw)
    {
        if (SoundManager.main is { } sound && sound) sound.PlayFx("BE_crowd_clap", SOUND_CATEGORY.BE);
    }

    public void SetGolfHole(GolfHole pGolfHole)
    {
        aGolfTour = pGolfHole.aGolfTour;
        if (mGolfHoles.Count > 0 && mGolfHoles[0].aGolfTour != pGolfHole.aGolfTour || mGolfHoles.Contains(pGolfHole)) mGolfHoles.Clear();
        mGolfHoles.Add(pGolfHole);
    }

    public IEnumerator Init(GolfMapSpec? pMap, GolfTourSpec? pTour, ChampionShipAssetSpec? pAsset, GolfHole? pWinner, Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo,
                            bool pInvalidShot, int pAddTierPoint, int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin, MatchResultMsg pMessage)
    {
        aInit = true;
        var texts = LocalizingTable.get;
        var single = pRewardInfo.Count < 2;
        var gaveUp = pWinner != null && pRewardInfo.GetValueOrDefault(pWinner.aGolfer.aIndex) is { vIsGiveup: true };
        if (vTitle)
            vTitle.Value = pWinner == null ? texts.GetLocalizingText("Stage_Result_Draw")
                : single ? gaveUp ? texts.GetLocalizingText("Stage_Result_Lost") : pWinner.GetHoleInTypeString()
                : string.Format(texts.GetLocalizingText("Stage_Result_Winner"), pWinner.aGolfer.aUserStatus.vName);
        if (vDesc)
            vDesc.Value = string.Join('\n', mGolfHoles.DistinctBy(h => h.aGolfer.aIndex).OrderBy(h => h.aGolfer.aIndex).Select(h =>
                string.Format(texts.GetLocalizingText("Stage_Result_Strokes"), h.aGolfer.aUserStatus.vName, pRewardInfo.GetValueOrDefault(h.aGolfer.aIndex)?.vShotCount ?? 0)));
        yield break;
    }

    public IEnumerator LeavingOther() { yield break; }
    public IEnumerator RecvRematch(bool pAgreed) { yield break; }
    public void OnRecvEmoticon(int pIndex, int pCode) { }
    public void OnClickReturnToLobby() => OnClickAgain();

    /// <summary>After a draw the next round decides, else the hole begins anew.</summary>
    public void OnClickAgain()
    {
        if (aGolfTour is not { } tour || !tour) return;
        if (vTitle && vTitle.Value == LocalizingTable.get.GetLocalizingText("Stage_Result_Draw"))
        {
            SetActive(false);
            tour.OnRecvMsg(new WinningShotMsg());
            return;
        }
        Scenes.Load("Stage");
    }

    public void OnClickNext()
    {
        StageSettings.NextMap();
        Scenes.Load("Stage");
    }
}

public partial class UIMatchResultChamps : UIMatchResult;
public partial class UIMatchResultClan : UIMatchResult;
