namespace TeeSurge;

/// <summary>The films for one kind of shot.</summary>
public sealed class CamMovePhaseGroup
{
    public enum CamMovementType { OverPerfect, Over, Perfect, Normal }

    public CamMovementType type;
    public List<CamMovePhaseData> camMovePhaseDataList = [];
}

/// <summary>The films for shots that carry at least so many metres.</summary>
public sealed class CamMovePhaseData
{
    public int distanceMin;
    public List<CamMovePhaseListInfo> phaseLists = [];
}

/// <summary>One film, for what happens after the landing.</summary>
public sealed class CamMovePhaseListInfo
{
    public enum PhaseCat { Normal, Break, ChipIn, OB }

    public PhaseCat phaseCat;
    public List<StageCamPhaseData> Phase = [];
}

/// <summary>The film that a developer wants to see.</summary>
public sealed class TestPhaseData
{
    [TestMember] public CamMovePhaseGroup.CamMovementType movementType;
    [TestMember] public CamMovePhaseListInfo.PhaseCat phaseCat;
    /// <summary>Metres that the shot would carry.</summary>
    [TestMember] public int targetDist;
}

/// <summary>What the camera knows of a shot before it starts.</summary>
public sealed record CamPhaseDefineData(bool isScore = false, bool isCrossHole = false, bool isPerfect = false, bool isOB = false, bool isOverPower = false, float cullDirection = 0);

/// <summary>Places in the path.</summary>
public sealed record CamPhaseMoveData(int lastIndex = 0, int maxHeightIndex = 0, int boundFistIndex = 0, int boundLastIndex = 0);
