/*
 * Walks through one long visit and listens at each place which of the two lobby songs plays. The
 * steps build on each other: from the Play page to the choice of mode and of tour, into a search
 * that fails, on to the shop, and back for the flying balls. Hear is the common check. It lets
 * time pass first, so that one song can give way to the other.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

/// <summary>What is heard and what flies in the lobby, from place to place.</summary>
[Collection("Loop")]
public sealed class LobbySoundTests : VisitFixture
{
    static SoundManager Sound => SoundManager.main!;
    static GolfFront Front => GolfFront.sMain!;

    void Hear(bool isMain)
    {
        Pass(2);
        // Exactly one of the two songs plays, and the third source runs on beside either.
        Assert.Equal((isMain, !isMain, true), (Sound.vFEMainBgmAudio.Playing, Sound.vFESecondBgmAudio.Playing, Sound.vFEFxBgmAudio.Playing));
    }

    [Fact]
    public void EachPlaceHasItsSongAndBallsFindTheirBag()
    {
        Scenes.Load("Launch");
        Await(() => GolfFront.IsStarted() && Front.IsCanClickPlay() && !GameLock.GetInstance().aIsLock);
        Hear(true);
        // A slider that is only touched changes nothing.
        var loud = Sound.vFEMainBgmAudio.Volume;
        // Sets the volume to the value it already has. The source must sound as loud as before, to
        // three decimals.
        Sound.SetMusicVolume(Sound.aMusicVolume);
        Assert.Equal(loud, Sound.vFEMainBgmAudio.Volume, 3);

        Front.vMenuPlay!.OnClickPlay();
        Hear(false);
        // The hold ends with this statement, so the next check hears whether the song is there
        // again after the silence.
        using (Quiet.Hold(Front)) Pass(1.5f);
        Hear(false);
        UIPrefabLoader.instance!.Get_ModeSelect()!.OnClickPlay();
        Hear(false);

        // Somebody is found, which ends the song, and doesn't come.
        UIPrefabLoader.instance.Get_NewTourSelect()!.OnClickEnterMatching(1);
        Pass(1);
        var versus = UIPrefabLoader.instance.Get_NewMatching()!;
        // The answer of the server is fed in directly: an opponent is found, and the song for
        // waiting stops.
        versus.OnRecvSocketResponse(new SocketResponsePreMatchInfo { vPreMatchInfo = new(new() { aId = "m1", aChannel = 1, aCourse = 11, aHole = 1 }) });
        Pass(2);
        Assert.False(Sound.vFESecondBgmAudio.Playing);
        // The match ends before it has begun. The search closes and leaves a box, which has to be
        // answered before the song is checked again.
        versus.OnRecvSocketResponse(new SocketResponseMatchResult { vMatchEndType = 1 });
        Await(() => !versus.Node.Active);
        UIPopupComm.aOpenBox!.OnClickOk();
        Hear(false);
        Front.StartMenu(EMainMenu.EShop, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
        Hear(true);

        // Over a screen without the bar of pages it comes in for the balls, and leaves with them.
        Front.StartMenu(EMainMenu.EPlay, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
        Pass(2);
        // Entering a screen over the page takes the bottom bar away, and the balls need it as
        // their goal.
        Front.vMenuPlay.EnterSub(() => { });
        Pass(1);
        RewardEffectMgr.instance!.ShowRewardEffectBall(3, 2003, 0, REWARD_EFFECT_SETUP.BALL, null, null, null, null, null, null);
        Pass(0.5f);
        // A second bar comes in for the flight while the real one stays out.
        Assert.Equal((true, false), (Front.vFakeBottomUIAnimControl!.aActivate, Front.vBottomUIAnimControl!.aActivate));
        Await(() => !RewardEffectMgr.instance!.IsPlayAnimation(), 5);
        Pass(0.5f);
        Assert.False(Front.vFakeBottomUIAnimControl.aActivate);
        Front.vMenuPlay.LeaveSub();
    }
}
