/*
 * Drives the glow and the event signs of the play button. Listen resets the signs and adds the
 * page to the promotion watcher or takes it off; the watcher's news comes in through
 * OnRecvPlayPromotionEvent. The verdict for each event type is kept in mUserGameEventsStatus,
 * which decides whether the promotion sign shows. The glow has no event of its own: LookForWaiting
 * is called each frame and looks once a second.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>What PLAY tells about itself: it glows while nothing else waits for the player, and bears a sign while a mode costs less or pays more.</summary>
public partial class MenuPlay : IPlayPromotionEventListener
{
    const int cDriveTour = 3;
    const float cLookEvery = 1;

    [Optional] public Node? vGlow, vPromotionEventIcon, vChristmasEventIcon;

    /// <summary>True: over, or not for this golfer.</summary>
    readonly Dictionary<eUSER_GAME_EVENT_TYPE, bool> mUserGameEventsStatus = [];
    float mSinceLook;

    public string aListenerName => "MenuPlay";
    public IReadOnlyList<eUSER_GAME_EVENT_TYPE> aListenEventType { get; } = [eUSER_GAME_EVENT_TYPE.TOUR_FEE, eUSER_GAME_EVENT_TYPE.TOUR_REWARD_GOLD, eUSER_GAME_EVENT_TYPE.CHAMS_FEE, eUSER_GAME_EVENT_TYPE.LONG_DRIVE];

    public override bool aAlarmColor => !isPlayButtonEffect;

    /// <summary>No gift, bag or pass tier waits to be taken.</summary>
    public static bool isPlayButtonEffect => User is { aProfile.aUserInfo: not null } user && !NewGolfPassMgr.instance.CanGetReward() && GolfQuest.aRoad?.aList.Exists(GolfQuest.IsOpen) != true
        && user.GetFreeBoxCount() == 0 && user.GetForgetBag() == null;

    void LookForWaiting(float pDelta)
    {
        mSinceLook += pDelta;
        if (mSinceLook < cLookEvery) return;
        mSinceLook = 0;
        vGlow.Show(isPlayButtonEffect);
    }

    /// <summary>A holiday comes before promotions.</summary>
    void Listen(bool pOn)
    {
        mUserGameEventsStatus.Clear();
        // Counts as a full second gone by, so the glow is set on the next frame and not a second
        // later.
        mSinceLook = cLookEvery;
        vPromotionEventIcon.Show(false);
        var config = GameConfig.get;
        vChristmasEventIcon.Show(pOn && (config.aIsActive_Christmas_Championship || config.aIsActive_Christmas_Long_Putting || config.aIsActive_Christmas_LongDrive));
        if (vUserInfo) vUserInfo.Listen(pOn);
        // The verdicts and the sign are reset before this point, so news that comes during
        // AddListener isn't wiped.
        if (GameManager.main is not { aGamePlayPromotionEvent: { } watcher } || !watcher) return;
        if (pOn) watcher.AddListener(this);
        else watcher.ClearListener(aListenerName);
    }

    public void OnRecvPlayPromotionEvent(UserGameEvent pPlayPromotionEvent, bool pIsExpired)
    {
        mUserGameEventsStatus[pPlayPromotionEvent.event_type] = pIsExpired || !IsForPlayer(pPlayPromotionEvent);
        // One verdict of false is enough for the sign. When one event ends, the sign stays as long
        // as another type still runs for this golfer.
        vPromotionEventIcon.Show(vChristmasEventIcon is not { Active: true } && mUserGameEventsStatus.ContainsValue(false));
    }

    /// <summary>
    /// A fee event with no shard list, or with a first entry below 1, is for all shards: [0] lets
    /// everyone through, [3, 5] only golfers of shards 3 and 5.
    /// </summary>
    static bool IsForPlayer(UserGameEvent pPromotion) => pPromotion.event_type switch
    {
        eUSER_GAME_EVENT_TYPE.LONG_DRIVE => pPromotion.count >= 1 && User.aMaxTour >= cDriveTour && EventSpecTable.get.GetAvailableLongDriverEvent() != null,
        eUSER_GAME_EVENT_TYPE.CHAMS_FEE => EventSpecTable.get.GetActiveChampionShipEvent() is { aRound: ChampsClock.cQualifying } && User.aChampsData.aDivision == 0
            && User.aProfile?.aUserInfo is { aMaxDivisionForChamps: >= ChampsClock.cFirstDivision } golfer
            && (pPromotion.channel_list is not { Count: > 0 } shards || shards[0] < 1 || shards.Contains(golfer.GetShard())),
        _ => true,
    };
}
