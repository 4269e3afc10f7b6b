/*
 * Polls the unread number frame by frame and touches the badge when it differs from the last one
 * shown; starting at -1 makes even a first 0 set node and text.
 */
namespace TeeSurge.ClanChatSystem;

/// <summary>How many lines are new.</summary>
public sealed class ClanChatCount : Component
{
    const int cMostShown = 99;

    public Node vRoot = null!;
    public Text vCount = null!;
    long mShown = -1;

    protected override void EachFrame()
    {
        if (Loop.Quitting || !ClanChatNetwork.aExists || ClanChatNetwork.instance is not { aIsLoading: false } chat) return;
        var unread = GameUserData.main.aIsInClan ? Math.Max(0, chat.aUnread) : 0;
        if (unread == mShown) return;
        mShown = unread;
        vRoot.Active = unread > 0;
        vCount.Value = unread > cMostShown ? $"{cMostShown}+" : $"{unread}";
    }
}
