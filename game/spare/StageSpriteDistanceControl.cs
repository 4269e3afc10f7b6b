/*
 * On start it copies the source materials and hands each copy to the sprites below whose material
 * has the same name, so that fading doesn't touch the shared ones. Every frame the main camera's
 * distance then sets one alpha for all copies and one scale for all marks.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Fades marker pictures that the camera comes near to, and shrinks far ones.</summary>
public sealed class StageSpriteDistanceControl : Component
{
    public List<Material> srcMats = [];
    public Curve alphaCurv = new((0, 0), (1, 1)), scaleCurve = new((0, 0), (1, 1));
    public float alphaZeroDist, alphaMaxDist = 1, scaleDownEnd = 1, scaleDownLow = 1;
    public List<Node> markUIList = [];
    readonly List<Material> instMats = [];
    Camera? targetCam;
    bool mEnable;

    protected override void WhenStarted()
    {
        instMats.AddRange(srcMats.Select(m => new Material(m)));
        targetCam = Camera.Main;
        foreach (var sprite in Node.AllBelow<SpriteView>(true))
            if (sprite.Shared is { } shared && instMats.Find(m => m.Name == shared.Name) is { } own) sprite.Shared = own;
    }

    protected override void EachFrame()
    {
        if (!targetCam) return;
        var distance = Vector3.Distance(targetCam.Node.Position, Node.Position);
        // alphaMaxDist is a length that begins at alphaZeroDist: with 5 and 10, a distance of 10
        // hands 0.5 to Share.
        var alpha = alphaCurv.At(UIGradientUtils.Share((distance - alphaZeroDist) / alphaMaxDist));
        foreach (var material in instMats) material.Set("_Color", Color.White.WithAlpha(alpha));
        // The curve's 0 keeps a mark at full size and its 1 brings it to scaleDownLow.
        var grown = UIGradientUtils.Share(scaleCurve.At(UIGradientUtils.Share(distance / scaleDownEnd)));
        foreach (var mark in markUIList)
            if (mark) mark.LocalScale = new(float.Lerp(1, scaleDownLow, grown));
    }

    public void UpdateStart() => mEnable = true;
    public bool aIsUpdating => mEnable;

    public IEnumerator UpdateStop()
    {
        yield return null;
        mEnable = false;
    }
}
