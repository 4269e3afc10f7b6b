namespace TeeSurge;

/// <summary>One golfer in a table or list: place or medal, face, name, a second line, a value.</summary>
public sealed class GolferRow : Component
{
    const int cMedals = 3;
    const float cAlone = 16;

    public Image vGround = null!, vMedal = null!;
    public Text vPlace = null!, vName = null!, vNote = null!, vValue = null!;
    /// <summary>The caller fills it, since each record names its picture in its own way.</summary>
    public CommonUserSlot vFace = null!;
    /// <summary>How far above the row's lower edge the name ends if there is a second line.</summary>
    public float vAboveNote = 48;

    /// <param name="place">From 1; 0 for none.</param>
    /// <param name="own">The player's own row shines.</param>
    public void Init(int place, string name, string note = "", string value = "", bool own = false)
    {
        vGround.Sprite = Assets.Load<Sprite>(own ? "row_own" : "row");
        vMedal.Show(place is > 0 and <= cMedals);
        vPlace.Show(place > cMedals);
        if (place is > 0 and <= cMedals) vMedal.Sprite = Assets.Load<Sprite>($"medal_{place}");
        vPlace.Value = place.ToString();
        (vName.Value, vNote.Value, vValue.Value) = (name, note, value);
        if (vName.Node.Rect is { } area) area.LowerOffset = area.LowerOffset with { Y = note == "" ? cAlone : vAboveNote };
    }
}
