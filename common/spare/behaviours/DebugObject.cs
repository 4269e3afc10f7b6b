/*
 * Acts once at start: depending on action it switches the whole node off, hides just its MeshView
 * if it has one, or, for Static, does nothing.
 */
namespace TeeSurge;

/// <summary>Something for developers only.</summary>
public sealed class DebugObject : Component
{
    public enum ACTION { InactivateOnPlay, HideOnPlay, Static }

    public ACTION action;

    protected override void WhenStarted()
    {
        if (action == ACTION.InactivateOnPlay) Node.Active = false;
        if (action == ACTION.HideOnPlay && Node.Get<MeshView>() is { } view) view.Enabled = false;
    }
}
