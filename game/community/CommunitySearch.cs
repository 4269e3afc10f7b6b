namespace TeeSurge;

/// <summary>The search among other golfers' plays.</summary>
public partial class CommunitySearch : Component
{
    /// <summary>What the player looks for; 0 stands for all.</summary>
    public sealed class SearchCondition
    {
        public int vCourse, vHole, vScore;
        public List<int> vClubs = [];

        public SearchCondition() { }
        public SearchCondition(SearchCondition pOther) => (vCourse, vHole, vScore, vClubs) = (pOther.vCourse, pOther.vHole, pOther.vScore, [.. pOther.vClubs]);
    }
}
