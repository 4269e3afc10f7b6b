namespace TeeSurge;

public enum PAD_TYPE { V1, V2 }

/// <summary>One look of the pad's corners.</summary>
public sealed class UIStageAimPadItem
{
    public Node vRoot = null!;
    /// <summary>From the upper right one on, clockwise, and what lies behind them.</summary>
    public Image[] vAimImages = [], vAimBGImage = [];

    Vector2[]? mAtRest;

    internal Vector2[] AtRest => mAtRest ??= [.. vAimImages.Select(image => image.Node.Rect!.Position)];
}

/// <summary>Another form of the pad: four corners that close in on the middle until the pull is right, and spread beyond it.</summary>
public sealed partial class UIStageAimPad
{
    const float cFullPower = 100 / 120f;
    static readonly Vector2[] sCorners = [new(1, 1), new(1, -1), new(-1, -1), new(-1, 1)];

    /// <summary>For each <see cref="PAD_TYPE"/>; the settings of play choose one.</summary>
    public UIStageAimPadItem[] vTypes = [];
    public Color vNormalColor = new(1, 1, 1, 141 / 255f), vAlphaColor = new(1, 1, 1, 20 / 255f);
    /// <summary>How the corners spread beyond full power.</summary>
    public Curve vScaleCurve = new((0, 0), (1, 1));
    public float vMaxDegree = 30, vMaxPowerDivineValue = 2, vPadRotMultiply = 3, vCornerDistance = 150;

    internal PAD_TYPE vPadType { get; set; } = (PAD_TYPE)GameConfig.get.aPadUIType;

    /// <summary>Shows a drag by the corners; it leans with its angle.</summary>
    public void SetAimUI(float pDegree, float pCurrentDistance, float pSourceDistance, float pMinDistance, float pMaxDistance)
    {
        var look = vTypes[(int)vPadType];
        look.vRoot.Active = true;
        vMoveAbleRectTr.Active = false;
        padRoot.LocalAngles = new(0, 0, vPadRotMultiply * pDegree);
        var farthest = MathF.Floor(pMaxDistance * (1 + MathF.Tan(float.DegreesToRadians(vMaxDegree))));
        var spread = MathF.Abs(MathF.Tan(float.DegreesToRadians(pDegree)) * pCurrentDistance);
        float away;
        Color corner, behind;
        if (pCurrentDistance < pSourceDistance)
        {
            var t = Part(pCurrentDistance, pMinDistance, pSourceDistance);
            (away, corner, behind) = (1 - t, Color.Lerp(vAlphaColor, vNormalColor, t), vNormalColor);
        }
        else
        {
            away = Math.Clamp(vScaleCurve.At(Part(pCurrentDistance, pSourceDistance, farthest)), 0, 1) / vMaxPowerDivineValue;
            corner = behind = vGradient.At(float.Lerp(cFullPower, 1, Part(pCurrentDistance, pSourceDistance, pMaxDistance)));
        }
        for (var i = 0; i < look.vAimImages.Length; i++)
        {
            look.vAimImages[i].Node.Rect!.Position = look.AtRest[i] + sCorners[i] * (spread + vCornerDistance * away);
            look.vAimImages[i].Color = corner;
        }
        foreach (var image in look.vAimBGImage) image.Color = behind;

        static float Part(float value, float from, float to) => Math.Clamp((value - from) / Math.Max(1, to - from), 0, 1);
    }
}
