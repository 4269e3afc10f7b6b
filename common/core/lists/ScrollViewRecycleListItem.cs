namespace TeeSurge;

/// <summary>A row's view in a recycling list; it shows the data of its index.</summary>
public class ScrollViewRecycleListItem : Component
{
    [State] public int aRecycleListIndex { get; set; }

    public Vector2 aAnchoredPosition
    {
        get => Node.Rect!.Position;
        set => Node.Rect!.Position = value;
    }
}
