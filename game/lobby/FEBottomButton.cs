/*
 * Moves the highlight tile between page positions and keeps icons, badges, dots and an alarm mark
 * in step with the page. SelectMenu and FakeSelectMenu place the tile at once through Select,
 * while AnimateSelectMenu slides it and lets Select settle the end. AnimatingSelectMenu is raised
 * for the length of a slide, and an alarm waits for it before it moves its mark. Pages are indices
 * into vSelectBGPos and vUnderButton, so both lists must follow the order of EMainMenu. The first
 * bar created becomes sMain, and that one follows the user's data to refresh the dots.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The lobby's bar of pages. A tile slides below the button of the page that is shown.</summary>
public partial class FEBottomButton : Component
{
    public sealed class IconScale
    {
        public float vIconScaleMulti = 1.5f, vIconScaleDuration = 0.3f;
        public Curve vIconScaleCurve = new((0, 0), (1, 0));
    }

    /// <summary>
    /// Positions are floats, so two X values closer than this count as the same page.
    /// </summary>
    const float cSamePlace = 0.01f;

    /// <summary>For a guide's window over a page's button: from the side the tile of the shown page reaches into it.</summary>
    public static readonly Vector2 sGuideMargin = new(-16, 14);

    public static FEBottomButton? sMain;
    static FEBottomButton() => Loop.Resetting += () => sMain = null;

    [Optional] public Node? vSelectBG, vSelectAlarm, vButtonTooltips, vBetaIcon, vTrainingEventIcon;
    [Optional] public BaseChristmasEvent? vChristmasEvent;
    /// <summary>By page.</summary>
    public float[] vSelectBGPos = [];
    /// <inheritdoc cref="vSelectBGPos"/>
    public List<UIUnderButton> vUnderButton = [];
    public Curve vMoveCurve = new((0, 0), (1, 1));
    public float vMoveDuration = 0.2f;
    public IconScale vIconScale = new();

    /// <summary>
    /// True from AnimateSelectMenu until the slide has ended or the bar is switched off or on.
    /// </summary>
    public bool AnimatingSelectMenu { get; set; }

    protected override void WhenCreated()
    {
        // A copy created while a first bar lives leaves sMain alone.
        if (!sMain) sMain = this;
    }

    protected override void WhenStarted()
    {
        if (ReferenceEquals(sMain, this)) Follow(GameUserData.Changed, UpdateDot);
    }

    protected override void WhenEnabled()
    {
        // A slide stopped halfway never reaches its last line, so the flag is lowered here by
        // hand; otherwise an alarm would wait for it without end.
        StopAll();
        AnimatingSelectMenu = false;
    }

    protected override void WhenDisabled() => AnimatingSelectMenu = false;

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(sMain, this)) sMain = null;
    }

    public void OnClickMenu(int pMenu)
    {
        if (GolfFront.sMain is { } front && front) front.OnClickStartMenu(pMenu);
    }

    /// <summary>At once.</summary>
    public void SelectMenu(EMainMenu pNewMenu)
    {
        ShowBadges();
        if (vChristmasEvent) vChristmasEvent.Init(GameConfig.get.aChristmas_Event_Clan_Battle_Opendate, GameConfig.get.aChristmas_Event_Clan_Battle_Closedate);
        vTrainingEventIcon.Show(IsActiveTrainingEvent());
        Select(pNewMenu, false);
    }

    /// <summary>The copy of the bar over other screens, which has no badges of its own.</summary>
    public void FakeSelectMenu(EMainMenu pNowMenu)
    {
        ShowBadges();
        Select(pNowMenu, true);
    }

    void ShowBadges() => vBetaIcon.Show(GameConfig.get.aClanBetaService == 1);

    public bool IsActiveTrainingEvent() => GameUserData.main.GetUserGameEvent(GameNetworkProtocol.eUSER_GAME_EVENT_TYPE.TRAINING_LV_BONUS) != null;

    /// <summary>
    /// The page needs an entry in vSelectBGPos, since the index is not checked here, whereas a
    /// missing button is just skipped.
    /// </summary>
    void Select(EMainMenu pMenu, bool pIsAnimated)
    {
        MoveTile(vSelectBGPos[(int)pMenu]);
        ToFront(pMenu, 1);
        for (var i = 0; i < vUnderButton.Count; i++)
            if (vUnderButton[i]) vUnderButton[i].SelectButton(i == (int)pMenu ? UNDER_BUTTON_STATE.SELECT : UNDER_BUTTON_STATE.NORMAL, vIconScale, pIsAnimated);
    }

    void ToFront(EMainMenu pMenu, float pLine)
    {
        if (Button(pMenu) is not { } button) return;
        button.SetLine(pLine);
        // The highest place puts the button last among its siblings, and the tooltips are moved
        // after it so that the button does not end up over them.
        button.Node.Place = int.MaxValue;
        if (vButtonTooltips) vButtonTooltips.Place = int.MaxValue;
    }

    /// <summary>
    /// None for a negative page, one beyond the list, or an empty or dead entry, so callers need
    /// just one test.
    /// </summary>
    UIUnderButton? Button(EMainMenu pMenu) => (int)pMenu < vUnderButton.Count && pMenu >= 0 && vUnderButton[(int)pMenu] is { } button && button ? button : null;

    void MoveTile(float pX)
    {
        if (vSelectBG) vSelectBG.LocalPosition = vSelectBG.LocalPosition with { X = pX };
    }

    public void AnimateSelectMenu(EMainMenu pOldMenu, EMainMenu pNewMenu)
    {
        if (!IsLive)
        {
            // A bar that nobody sees has nothing to slide, and callers wait for the end.
            if (pNewMenu != EMainMenu.ENone) SelectMenu(pNewMenu);
            return;
        }
        // Raised before the coroutine starts, so that a caller who checks right after this call
        // already sees a slide under way.
        AnimatingSelectMenu = true;
        Run(Slide(pOldMenu, pNewMenu));
    }

    IEnumerator Slide(EMainMenu pOldMenu, EMainMenu pNewMenu)
    {
        // Without a page on both sides there is no path to slide along, and just the flag is
        // lowered.
        if (pOldMenu != EMainMenu.ENone && pNewMenu != EMainMenu.ENone)
        {
            var (start, end) = (vSelectBGPos[(int)pOldMenu], vSelectBGPos[(int)pNewMenu]);
            ToFront(pNewMenu, 0);
            for (var elapsed = 0f; elapsed < vMoveDuration; elapsed += Clock.Delta)
            {
                var part = vMoveCurve.At(elapsed / vMoveDuration);
                // The tile is clamped between its two pages even if the curve overshoots, while
                // the button's line gets the raw value. Between 100 and 300, a curve value of 0.25
                // puts the tile at 150.
                MoveTile(float.Lerp(start, end, Math.Clamp(part, 0, 1)));
                if (Button(pNewMenu) is { } button) button.SetLine(part);
                yield return Wait.FrameEnd;
            }
            // The loop ends before it draws the full duration, so this sets the exact end position
            // and the icons' states. With a duration of zero it does the whole move.
            Select(pNewMenu, true);
        }
        AnimatingSelectMenu = false;
    }

    /// <summary>Points at the page where something waits.</summary>
    public void AlarmMenu(EMainMenu pMenu)
    {
        if (IsLive) Run(Alarm(pMenu));
    }

    IEnumerator Alarm(EMainMenu pMenu)
    {
        if (!vSelectAlarm) yield break;
        // Has to come before StandsAt, which looks the page up in vSelectBGPos.
        if (pMenu == EMainMenu.ENone)
        {
            vSelectAlarm.Active = false;
            yield break;
        }
        while (AnimatingSelectMenu) yield return null;
        // A mark that already shows at this page is left as it is, not switched off and on again.
        if (StandsAt(pMenu)) yield break;
        vSelectAlarm.Active = false;
        vSelectAlarm.LocalPosition = new(vSelectBGPos[(int)pMenu], vSelectAlarm.LocalPosition.Y, vSelectAlarm.LocalPosition.Z);
        vSelectAlarm.Active = true;
    }

    bool StandsAt(EMainMenu pMenu) => vSelectAlarm is { Active: true } alarm && Math.Abs(alarm.LocalPosition.X - vSelectBGPos[(int)pMenu]) < cSamePlace;

    public void ResetAlarmMenu(EMainMenu pMenu)
    {
        if (IsLive) Run(Reset());

        IEnumerator Reset()
        {
            // Judged a frame later by where the mark stands then; if it has moved to another page,
            // it stays.
            yield return null;
            if (pMenu != EMainMenu.ENone && StandsAt(pMenu)) vSelectAlarm.Show(false);
        }
    }

    /// <summary>New clubs come before clubs that can grow.</summary>
    public void UpdateDot()
    {
        var user = GameUserData.main;
        if (Button(EMainMenu.EGolfBags) is { } bags)
        {
            var hasNew = user.aGolfInven.GetNewClubCount() > 0;
            // A new club rules out both green cases: with two new clubs and a recommended upgrade,
            // the red dot shows alone. Without new clubs, a recommendation lights the green dot
            // and is also passed on as its second value.
            var isGood = !hasNew && user.aGolfInven.GetUpgradeRecommendClub() != null;
            bags.SetRedDot(hasNew);
            bags.SetGreenDot(!hasNew && (isGood || user.aGolfInven.GetUpgradableClubCount() > 0), isGood);
        }
        if (Button(EMainMenu.ESocialHub) is not { } hub) return;
        hub.SetGreenDot(false, false);
        hub.SetRedDot(user.aLobbyNews.Count > 0);
    }
}
