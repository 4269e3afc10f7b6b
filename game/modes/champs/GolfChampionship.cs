using System.Collections;

namespace TeeSurge;

/// <summary>Shows what has happened to the player's championship since he last looked: a stage that ended, or a better place.</summary>
public sealed class GolfChampionship : Component
{
    const string cTrophy = "Prefab/N_Championship_Trophy_Main";
    const float cPopupOpens = 0.2f;

    public int testEventUid = 1, testID = 1, testDivision = 1, testRank = 1, testRound = 1, testBoxRating = 3;

    static GameChampsData Champs => GameUserData.main.aChampsData;

    /// <summary>A stage has ended whose result this device hasn't shown.</summary>
    public bool IsChangeRound => Champs.CheckPrevData();

    Routine? mShow;

    /// <summary>Runs in the lobby, whatever page it was asked for on: a page that is left must not take trophy and bag along.</summary>
    public Routine Show(bool pRequestPacket) => mShow is { Ended: false } ? mShow : mShow = Run(Check(pRequestPacket));

    public IEnumerator Check(bool pRequestPacket) => IsChangeRound ? ShowChampsResult(pRequestPacket) : CheckChampsRank(pRequestPacket);

    public IEnumerator RequestMyChampsInfo() => ChampsManager.instance.Renew(IsChangeRound);

    /// <summary>The result; then the next round, or the trophy and its bag; then the quests.</summary>
    public IEnumerator ShowChampsResult(bool pRequestPacket)
    {
        var manager = ChampsManager.instance;
        if (pRequestPacket) yield return manager.Renew(true);
        if (!manager.aServerOpen || EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) yield break;
        if (!Champs.isEmpty && Champs.aPrevChampsInfo is { } last)
        {
            AppsFlyerManager.instance.SendEvent("af_ChampsEnd");
            yield return Closed(FrontPopupMgr.ShowChampsResultPopup());
            if (IsOver(last))
            {
                if (HttpClient.main is not { } client) yield break;
                var reward = client.RequestChampsReward(null);
                yield return reward; // however late it comes: it is given only once
                // Nobody knows whether it was given: it is asked for again at the next look.
                if (reward.aCode is ERRCODE.NO_SERVER or ERRCODE.NOT_SENT) yield break;
                Champs.SavePrevChampsInfo();
                if (reward.aCode == ERRCODE.NONE) yield return ShowReward(reward);
                yield return ChampsManager.Answer(client.RequestQuest());
            }
            else
            {
                Champs.SavePrevChampsInfo();
                current.CalculateRoundSession();
                yield return Closed(FrontPopupMgr.ShowChampsRoundPopup());
            }
        }
        yield return manager.Renew(false);
        Champs.SaveMyRank();
    }

    public IEnumerator CheckChampsRank(bool pRequestPacket)
    {
        var manager = ChampsManager.instance;
        if (pRequestPacket) yield return manager.Renew(false);
        if (!manager.aServerOpen) yield break;
        if (!Champs.isEmpty && Champs.IsRankUp() && FrontPopupMgr.ShowChampsRankChangePopup() is { } popup)
        {
            yield return null;
            var closed = false;
            popup.Init(() => closed = true);
            yield return Wait.Until(() => closed || !popup);
        }
        Champs.SaveMyRank();
    }

    /// <summary>For the player: after the final, or when he doesn't reach it.</summary>
    static bool IsOver(ChampsInfo pLast) => pLast.aRound == ChampsClock.cFinal || pLast is { aRound: ChampsClock.cOpening, aCalculateResult: (int)CHAMPS_RESULT.FAIL };

    static IEnumerator Closed(BasePopup? pPopup)
    {
        if (!pPopup) yield break;
        yield return Wait.Seconds(cPopupOpens);
        yield return Wait.Until(() => !pPopup || !pPopup.Node.ActiveInTree || !pPopup.aActiveStatus);
    }

    static IEnumerator ShowReward(HttpPacketGetChampsReward pReward)
    {
        if (pReward.vFinalAfterReward == null) yield break;
        if (Layouts.Template(cTrophy) is { } template && EngineObject.Clone(template, FrontPopupMgr.aLayer).Get<ChampionShipTrophyEffect>() is { } trophy)
        {
            var seen = false;
            trophy.Init(pReward, () => seen = true);
            yield return Wait.Until(() => seen || !trophy);
        }
        var shown = false;
        Rewards.Show(pReward.vRewardList, pReward.vFinalAfterReward, pReward.vRating, () => shown = true);
        AppsFlyerManager.instance.SendEvent("af_ChampsReward");
        yield return Wait.Until(() => shown);
    }

    /// <summary>For developers: the trophy of the six values above.</summary>
    public void TestChampsTrophyEffect() => Run(ShowReward(new()
    {
        vRewardList = new(), vFinalAfterReward = new(), vHistory = new(testEventUid, testID, testDivision, testRank, testRound), vRating = testBoxRating,
    }));
}
