/*
 * Fills the headers that replace the right golfer: championship, clan match, long drive and
 * putting challenge. SetSpecialMatchInfo chooses between the first two or neither, while the other
 * two go through ShowMode, which hides the middle and the right golfer. SetSetup and
 * SetChampsOnOff switch smaller details by the golfer's history and the kind of game.
 */
using static TeeSurge.GameNetworkProtocol.MatchInfo;

namespace TeeSurge;

/// <summary>What stands in the right golfer's place where nobody plays against the golfer.</summary>
public sealed partial class UIPanelUpper
{
    public void SetSpecialMatchInfo(ChampionShipAssetSpec? pChampionShipAssetSpec, MatchClanBattle? pMatchClanBattle)
    {
        (aChampionShipAssetSpec, aMatchClanBattle) = (pChampionShipAssetSpec, pMatchClanBattle);
        // A championship goes first: if both are given, the clan header stays hidden.
        var (champions, clans) = (pChampionShipAssetSpec != null, pChampionShipAssetSpec == null && pMatchClanBattle != null);
        // This reads the right golfer's hole, so SetGolfHole has to come before it, or the right
        // side stays hidden.
        vRightGolter.vObj.Active = !champions && !clans && !GameManager.IsCommunityReplay() && vRightGolter.mGolfHole != null;
        Switch(vShotMainInfo.vSetupRight, false);
        vChampionShipObj.Active = champions;
        vClanMatchObj.Active = clans;
        // If no logo is found the header still appears, with the sprite it had.
        if (champions && AssetBundleMgr.get.LoadImg(pChampionShipAssetSpec!.aTitle, AssetBundleMgr.IMG_CATEGORY.CHAMPS) is { } logo) vChampionShipLogo.Sprite = logo;
        if (!clans) return;
        vClanMatchBestRecord.Value = GetHoleInTypeStringClanMatch(pMatchClanBattle!.aHighScore);
        Switch(vClanMatchPlayObj, aPlayType == E_PLAY_TYPE.EPLAY);
        Switch(vClanMatchReplayObj, aPlayType == E_PLAY_TYPE.ERECORD_PLAY);
    }

    /// <summary>
    /// The key is built from the enum member's name, so renaming a score also changes which text is
    /// looked up.
    /// </summary>
    public static string GetHoleInTypeStringClanMatch(GolfScore pScore) => pScore switch
    {
        GolfScore.None => Words.Of("BE_ClanMatch_Score_None"),
        >= GolfScore.HoleInOne and <= GolfScore.TripleBogey => Words.Of("HoleInType_" + pScore),
        _ => "",
    };

    public void SetLongDriver()
    {
        // Without a tour the panel stays as it is; a tour without long drive info shows 0 for both
        // records.
        if (aGolfTour is not { } tour) return;
        ShowMode(vLongDriverObj);
        vLongDriverMyRecord.Value = Yards(tour.aLongDriverInfo?.GetMyScore() ?? 0);
        vLongDriverBestRecord.Value = Yards(tour.aLongDriverInfo?.GetBestScore() ?? 0);
    }

    /// <summary>
    /// Cuts to two decimals instead of rounding up: 123456 becomes 12345 hundredths and then 123.45
    /// yards.
    /// </summary>
    static string Yards(int pMilli) => Words.Of("DistanceYard", (float)(Math.Floor(pMilli / 10.0) / 100));

    public void SetPuttChallenge() => ShowMode(vPuttChallengeObj);

    void ShowMode(Node pMode)
    {
        vShotMainInfo.vMainCenter.Active = false;
        vRightGolter.vObj.Active = false;
        pMode.Active = true;
    }

    public void SetPuttInfo(int pToPin, int pFeet, bool pUp)
    {
        vPuttToPin.Value = StageLabel.ToPin(pToPin);
        StageLabel.ShowHeight(vPuttHeight, vPuttArrowUp, vPuttArrowDown, pFeet, pUp);
    }

    public void SetSetup()
    {
        // A left golfer without a hole, profile or championship history counts as no champion and
        // gets the left button.
        var champion = vLeftGolfer.mGolfHole?.aGolfer.aProfile is { aChampsHistory.Count: > 0 };
        Switch(vShotMainInfo.vSetupLeft, !champion);
        Switch(vShotMainInfo.vSetupLeftCenter, champion);
    }

    public void SetChampsOnOff()
    {
        // Outside of live play both lists stay as they are; in it exactly one of them is on.
        if (GameManager.main is not { aPlayType: E_PLAY_TYPE.EPLAY } game) return;
        foreach (var node in vChampsOn) node.Active = game.aIsChamsSingle;
        foreach (var node in vChampsOff) node.Active = !game.aIsChamsSingle;
    }
}
