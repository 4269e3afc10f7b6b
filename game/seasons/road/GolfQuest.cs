/*
 * Answers which steps of the trophy road are taken or open, and opens the road's screen over the
 * Play page. The answers are static and read the user data afresh on each call, while the popup
 * belongs to the live instance in sMain. ShowTrophyQuest enters a sub page first and gives it
 * Leave as the way back, which closes the popup and refreshes the user panel.
 */
namespace TeeSurge;

/// <summary>The trophy road in the lobby: its steps, what can be taken, and its screen over the Play page.</summary>
public sealed class GolfQuest : Component
{
    /// <summary>
    /// A static field outlives its scene objects, so a reset has to clear it.
    /// </summary>
    static GolfQuest() => Loop.Resetting += () => sMain = null;

    public static GolfQuest? sMain { get; private set; }

    TrophyQuestPopup? mTrophyQuestPopup;

    protected override void WhenCreated() => sMain = this;

    protected override void WhenDestroyed()
    {
        // Clears only its own entry, since a newer instance may already have replaced it.
        if (ReferenceEquals(sMain, this)) sMain = null;
    }

    /// <summary>The player's road; none when the tables don't know it.</summary>
    public static QuestSpecSortedList? aRoad => GameUserData.main.aProfile?.aUserInfo is { } info && QuestSpecTable.get.GetQuestSpecSortedList(info.aQuestVersion) is { Count: > 0 } road ? road : null;

    public static int aMaxTrophies => GameUserData.main.aProfile?.aUserInfo?.aMaxTrophies ?? 0;

    /// <summary>
    /// Being listed is enough to count as taken; without any quest data nothing does.
    /// </summary>
    public static bool IsTaken(QuestSpec quest) => GameUserData.main.aTrophyQuests?.ContainsKey(quest.aQuestId) == true;
    /// <summary>
    /// Goes by the trophy maximum: at 500, an untaken step at 500 is open.
    /// </summary>
    public static bool IsOpen(QuestSpec quest) => quest.aTrophyCount <= aMaxTrophies && !IsTaken(quest);

    public static bool IsTropyQuestShowing() => sMain && sMain.mTrophyQuestPopup is { aActiveStatus: true } popup && popup && popup.Node.ActiveInTree;

    public static void ShowTrophyQuest()
    {
        if (!sMain || IsTropyQuestShowing()) return;
        if (aRoad == null)
        {
            UIPopupComm.MessageBox("", "Common_Request_Failed");
            return;
        }
        // A page that refuses to enter stops the opening; without a page the road opens directly.
        if (GolfFront.sMain is { vMenuPlay: { } page } && page && !page.EnterSub(() => sMain.Leave(page))) return;
        sMain.mTrophyQuestPopup = FrontPopupMgr.ShowTrophyRoad(sMain.Node);
        if (!sMain.mTrophyQuestPopup)
        {
            Logger.LogError("sMain.mTrophyQuestPopup is null!");
            return;
        }
        sMain.mTrophyQuestPopup.Init();
    }

    void Leave(MenuPlay page)
    {
        if (mTrophyQuestPopup) mTrophyQuestPopup.OnClickClose();
        page.LeaveSub();
        // Points for the season pass came with the bags.
        if (page.vUserInfo) page.vUserInfo.Init(false);
    }

    public static void UpdatePanel()
    {
        if (GolfFront.sMain is { vMenuPlay: { vUserInfo: { } panels } } && panels) panels.ShowTrophies();
    }
}
