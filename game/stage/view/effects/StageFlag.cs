using System.Collections;

namespace TeeSurge;

/// <summary>The pin with its flag, the ring that shows the cup, and the mark by which the flag is found from afar.</summary>
public partial class StageFlag : Component
{
    const float cFadeTime = 0.3f;
    // The mark's height is in units of the canvas, the others are metres above the cup.
    const float cMarkHeight = 90, cAboveFlag = 2.75f, cFlagHeight = 2.5f;
    /// <summary>The pole's width in metres, and how many units of the canvas it has from afar, where it would fall apart into dots.</summary>
    const float cStick = 0.048f, cLeastStick = 4;
    /// <summary>Metres between two points of a ball's way that swing the pole as the clip says.</summary>
    const float cFirmHit = 0.3f;

    public Animator vStageFlagAnim = null!;
    [Optional] public Animator? vHoleEffect;
    [Optional] public SpriteView? markUIRoot;
    /// <summary>Pole and cloth, and the pole alone.</summary>
    [Optional] public Node? vPole, vStick;
    /// <summary>What the camera looks at.</summary>
    public Node lookDir = null!;

    /// <summary>Degrees by which a struck pole leans away from where the ball came; the clip moves it.</summary>
    public float swing;

    float mMarkAlpha = 1;
    Routine? mFade;

    /// <summary>Taken out of the cup.</summary>
    public void FlagPickUp(bool pUp)
    {
        if (vStageFlagAnim.GetBool("IsPickUp") != pUp) vStageFlagAnim.Set("IsPickUp", pUp);
    }

    public void HoleEffect(bool pOn)
    {
        if (vHoleEffect && vHoleEffect.GetBool("IsPointing") != pOn) vHoleEffect.Set("IsPointing", pOn);
    }

    public void HitFlag(float pDirection, float pPower)
    {
        vStageFlagAnim.Trigger("isHit");
        vStageFlagAnim.Set("Direction", pDirection);
        vStageFlagAnim.Set("Power", pPower);
    }

    public void FlagHide() => TriggerInCup("isHoleIn");
    public void FlagReset() => TriggerInCup("Reset");

    // One that is taken out would keep it until it is back, and then go and come once more.
    void TriggerInCup(string pTrigger)
    {
        if (!vStageFlagAnim.GetBool("IsPickUp")) vStageFlagAnim.Trigger(pTrigger);
    }

    public void FlagMarkOnOff(bool pOn)
    {
        Stop(mFade);
        mFade = Run(Fade(mMarkAlpha, pOn ? 1 : 0));

        IEnumerator Fade(float from, float to)
        {
            for (var passed = 0f; passed < cFadeTime;)
            {
                yield return null;
                passed += Clock.Delta;
                mMarkAlpha = float.Lerp(from, to, Math.Clamp(passed / cFadeTime, 0, 1));
            }
        }
    }

    protected override void AfterFrame()
    {
        Lean();
        PlaceMark();
    }

    void Lean()
    {
        if (!vPole) return;
        var from = vStageFlagAnim.GetFloat("Direction") * MathF.Tau;
        var size = Math.Clamp(vStageFlagAnim.GetFloat("Power") / cFirmHit, 0.4f, 2);
        vPole.Rotation = Quaternion.CreateFromAxisAngle(new(-MathF.Cos(from), 0, MathF.Sin(from)), swing * size * MathF.PI / 180) * Node.Rotation;
    }

    /// <summary>The mark is as high on the screen from everywhere, and makes room for the flag itself.</summary>
    void PlaceMark()
    {
        if (!markUIRoot || !markUIRoot.Sprite || Camera.Main is not { } camera || !camera) return;
        var node = markUIRoot.Node;
        node.Position = Node.Position + new Vector3(0, cAboveFlag, 0);
        var away = Vector3.Dot(node.Position - camera.Node.Position, camera.Node.Forward);
        if (away <= 0) return;
        var unit = 2 * away * MathF.Tan(camera.FieldOfView * MathF.PI / 360) / 1920;
        node.Rotation = camera.Node.Rotation;
        node.LocalScale = new(cMarkHeight * unit * 100 / markUIRoot.Sprite.Size.Y);
        node.Position += node.Up * (cMarkHeight * unit / 2);
        if (vStick) vStick.LocalScale = vStick.LocalScale with { X = Math.Max(cStick, cLeastStick * unit), Z = Math.Max(cStick, cLeastStick * unit) };
        var flag = cFlagHeight / unit;
        markUIRoot.Color = Color.White.WithAlpha(mMarkAlpha * Math.Clamp(2 - 2 * flag / cMarkHeight, 0, 1));
    }
}
