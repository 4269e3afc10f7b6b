namespace TeeSurge;

/// <summary>A place of the lobby's camera, how the camera comes there, and where it strolls afterwards.</summary>
public sealed class LobbyCamMoveData : Component
{
    public enum PosType { CamInit, SelectModPage, Menu0, Menu1, Menu2, Menu3, Menu4, Intro, SelectStagePage, Match }

    public PosType posType;
    public float fovTarget = 60, fogMin = 1, fogMax = 100;
    /// <summary>Seconds; the second is how long callers wait.</summary>
    public float moveDuration = 3, callBackTime = 1;
    public Curve moveTransitCurve = new((0, 0), (1, 1)), rotTransitCurve = new((0, 0), (1, 1)), fovTransitCurve = new((0, 0), (1, 1)), fogTransitCurve = new((0, 0), (1, 1));
    [Optional] public Node[] vStayTarget = [];
    public float vStayWeight = 0.8f;
    /// <summary>Seconds for a metre.</summary>
    public float vStayDuration = 20;
    /// <summary>The part of the move after which the stroll begins.</summary>
    public float vStayStart = 0.25f;
}
