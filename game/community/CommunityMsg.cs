using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

public static partial class CommunityLogic
{
    /// <summary>A play worth watching, which waits for its place in the lobby.</summary>
    public sealed class CommunityMsg
    {
        public CommunityRecommend? vRecommend { get; private set; }
        public MatchRecord? vMatchRecord { get; private set; }
        /// <summary>Until the Play page has been shown.</summary>
        public bool vHasMessageByMenu { get; private set; }

        /// <summary>Lessons aren't interrupted, so what comes during one is dropped.</summary>
        public void Init(CommunityRecommend? pRecommend, MatchRecord? pRecord)
        {
            if (TutorialHooks.IsAny) return;
            (vRecommend, vMatchRecord) = (pRecommend, pRecord);
            vHasMessageByMenu = HasMessage();
            if (pRecommend != null) Logger.Log($"CommunityMsg Init vRecommend.aMatchIdx = {pRecommend.aMatchIdx}");
        }

        public bool HasMessage() => vRecommend != null && vMatchRecord != null;
        public void Clear()
        {
            ClearMessage();
            ClearMessageByMenu();
        }

        public void ClearMessage() => (vRecommend, vMatchRecord) = (null, null);
        public bool HasMessageByMenu() => vHasMessageByMenu;
        public void ClearMessageByMenu() => vHasMessageByMenu = false;
    }

    /// <summary>In the lobby: the play that a new tour brought, else today's.</summary>
    public static void ShowHint()
    {
        var (type, message) = vTourOpenMsg.HasMessage() ? (CommunityMessage.MessageType.TourOpen, vTourOpenMsg) : (CommunityMessage.MessageType.Lobby, vLobbyMsg);
        if (!message.HasMessage() || UIPrefabLoader.instance is not { } screens || !screens || screens.Get_Community_Message() is not { } bubble || !bubble) return;
        bubble.Init(type, message.vRecommend, message.vMatchRecord, wanted =>
        {
            if (wanted && GolfFront.sMain is { } front && front) front.JumpToCommunity(0.3f);
        });
        message.Clear();
    }
}
