namespace TeeSurge;

/// <summary>A bubble over the clan's button: it invites golfers without a clan, and tells members that a round of the battle has begun.</summary>
public sealed class ClanTooltip : Component
{
    public enum Hint { None, Join, NewRound }

    const string cDay = "clan_join_notice", cCount = "clan_join_notice_count_pref", cRound = "clan_new_season_round";
    const int cMostInvitations = 5;
    /// <summary>The page has settled.</summary>
    const float cFirst = 2;

    public UIShopTooltip vToolTip = null!;
    public Image vIcon = null!;

    Hint mShown;
    float mWait;
    bool mIsDone;

    static GameUserData User => GameUserData.main;

    protected override void WhenCreated() => vToolTip.Node.Active = false;
    protected override void WhenEnabled() => (mWait, mIsDone) = (cFirst, false);
    protected override void WhenDisabled() => Hide();

    protected override void EachFrame()
    {
        if (mShown != Hint.None && (!vToolTip.Node.Active || !ShopNewSPTooltip.IsHere)) Hide();
        if (mIsDone || !ShopNewSPTooltip.IsHere || !vToolTip.aHasPlace || (mWait -= Clock.Delta) > 0) return;
        mIsDone = true;
        if ((mShown = Choose()) == Hint.None) return;
        vIcon.Sprite = Assets.Load<Sprite>(mShown == Hint.Join ? "nav_clan" : "battle");
        vToolTip.vText!.Value = Words.Of(mShown == Hint.Join ? "Clan_Tutorial_Join_1" : "Clan_Freeshot_TextBalloon_Text2");
        vToolTip.Node.Active = true;
    }

    /// <summary>It is still to come in this visit of the page: others that would be cut off by it stay away.</summary>
    public bool CanShowTooltip() => !mIsDone && Choose() != Hint.None;

    /// <summary>However it went, it was seen.</summary>
    void Hide()
    {
        if (mShown == Hint.Join)
        {
            GolfPlayerPref.SetGlobalPrefIntVal(cDay, TimeUtil.TimeZoneNow.Day);
            GolfPlayerPref.SetGlobalPrefIntVal(cCount, GolfPlayerPref.GetGlobalPrefIntVal(cCount, 0) + 1);
        }
        else if (mShown == Hint.NewRound) MarkRound();
        mShown = Hint.None;
        vToolTip.Node.Active = false;
    }

    /// <summary>The running round of the battle; none between two seasons.</summary>
    static string? Round => EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE) is GMEventClanBattle { CurrentRound: > 0 } battle ? $"{battle.aEventIdx}_{battle.CurrentRound}" : null;

    /// <summary>While the cards are counted nothing has begun.</summary>
    static bool IsPlayed => EventSpecTable.get.GetActiveEvent(GMEVENT.CLANBATTLE) is GMEventClanBattle battle && battle.GetCurrentSchedule()?.IsArrangeTime() == false;

    /// <summary>Whoever was in the battle knows of its round.</summary>
    public static void MarkRound()
    {
        if (Round is { } round) GolfPlayerPref.SetGlobalPrefStrVal(cRound, round);
    }

    static Hint Choose()
    {
        if (User.aMyDetailClanUserProfile == null) return Hint.None;
        if (User.aIsInClan) return IsPlayed && Round is { } round && round != GolfPlayerPref.GetGlobalPrefStrfVal(cRound, "") ? Hint.NewRound : Hint.None;
        var highest = User.aProfile?.aUserInfo?.aMaxDivision ?? 0;
        return MayInvite(TimeUtil.TimeZoneNow.Day, GolfPlayerPref.GetGlobalPrefIntVal(cDay, 0), GolfPlayerPref.GetGlobalPrefIntVal(cCount, 0), highest > 0 ? highest : User.aLeagueData.aCurrentDivision) ? Hint.Join : Hint.None;
    }

    /// <summary>Once a day, on five days in all, and not before he knows the game.</summary>
    public static bool MayInvite(int today, int lastDay, int count, int division) => today != lastDay && count < cMostInvitations && ClanRules.CanFound(division);

    public void OnClickTooltip()
    {
        if (GolfFront.GetInstance() is not { } front) return;
        if (mShown == Hint.NewRound) Preferences.Set(ClanBattleBanner.cAutoEnter, 1);
        Hide();
        front.StartMenu(EMainMenu.EClan, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, false, 0);
    }
}
