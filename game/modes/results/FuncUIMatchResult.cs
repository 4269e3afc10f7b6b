using static TeeSurge.PassQuestPointSpecTable;

namespace TeeSurge;

/// <summary>What the result screens of all modes share.</summary>
public sealed class FuncUIMatchResult
{
    static FuncUIMatchResult? sInstance;
    public static FuncUIMatchResult GetInstance() => sInstance ??= new();

    /// <summary>The distance over ground, rounded to the given part of a metre before it becomes yards.</summary>
    public float GetYards(Vector3 pOrigin, Vector3 pLast, float pRound)
    {
        var line = GolfLine.GetInstance();
        var meters = line.Distance(line.ProjectionVector(pOrigin), line.ProjectionVector(pLast));
        return line.MeterToYard(MathF.Round(meters * pRound) / pRound);
    }

    /// <summary>What a win in this channel is worth on the pass.</summary>
    public int GetPassQuestPoint(bool pIsChamps, int pChannel)
    {
        var mission = (int)(pIsChamps ? PASS_MISSION_TYPE.CHAMPS_WIN : PASS_MISSION_TYPE.LEAGUE_WIN);
        foreach (var row in PassQuestPointSpecTable.get.aSpecs.Values)
            if (row.aMissionType == mission && row.aCondition1 == pChannel) return row.aGetPoint;
        return 0;
    }

    public string GetHoleParText(int pHole, int pPar, int pHoleCount)
    {
        string hole = Words.Of("Common_Hole"), par = Words.Of("HoleInType_Par");
        return pHoleCount < 1 ? $"{hole} {pHole} / {par} {pPar}" : $"{hole} {pHole}/{pHoleCount} - {par} {pPar}";
    }

    /// <summary>Hints at a play worth watching; the answer comes only if it was shown.</summary>
    public void CommunityRecommend(MatchResultMsg pResult, CommunityMessage? pPanel, Action pAnswer)
    {
        if (pResult is { aCommunityRecommend_touropen: { } opened, aCommunityMatchRecord_touropen: { } openedPlay }) CommunityLogic.vTourOpenMsg.Init(opened, openedPlay);
        else if (pResult is { aCommunityRecommend: { } recommend, aCommunityMatchRecord: { } play } && pPanel)
            pPanel.Init(CommunityMessage.MessageType.MatchResult, recommend, play, shown => { if (shown) pAnswer(); });
    }
}
