using System.Collections;

namespace TeeSurge;

/// <summary>A screen that shows how a match ended.</summary>
public interface IUIMatchResultBase
{
    /// <summary>It has been filled for this match.</summary>
    bool aInit { get; set; }
    GolfTour? aGolfTour { get; set; }
    void SetActive(bool pActive);
    bool GetActiveSelf();
    void SetInit(bool pInit);
    void PlaySound(bool pDraw);
    IEnumerator Init(GolfMapSpec? pMap, GolfTourSpec? pTour, ChampionShipAssetSpec? pAsset, GolfHole? pWinner, Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo,
                     bool pInvalidShot, int pAddTierPoint, int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin, MatchResultMsg pMessage);
    void SetGolfHole(GolfHole pGolfHole);
    IEnumerator LeavingOther();
    IEnumerator RecvRematch(bool pAgreed);
    /// <summary>The server says that one of the two can't pay for it.</summary>
    void RefuseRematch();
    void OnRecvEmoticon(int pIndex, int pCode);
    void OnClickReturnToLobby();
}
