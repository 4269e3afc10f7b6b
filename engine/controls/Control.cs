namespace Engine;

/// <summary>Something that people operate.</summary>
public abstract class Control : Component
{
    public virtual bool Interactable { get; set; } = true;

    /// <summary>Interactable, and so is every group above.</summary>
    protected bool Usable
    {
        get
        {
            if (!Interactable || !IsLive) return false;
            for (var node = Node; node; node = node.Parent)
                if (node.Get<PanelGroup>() is { IsLive: true, Interactable: false }) return false;
            return true;
        }
    }

    /// <summary>Values that a layout or a copy takes over are no changes.</summary>
    private protected bool IsSilent => Node is null || Node.Root.mAsleep;
}
