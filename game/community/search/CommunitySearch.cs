/*
 * The page of plays found by a search. A new condition clears the old plays and asks the server
 * from the start; without one the page shows the last condition and the plays still held. Further
 * plays are asked for with vLastSearchCond, so this has to match the condition of the first
 * request; CommunitySearchPopup sees to that by storing it before it calls back.
 */
using System.Collections;
using static TeeSurge.CommunityLogic;

namespace TeeSurge;

/// <summary>What the player found among other golfers' plays.</summary>
public sealed class CommunitySearch : PlayListPage
{
    /// <summary>What the player looks for; 0 stands for all.</summary>
    public sealed class SearchCondition
    {
        public int vCourse, vHole, vScore;
        public List<int> vClubs = [];

        public SearchCondition() { }
        /// <summary>
        /// The clubs are copied into a list of their own, so a change to one condition leaves the
        /// other alone.
        /// </summary>
        public SearchCondition(SearchCondition pOther) => (vCourse, vHole, vScore, vClubs) = (pOther.vCourse, pOther.vHole, pOther.vScore, [.. pOther.vClubs]);
    }

    /// <summary>Course and hole, result, and the number of clubs.</summary>
    public Text vPlace = null!, vResult = null!, vClubs = null!;

    protected override int aTab => (int)PlayType.Search;

    /// <param name="pCondition">None shows what was found before, at the play that was watched.</param>
    public void Init(SearchCondition? pCondition)
    {
        Appear(true);
        ShowCondition(pCondition ?? vLastSearchCond);
        var mgr = CommunityPlayMgr.instance;
        var watched = mgr.vLastPlayKey;
        // Read and cleared at once, so a later opening doesn't jump to the same play again.
        mgr.vLastPlayKey = "";
        if (pCondition == null) Fill(GetPlayIndexByKey(aTab, watched));
        else Run(Find(pCondition));
    }

    public void Close() => Appear(false);

    void ShowCondition(SearchCondition pCondition)
    {
        var course = CommunitySearchPopup.CourseName(pCondition.vCourse);
        vPlace.Value = pCondition.vHole > 0 ? $"{course} {pCondition.vHole}" : course;
        vResult.Value = CommunitySearchPopup.ResultName(pCondition.vScore);
        // A single club shows its name if the table knows it; otherwise the number of clubs shows.
        // The line below hides it when there are none.
        vClubs.Value = pCondition.vClubs is [var only] && GolfClubSpecTable.get.GetSpec(only, 1) is { } club ? club.GetClubNameString() : Words.Of("Community_Clubs", pCondition.vClubs.Count);
        vClubs.Node.Parent.Show(pCondition.vClubs.Count > 0);
    }

    IEnumerator Find(SearchCondition pCondition)
    {
        using var hold = GameLock.Hold("Search_initCommunitySearch", this);
        if (hold == null) yield break;
        // The old plays go first, so the list stands empty while the answer is on its way.
        ClearCommunityPlay(PlayType.Search);
        Fill();
        if (Request(pCondition, 0) is { } reply) yield return FillFrom(reply, () =>
        {
            // Nothing is parsed from a failed answer, and false tells FillFrom so.
            if (reply.aCode != ERRCODE.NONE) return false;
            ParseSearchPacket(reply);
            return true;
        });
    }

    static HttpPacketCommunitySearch? Request(SearchCondition pCondition, long pBefore) =>
        HttpClient.main?.RequestCommunitySearch(pCondition.vCourse, pCondition.vHole, pCondition.vScore, [.. pCondition.vClubs], pBefore, null);

    /// <summary>
    /// Goes on from the lowest match number held, where the first request passes 0.
    /// </summary>
    protected override HttpPacket? RequestMore() => Request(vLastSearchCond, GetMinMatchIdx(aTab));
    protected override int Append(HttpPacket pReply) => AppendSearchPacket((HttpPacketCommunitySearch)pReply);

    public void OnClickSearch() => FrontPopupMgr.ShowCommunitySearchPopup(Init);

    public void Sample()
    {
        ShowSample(CommunityScreens.Plays());
        ShowCondition(new() { vCourse = 21, vScore = 3, vClubs = [1, 2, 3] });
    }
}
