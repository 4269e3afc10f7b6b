namespace Engine;

/// <summary>Runs a clip and writes its pose once a frame, after all updates.</summary>
public abstract class PosePlayer : Component
{
    Pose? mPose;
    Clip? mClip;
    float mTime, mTold, mBlend, mBlended;

    /// <summary>The first picture of a clip is its beginning.</summary>
    bool mFresh;

    public float Speed { get; set; } = 1;

    /// <summary>How often the clip has run; grows past 1, also when it doesn't loop.</summary>
    [State] public float NormalizedTime { get => mTime / Length; set => mTime = mTold = value * Length; }

    float Length => mClip is { Length: > 0 } clip ? clip.Length : 1;
    internal Pose Pose => mPose ??= new(Node);

    protected override void WhenEnabled() => Animation.Add(this);

    private protected void Begin(Clip? clip, float blend)
    {
        mClip = clip;
        mTime = 0;
        mTold = -1;
        mFresh = true;
        mBlend = mBlended = 0;
        if (clip is null || blend <= 0) return;
        mBlend = blend;
        Pose.BeginBlend(clip);
    }

    /// <summary>Takes the pose in which the clip begins at once instead of at the end of the frame.</summary>
    public void WriteFirst()
    {
        if (!mFresh) return;
        Advance(0);
        mFresh = true;
    }

    /// <summary>Moves on in time and writes the pose.</summary>
    internal abstract void Advance(float delta);

    private protected void Advance(float delta, float? fixedPlace)
    {
        if (mFresh) delta = 0;
        mFresh = false;
        mTime += delta * Speed;
        mBlended += delta;
        if (mClip is not { } clip) return;
        if (fixedPlace is { } place) mTime = place * Length;
        var time = !clip.Loop || clip.Length <= 0 ? Math.Clamp(mTime, 0, clip.Length) : mTime - MathF.Floor(mTime / clip.Length) * clip.Length;
        if (clip.Events.Length > 0) Tell(clip);
        Pose.Write(clip, time, mBlended < mBlend ? mBlended / mBlend : 1);
    }

    /// <summary>Queues the events that were passed since the last picture.</summary>
    void Tell(Clip clip)
    {
        var rounds = clip.Loop && clip.Length > 0 ? (int)Math.Min(mTime / clip.Length, int.MaxValue) : 0;
        for (var round = clip.Loop && clip.Length > 0 ? (int)Math.Max(0, mTold / clip.Length) : 0; round <= rounds; round++)
            foreach (var e in clip.Events)
                if (e.At + round * clip.Length is var at && at > mTold && at <= mTime) Animation.Tell(Node, e);
        mTold = Math.Max(mTold, mTime);
    }
}

/// <summary>The part of the frame in which animators and clip players write their poses.</summary>
static class Animation
{
    static readonly List<PosePlayer> sPlayers = [];
    static readonly List<(Node Node, Clip.Event Event)> sEvents = [];

    public static void Add(PosePlayer player)
    {
        if (!sPlayers.Contains(player)) sPlayers.Add(player);
    }

    public static void Tell(Node node, Clip.Event e) => sEvents.Add((node, e));

    public static void Write()
    {
        sPlayers.RemoveAll(p => !p.IsLive);
        for (var i = 0; i < sPlayers.Count; i++)
            if (sPlayers[i] is { IsLive: true, mDoomed: false } player) player.Advance(Clock.Delta);
        for (var i = 0; i < sEvents.Count; i++)
        {
            var (node, e) = sEvents[i];
            if (node && !node.mDoomed) node.Send(e.Method, e.Argument);
        }
        sEvents.Clear();
    }
}
