using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

public static partial class CommunityLogic
{
    /// <summary>A play worth watching, which waits for its place in the lobby.</summary>
    public sealed class CommunityMsg
    {
        public CommunityRecommend? vRecommend { get; private set; }
        public MatchRecord? vMatchRecord { get; private set; }
        public bool vHasMessageByMenu { get; private set; }

        /// <summary>Lessons aren't interrupted, so what comes during one is dropped.</summary>
        public void Init(CommunityRecommend? pRecommend, MatchRecord? pRecord)
        {
            if (TutorialHooks.IsAny) return;
            (vRecommend, vMatchRecord) = (pRecommend, pRecord);
            vHasMessageByMenu = pRecommend != null && pRecord != null;
        }
    }

    /// <summary>Shown when a new tour opens.</summary>
    public static CommunityMsg vTourOpenMsg { get; private set; } = new();

    static CommunityLogic() => Loop.Resetting += () => vTourOpenMsg = new();
}
