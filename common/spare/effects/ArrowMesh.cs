/*
 * Fits an arrow model between two points. SetArrow works out length, heading and bend, places and
 * scales the node from them, and then passes the bend to Bend, which shows it as a still pose of
 * the clip.
 */
namespace TeeSurge;

/// <summary>An arrow between two points that bends away from its first heading.</summary>
public sealed class ArrowMesh : Component
{
    [Optional] public ClipPlayer? vArrowAnimation;
    public float vArrowLength = 20, vArrowMinLength = 5, vArrowCurveAngleLimit = 30, vArrowBendRotationFactor = 0.5f, vArrowBendScaleFactor = 0.5f;
    Vector3 mBaseScale = Vector3.One;

    protected override void WhenCreated()
    {
        if (!vArrowAnimation) vArrowAnimation = Node.Get<ClipPlayer>();
        if (!vArrowAnimation) Logger.LogError("vArrowAnimation is empty. - " + this);
        mBaseScale = Node.LocalScale;
    }

    protected override void WhenStarted() => Bend(0);

    /// <summary>-1 to 1; the clip holds the whole range, straight in its middle.</summary>
    void Bend(float pBend)
    {
        if (!vArrowAnimation) return;
        vArrowAnimation.Play();
        // The clip serves as a set of poses: at speed 0 it stays where NormalizedTime puts it,
        // with -1, 0 and 1 landing on 0, 0.5 and 1.
        vArrowAnimation.Speed = 0;
        vArrowAnimation.NormalizedTime = (pBend + 1) / 2;
    }

    public void SetArrow(Vector3 pStartPosition, Vector3 pEndPosition, float pStartDirectionY)
    {
        var way = pEndPosition - pStartPosition;
        var heading = MathUtil.GetDirectionY(way);
        var length = way.Length();
        Node.Active = length >= vArrowMinLength;
        if (!Node.Active) return;
        // Held at 1 or more, so a short way does not squeeze the arrow.
        var stretch = Math.Max(length / vArrowLength, 1);
        var bend = Math.Clamp(MathUtil.DegreeVector(pStartDirectionY, heading) / vArrowCurveAngleLimit, -1, 1);
        Node.Position = stretch > 1 ? pEndPosition : pStartPosition + Vector3.Transform(new(0, 0, -vArrowLength), Turn.FromAngles(new(0, heading, 0)));
        Node.Rotation = Turn.FromAngles(new(0, heading + bend * vArrowCurveAngleLimit * vArrowBendRotationFactor, 0));
        // mBaseScale is the scale from creation, so repeated calls do not multiply up. With the
        // default settings a way of 40 and a bend of 0.5 stretch Z by 2.25.
        Node.LocalScale = new(stretch * mBaseScale.X, mBaseScale.Y, mBaseScale.Z * (stretch + MathF.Abs(bend) * vArrowBendScaleFactor));
        Bend(bend);
    }
}
