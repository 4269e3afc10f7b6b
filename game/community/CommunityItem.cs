/*
 * Draws one play in a row of a recycled list, and answers taps on its button and its golfer. Init
 * runs whenever the row gets a play, so what depends on the play is set anew, also to hide what
 * the last one showed. After that EachFrame fades the map in and reads the state of the download
 * from CommunityPlayMgr by the play's key. Pictures arrive through a callback, and mBound tells
 * whether it still belongs to the latest request.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>A play in the list: the hole, what the golfer made of it and with what, and the button that shows it.</summary>
public sealed class CommunityItem : ScrollViewRecycleListItem
{
    const int cRoomForCards = 3, cCard = 116, cGap = 10, cNameAlone = 540, cNameBesideClan = 290;
    /// <summary>
    /// cSeen is the share of a card's width that stays visible when the cards overlap.
    /// </summary>
    const float cFadeTime = 0.3f, cSeen = 0.72f;

    public Text vTextScore = null!, vTextMap = null!, vTextNick = null!, vTextWords = null!, vTextClan = null!;
    public CommunityWindArrow vWindArrow = null!;
    public CommonUserSlot vUser = null!;
    public Image vMapImage = null!, vRibbon = null!, vWeather = null!, vGround = null!;
    /// <summary>For plays of a championship or a clan battle.</summary>
    public Image vKind = null!;
    public PanelGroup vMapFade = null!;
    public ClanEmblemIcon vEmblem = null!;
    public CommunityGolfBagItem[] vClubs = [];
    public CommunityGolfBagBallItem vBall = null!;
    public Stack vGear = null!;
    /// <summary>The button, the ring while the play is fetched, and the gauge while its map is.</summary>
    public Node vPlay = null!, vBusy = null!, vFocus = null!;
    /// <summary>For developers: which match it is and why it's in the list.</summary>
    public Text vIdx = null!;
    public DownloadMapGauge vDownload = null!;

    CommunityLogic.CommunityPlay? mPlay;
    /// <summary>
    /// mBound is the number of the latest picture request.
    /// </summary>
    int mTab, mBound;
    /// <summary>
    /// Runs from 0 to 1 while the map fades in; at 1 or more EachFrame leaves the alpha alone.
    /// </summary>
    float mFade;

    public void Init(CommunityLogic.CommunityPlay pPlay, int pTab)
    {
        (mPlay, mTab) = (pPlay, pTab);
        var map = GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(pPlay.vCourse, pPlay.vHole));
        // A shoot-out is won by the distance left, or by holing it.
        var left = pPlay.aIsShootOut ? pPlay.vMatchRecord?.aShootOutYard ?? 0 : 0;
        // Nothing left means holed, which counts as a hole in one. With a distance left the score
        // text gives way to that distance.
        var score = pPlay.aIsShootOut ? left == 0 ? GolfScore.HoleInOne : default : (GolfScore)pPlay.vScore;
        // The distance comes in hundredths: 1250 is written as 12.5, with a point in any language.
        vTextScore.Value = left == 0 ? CommunityLogic.GetGolfScoreText(score) : Words.Of("DistanceYard", (left / 100f).ToString("0.##", CultureInfo.InvariantCulture));
        vRibbon.Sprite = Assets.Load<Sprite>(score switch
        {
            GolfScore.HoleInOne => "ribbon_gold", GolfScore.Albatross => "ribbon_violet", GolfScore.Eagle => "ribbon_sky", _ => "ribbon_leaf",
        });
        var name = GolfMapSpecTable.get.GetSpecificMapName(pPlay.vCourse, pPlay.vHole);
        vTextMap.Value = map == null ? name : $"{name} / " + (pPlay.aIsShootOut ? Words.Of("Social_Item_ShootOut") : $"{Words.Of("HoleInType_Par")} {map.aPar}");
        vTextNick.Value = pPlay.vNick;
        // A play from the search has the nick as its title, which would stand here twice.
        vTextWords.Value = pPlay.vTitle != pPlay.vNick ? pPlay.vTitle : "";
        var hasClan = pPlay.vUserInfo.aClanId != 0;
        vTextClan.Value = hasClan ? pPlay.vUserInfo.aClanName ?? "" : "";
        // The nick gets less width when the clan's name needs room beside it.
        if (vTextNick.Node.Rect is { } line) line.Size = line.Size with { X = hasClan ? cNameBesideClan : cNameAlone };
        vUser.Init(new GameNetworkProtocol.UserProfile { aUserInfo = pPlay.vUserInfo }, false);
        vEmblem.Node.Active = pPlay.vUserInfo is { aClanId: not 0, aClanEmblemList.Count: > 3 };
        if (vEmblem.Node.Active) vEmblem.Init([.. pPlay.vUserInfo.aClanEmblemList]);
        // Types 0 to 2 become icons 01 to 03. A play without a record gets 01, and higher types
        // stay at 03.
        vWeather.Sprite = Assets.Load<Sprite>($"common_weather_icon_{Math.Clamp((pPlay.vMatchRecord?.aMatchInfo.aWeatherType ?? 0) + 1, 1, 3):D2}");
        // Both values come in thousandths: 2500 becomes 2.5.
        vWindArrow.SetWindInformation(pPlay.vWindDirection / 1000f, pPlay.vWindForce / 1000f);
        vKind.Show(pPlay.vIsChamps || pPlay.vIsClanBattle);
        // A play that is both shows the championship's sign.
        vKind.Sprite = Assets.Load<Sprite>(pPlay.vIsChamps ? "trophy" : "battle");
        vIdx.Node.Active = Host.Developer;
        if (Host.Developer) vIdx.Value = $"{pPlay.vMatchIdx},{pPlay.vRecommendReason},{pPlay.vBaseBot}";
        ShowGear(pPlay);
        if (Assets.Load<Sprite>($"tour_{Math.Clamp(pPlay.vTour, 1, 9):D2}") is { } picture) vGround.Sprite = picture;
        ShowMap(map);
        // Done here as well, so that a reused row doesn't show its last play's progress until the
        // next frame.
        ShowProgress();
    }

    /// <summary>One card for each stroke. Those of a long way lie over each other like a hand of cards.</summary>
    void ShowGear(CommunityLogic.CommunityPlay pPlay)
    {
        var clubs = pPlay.GetShownClubs();
        // Cards without a club get null, which hides them; clubs beyond the number of cards are
        // left out.
        for (var i = 0; i < vClubs.Length; i++) vClubs[i].InitClub(i < clubs.Count ? GolfCustomClub.GetInstance(clubs[i].vCode, clubs[i].vLevel, 0, 0) : null);
        vBall.InitBall(GolfCustomBall.GetInstance(pPlay.vBallId));
        // The ball counts as one more card.
        var cards = vClubs.Count(club => club.Node.Active) + 1;
        // The width of three cards with two gaps: 3 * 126 - 10 = 368.
        const float room = cRoomForCards * (cCard + cGap) - cGap;
        // Of each so much is seen that its level can be read.
        var scale = Math.Min(1, room / (1 + cSeen * (cards - 1)) / cCard);
        vGear.Node.LocalScale = new(scale, scale, 1);
        // A negative spacing makes the cards overlap so that they fill the room exactly. Four
        // cards get (368 - 116) / 3 - 116 = -32. Dividing the room by the scale is needed because
        // the spacing is scaled along with the cards.
        vGear.Spacing = cards <= cRoomForCards ? cGap : (room / scale - cCard) / (cards - 1) - cCard;
        foreach (var club in vClubs) club.Cover(Math.Max(0, -vGear.Spacing));
    }

    /// <summary>A picture that comes after the row shows another play is dropped.</summary>
    void ShowMap(GolfMapSpec? pMap)
    {
        // Hides the last play's map, and mFade at 1 keeps EachFrame from fading it back in before
        // the new picture is here.
        vMapFade.Alpha = 0;
        mFade = 1;
        if (pMap == null) return;
        // The callback reads isAwaited when it runs: inside the call below it is still false,
        // afterwards true.
        var (url, isAwaited) = (ImageDownloader.GetFullPath($"TourMapImg/{pMap.aMapImageName}.png"), false);
        ImageDownloader.instance.GetMiniMapImg(this, url, pMap.aMapVersion, (_, _, sprite, _, bound) =>
        {
            // If the row asked with number 4 and then with 5, the picture for 4 no longer matches
            // mBound.
            if (!this || bound != mBound || sprite == null) return;
            vMapImage.Sprite = sprite;
            // One that is here already doesn't blink when a further page fills the list anew.
            if (isAwaited) mFade = 0;
            else vMapFade.Alpha = 1;
        }, ++mBound, false, true);
        isAwaited = true;
    }

    protected override void EachFrame()
    {
        // The last step can go past 1, so the alpha is capped.
        if (mFade < 1 && (mFade += Clock.Delta / cFadeTime) is var shown) vMapFade.Alpha = Math.Min(1, shown);
        ShowProgress();
    }

    void ShowProgress()
    {
        if (mPlay is not { } play) return;
        var mgr = CommunityPlayMgr.instance;
        var progress = mgr.GetDownloadProgress(play.GetKey());
        var isBusy = mgr.aFetched == play.GetKey();
        vBusy.Show(isBusy);
        vPlay.Show(progress == null && !isBusy);
        // Only when the gauge is about to appear; otherwise its timer would start again each
        // frame.
        if (progress != null && !vDownload.vRoot.Active)
        {
            vDownload.Init(progress.vMaxCount);
            vDownload.SetStartTimer();
        }
        vDownload.SetActiveObj(progress != null);
        if (progress == null) return;
        // Counts the file under way: with 2 of 5 done it shows 3, and at the end it stays at 5.
        vDownload.SetFilesCount(Math.Min(progress.vCurCount + 1, progress.vMaxCount), progress.vMaxCount);
        // Until the total is known the gauge is empty, which also avoids dividing by zero.
        vDownload.SetGaugeFillAmount(progress.vTotalBytes > 0 ? (float)progress.vRecvBytes / progress.vTotalBytes : 0);
        vDownload._SetDownloadSpeed((ulong)progress.vRecvBytes);
    }

    public void SetFocus(bool pOn) => vFocus.Show(pOn);

    public void OnClickPlay()
    {
        if (mPlay is { } play && !GameLock.GetInstance().aIsLock) CommunityPlayMgr.instance.DownloadOrPlay(play, mTab);
    }

    public void OnClickProfile()
    {
        if (mPlay is { vBaseBot: not 1 } play && !GameLock.GetInstance().aIsLock) Run(ShowProfile(play));
    }

    System.Collections.IEnumerator ShowProfile(CommunityLogic.CommunityPlay pPlay)
    {
        using var ask = this.Ask(server => server.RequestProfile(pPlay.vGSN));
        yield return ask;
        // A failed request or a profile without a user ends here. Otherwise the nick and picture
        // are taken from the play, so that the popup matches the row.
        if (ask.aReply is not { vProfile.aUserInfo: { } user } reply) yield break;
        (user.aNickname, user.aProfileImageUrl) = (pPlay.vNick, pPlay.vProfileImageUrl);
        // Ends the request before the popup opens; the using alone would do so only after.
        ask.Dispose();
        PlayerProfilePopupMgr.ShowPlayerProfile(reply.vProfile, pBattles: reply.vClanBattleUserSeasonHistory);
    }
}
