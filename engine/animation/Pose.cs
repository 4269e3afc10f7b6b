/*
 * Connects the tracks of clips to the values they write below a root node. The first use of a clip
 * looks up a slot for each track, and later writes go through that list by index. Restore gives
 * the slots their values back and forgets the lists, but keeps the slots.
 */
namespace Engine;

/// <summary>The values below a node that its clips write, with how they were before.</summary>
sealed class Pose(Node root)
{
    readonly Dictionary<(EngineObject, Member, int), Slot> mSlots = [];
    readonly Dictionary<Clip, Slot?[]> mClips = [];

    public void Write(Clip clip, float time, float weight)
    {
        var slots = Of(clip);
        for (var i = 0; i < slots.Length; i++)
            if (slots[i] is { IsGone: false } slot) clip.Tracks[i].Write(slot, time, weight);
    }

    public void BeginBlend(Clip clip)
    {
        foreach (var slot in Of(clip))
            if (slot is { IsGone: false }) slot.BeginBlend();
    }

    /// <summary>Gives everything its authored value back. What was missing is looked for again.</summary>
    public void Restore()
    {
        foreach (var slot in mSlots.Values)
            if (!slot.IsGone) slot.Restore();
        mClips.Clear();
    }

    /// <summary>
    /// A null stands for a track without a target and is remembered too, so its warning is not
    /// repeated on each write until Restore clears the list.
    /// </summary>
    Slot?[] Of(Clip clip) => mClips.TryGetValue(clip, out var known) ? known : mClips[clip] = FindAll(clip);
    Slot?[] FindAll(Clip clip) => [.. clip.Tracks.Select(t => Find(clip, t))];

    Slot? Find(Clip clip, Track track)
    {
        var node = root.Child(track.Path);
        EngineObject? owner = node is null || track.Component is null ? node : node.Get(track.Component);
        if (owner is null)
        {
            Log.Warning($"{root}: {clip.Name} finds no {track.Component?.Name ?? "node"} at \"{track.Path}\"");
            return null;
        }
        // Tracks of different clips that write the same part of a member share one slot.
        if (mSlots.TryGetValue((owner, track.Member, track.Part), out var known)) return known;
        return mSlots[(owner, track.Member, track.Part)] = Slot.Make(owner, track.Member, track.Part);
    }
}
