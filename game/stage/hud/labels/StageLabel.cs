namespace TeeSurge;

/// <summary>A label that follows a point of the course on the screen.</summary>
public abstract class StageLabel : Component
{
    public Rect root = null!;
    /// <summary>The area in which it moves.</summary>
    public Rect baseRect = null!;

    /// <summary>A ball right beside the cup isn't in it.</summary>
    public static string ToPin(int pYards) => Words.Of("DistanceYard", pYards < 1 ? "<1" : pYards);

    /// <summary>How far it is up or down; level ground needs no word.</summary>
    public static void ShowHeight(Text pText, Image pArrowUp, Image pArrowDown, int pFeet, bool pUp)
    {
        pText.Value = pFeet == 0 ? "" : Words.Of("BE_Distance_FT", pFeet);
        pArrowUp.Node.Active = pFeet != 0 && pUp;
        pArrowDown.Node.Active = pFeet != 0 && !pUp;
    }

    public void SetMarkerPos(Vector3 pPosition)
    {
        if (!root || !baseRect || Camera.Main is not { } camera) return;
        var point = camera.ToScreen(pPosition);
        if (point.Z <= 0) Leave();
        else if (Canvas.ToLocal(baseRect.Node, new(point.X, point.Y)) is { } place) Put(place);
    }

    /// <summary>The point is behind the camera. Most labels stay where they were.</summary>
    protected virtual void Leave() { }

    protected virtual void Put(Vector2 pPlace) => root.Node.LocalPosition = new(pPlace, 0);
}
