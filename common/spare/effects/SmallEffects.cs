/*
 * Holds four components that share no state: a light setter, a billboard, an underline for marked
 * text and a flag about the back key. The light is set at creation and again whenever UpdateLight
 * is called, while the billboard and the underline are brought up to date in EachFrame. The flag
 * is static, so it belongs to no instance and keeps its value until it is set again or
 * Loop.Resetting clears it.
 */
namespace TeeSurge;

/// <summary>Sets ambient and direct light together.</summary>
public sealed class RenderLight : Component
{
    public float vBrightness = 1;
    public Color vAmbientLight = new(0.5f, 0.5f, 0.5f), vDiffuseLight = Color.White;

    public Node aTransform => Node;
    public Light? aMainLight => Node.Get<Light>();

    protected override void WhenCreated() => UpdateLight();

    /// <summary>
    /// Has to be called after a change to the fields, since nothing here watches them. On a node
    /// without a Light only the ambient part takes effect.
    /// </summary>
    public void UpdateLight()
    {
        Surroundings.Ambient = vAmbientLight * vBrightness;
        if (aMainLight is { } light) light.Color = vDiffuseLight * vBrightness;
    }
}

/// <summary>Always faces a camera.</summary>
public sealed class BillboardObject : Component
{
    [Optional] public Camera? vCamera;

    protected override void WhenStarted() => Node.LocalScale = new(-1, 1, -1);

    protected override void EachFrame()
    {
        if (vCamera) Node.LookAt(vCamera.Node.Position);
    }
}

/// <summary>Underlines a text from its first "&gt;" to its last "&lt;", which is what stands between two tags.</summary>
public sealed class UIUnderLine : Component
{
    public Text vText = null!;
    public Rect vLineRectTransform = null!;
    public int underlineStart = -1, underlineEnd = -1;

    bool IsPossible => vText && vLineRectTransform && underlineStart >= 0 && underlineStart <= vText.Value.Length
        && underlineEnd >= 0 && underlineEnd <= vText.Value.Length && underlineStart < underlineEnd;

    protected override void WhenStarted() => vLineRectTransform.Node.Active = IsPossible;

    protected override void EachFrame()
    {
        // In "a>Hi<b" the first '>' is at 1 and the last '<' at 4, so the line spans CharacterX[1]
        // to CharacterX[4]. If a sign is missing, its index keeps the earlier value.
        int start = vText.Value.IndexOf('>'), end = vText.Value.LastIndexOf('<');
        if (start >= 0) underlineStart = start;
        if (end >= 0) underlineEnd = end;
        if (!IsPossible) return;
        vLineRectTransform.Node.Active = true;
        var places = vText.CharacterX;
        // IsPossible measures against the text, not against this array, so the larger index is
        // checked here before both reads.
        if (underlineEnd >= places.Length) return;
        float x1 = places[underlineStart], x2 = places[underlineEnd];
        vLineRectTransform.Position = vLineRectTransform.Position with { X = (x1 + x2) / 2 };
        vLineRectTransform.Size = vLineRectTransform.Size with { X = MathF.Abs(x1 - x2) };
    }
}

/// <summary>Remembers over all scenes that somebody else answers the back key.</summary>
public sealed class InputOverride : Component
{
    /// <summary>
    /// Being static, this hooks the reset once, however many instances there are.
    /// </summary>
    static InputOverride() => Loop.Resetting += () => aIsOverrideBackButton = false;
    public static bool aIsOverrideBackButton { get; set; }

    protected override void WhenCreated()
    {
        Logger.Log("Awake() - " + this);
        Node.Keep(Node);
    }
}
