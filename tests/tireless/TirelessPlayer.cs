/*
 * Drives the player from frame to frame. Next keeps the pace, lets Watch and the comparison look
 * at the game, and then advances mSteps, a single nested iterator, by one step. Play chooses a
 * round by the active scene, and rounds that tap something end in Use, which picks a spot by
 * weight, notes it and judges whether the tap changed what can be seen. The random numbers come
 * from the seed in the settings. mPressed, mUnmoved and mElsewhere are shared with the lobby and
 * stage parts.
 */
using System.Diagnostics;
using System.Reflection;
using System.Text;

namespace TeeSurge.Tests;

/// <summary>
/// Plays the real game on its own server without a plan: taps what can be hit, seldom used things first, drags, goes back, strikes balls.
/// <c>tests/tireless/play.sh SEED MINUTES</c> lets him play; it explains what he reports.
/// </summary>
sealed partial class TirelessPlayer : IPlayer
{
    /// <summary>
    /// Taps in a row without effect before a fault, and the number of frames of which one is drawn.
    /// </summary>
    const int cDeadTaps = 14, cDrawn = 20;

    /// <summary>
    /// Markup, quotes and another script are among them, so that fields and the places that show
    /// their text meet more than plain names.
    /// </summary>
    static readonly string[] sTyped = ["Mia", "Tee time", "Tee Surge", "서준", "12", "x", "<b>Mia", "'; --"];

    readonly PlayerSettings mSettings;
    readonly PlayerReport mReport;
    readonly Watch mWatch;
    readonly Books mBooks;
    readonly BadLine? mBadLine;
    readonly Hands mHands;
    readonly Random mRandom;
    readonly IEnumerator<bool> mSteps;
    readonly long mBegan = Stopwatch.GetTimestamp();
    readonly Dictionary<string, double> mPressed = [];
    /// <summary>
    /// mDue is the real time at which the next frame should come; mElsewhere is when a wait for a
    /// scene or the lobby began, 0 if none runs.
    /// </summary>
    double mDue, mNextSummary = 60, mElsewhere;
    int mActions, mUnmoved;
    bool mEnded;

    public IDevice Device => mHands.Device;

    /// <summary>
    /// Seconds on the real clock since the start. Clock.RealNow is the game's own time; the length
    /// of the run is measured by this one.
    /// </summary>
    double Real => Stopwatch.GetElapsedTime(mBegan).TotalSeconds;

    public TirelessPlayer(IDevice window, PlayerSettings settings)
    {
        (mSettings, mHands, mRandom, mReport) = (settings, new(window), new(settings.Seed), new(settings.Folder));
        (mWatch, mBooks) = (new(mReport) { HasTrouble = settings.Trouble > 0 }, new(mReport, settings.Store ?? Host.DataFolder));
        if (settings.Trouble > 0) (mBadLine = new(mReport, settings.Trouble, settings.Seed)).Begin();
        // These hooks belong to the classes, not to an instance, so a later player would take them
        // over from this one.
        ViewGolfHole.Struck = Strike;
        WiredCall.Made = Remember;
        // Runs nothing yet: Play begins with the first MoveNext in Next.
        mSteps = Play().GetEnumerator();
        mReport.Line($"=== {DateTime.Now:HH:mm:ss} seed {settings.Seed}");
    }

    /// <summary>A layout may name the class itself or one that it comes from.</summary>
    void Remember(MethodInfo method)
    {
        // Goes up the base classes while they know the method, and records the call under each
        // name, so Weight finds it whichever class a layout used.
        for (var type = method.ReflectedType; type != null && Calls.Find(type, method.Name) != null; type = type.BaseType) mReport.Calls.Add($"{type.Name}.{method.Name}");
    }

    public void Next()
    {
        if (mEnded) return;
        // Now and then one is drawn, so that what can't be drawn is noticed.
        Host.DrawsFrames = Clock.Frame % cDrawn == 0;
        // Lateness is forgiven beyond 0.1 s. At pace 1 a frame takes 16.7 ms, so after a stall of
        // 2 s about six frames are rushed, not 120.
        mDue = Math.Max(mDue, Real - 0.1) + 1 / 60.0 / mSettings.Pace;
        if (mDue - Real > 0.004) Thread.Sleep((int)((mDue - Real) * 1000));
        if (Scenes.Active != "Stage") mIsPlaying = false;
        mReport.SavePicture();
        mWatch.Frame();
        CompareNowAndThen();
        // Last of the looks and steps, so Watch judges the frame before the player changes it.
        mSteps.MoveNext();
        if (Real > mNextSummary)
        {
            mNextSummary = Real + 60;
            Summary();
        }
        if (Real > mSettings.Minutes * 60) End();
    }

    void End()
    {
        // Set first, so a frame that still comes after Quit does nothing.
        mEnded = true;
        Summary();
        mReport.Line("=== ended in time");
        mWatch.Dispose();
        Host.Quit();
    }

    void Summary()
    {
        mReport.Line($"--- {DateTime.Now:HH:mm:ss} game {Clock.RealNow / 60:0.0} min, real {Real / 60:0.0} min, {mActions} taps, {mShots} shots, "
            + $"{mHoles} holes, {mHomes} times home, {mBooks.Compared} compared, {mReport.Uses.Count} controls, {Process.GetCurrentProcess().WorkingSet64 / 1e6:0} MB");
        mReport.SaveUses();
    }

    IEnumerable<bool> Play()
    {
        while (true)
        {
            foreach (var s in Scenes.Active == "Stage" ? Stage() : Scenes.Active == "Lobby" ? Lobby() : Elsewhere()) yield return s;
            if (Scenes.Active != "Launch" && mRandom.Next(60) == 0) mBadLine?.Disturb();
            // Costs a frame even if the round yielded nothing; without it such rounds would spin
            // here and the game would stand still.
            yield return true;
        }
    }

    /// <summary>A loading scene asks for something only when it can't go on.</summary>
    IEnumerable<bool> Elsewhere()
    {
        if (mElsewhere == 0) mElsewhere = Clock.RealNow;
        foreach (var s in Hands.Pause(1.5)) yield return s;
        // The scene came during the pause; the wait is over and must not count for the next one.
        if (Scenes.Active is "Lobby" or "Stage")
        {
            mElsewhere = 0;
            yield break;
        }
        var spots = Hands.Spots();
        if (Clock.RealNow - mElsewhere > 120)
        {
            mReport.Fault("stuck", $"{Scenes.Active} for two minutes; {spots.Count} buttons");
            mElsewhere = Clock.RealNow;
        }
        // Loading gets 6 s before buttons are tapped, and again after a fault, which restarts the
        // wait.
        if (spots.Count > 0 && Clock.RealNow - mElsewhere > 6) foreach (var s in Use(spots)) yield return s;
    }

    /// <summary>Until input is free again, but not for ever.</summary>
    static IEnumerable<bool> Settle()
    {
        // Ends after 12 s even if the lock stays, so a forgotten lock can't stop him here.
        for (var end = Clock.RealNow + 12; (GameLock.GetInstance().aIsLock || Watch.Waiting > 0) && Clock.RealNow < end;) yield return true;
    }

    /// <summary>All that can be read or seen.</summary>
    static string Look()
    {
        // Two of these are compared to see whether a tap did something. Positions aren't part of
        // it, so mere movement doesn't show.
        StringBuilder text = new(Watch.Where());
        foreach (var item in Watch.Items())
            if (item.Graphic is Text words && item.Alpha > 0.5f) text.Append(words.Value);
            else if (item.Graphic is Image { Sprite: { } sprite }) text.Append(sprite.Name);
        return text.ToString();
    }

    /// <summary>Taps one of these.</summary>
    IEnumerable<bool> Use(List<Hands.Spot> spots)
    {
        // Controls that quit are taken out of the caller's list, so the run can't end by a tap.
        spots.RemoveAll(s => IsEnd(s.Name));
        if (spots.Count == 0) yield break;
        var spot = Choose(spots);
        mPressed[spot.Name] = Clock.RealNow;
        mReport.Uses[spot.Name] = mReport.Uses.GetValueOrDefault(spot.Name) + 1;
        mActions++;
        // Relies on a colon in the name; the part after it is logged.
        mReport.Step($"{spot.Name.Split(':')[1]}@{spot.Point.X:0},{spot.Point.Y:0}");
        // Taken before the tap, since the node may be gone afterwards.
        var (before, lines, isText) = (Look(), mWatch.Lines, spot.Node.Get<InputField>() is not null);
        foreach (var s in mHands.Tap(spot.Point)) yield return s;
        if (isText)
        {
            mHands.Device.Type(sTyped[mRandom.Next(sTyped.Length)]);
            foreach (var s in Hands.Pause(0.3)) yield return s;
        }
        foreach (var s in Hands.Pause(0.3 + mRandom.NextDouble() * 1.2)) yield return s;
        // Now and then the next tap comes before the answer.
        if (mRandom.Next(6) > 0) foreach (var s in Settle()) yield return s;
        // Any new line in the log also counts as an effect, even if the picture is the same.
        mUnmoved = Look() == before && lines == mWatch.Lines ? mUnmoved + 1 : 0;
        if (mUnmoved == cDeadTaps) mReport.Fault("dead", $"{cDeadTaps} taps without any effect ({Watch.Where()})", Names(spots));
    }

    static string Names(List<Hands.Spot> spots) => string.Join('\n', spots.Select(spot => spot.Name));

    Hands.Spot Choose(List<Hands.Spot> spots)
    {
        var weights = spots.ConvertAll(Weight);
        // A weighted draw: with weights 4, 1 and 5 and a draw of 4.5, the first leaves 0.5, the
        // second -0.5, so the second is taken. The last spot catches rounding errors.
        var at = mRandom.NextDouble() * weights.Sum();
        for (var i = 0; i < spots.Count - 1; i++)
            if ((at -= weights[i]) <= 0) return spots[i];
        return spots[^1];

        // The first rule that fits decides. Final controls stay at almost nothing for Minutes * 40
        // seconds, two thirds of the run.
        double Weight(Hands.Spot spot)
        {
            // A control never tapped counts as tapped at -99, long enough ago for both limits
            // below.
            var ago = Clock.RealNow - mPressed.GetValueOrDefault(spot.Name, -99);
            // Rows of a list share their weight.
            var same = spots.Count(other => other.Name == spot.Name);
            // After a tap a wanted control falls back to its usual weight for 6 s, so what it
            // opened can be used.
            if (!IsGrave(spot.Name) && mSettings.Must?.IsMatch(spot.Name) == true && ago > 6) return 500.0 / same;
            if (!IsGrave(spot.Name) && mSettings.Focus?.IsMatch(spot.Name) == true && ago > 25) return 12.0 / same;
            // Whoever has left his clan or deleted his game can't see the rest any more.
            if (IsFinal(spot.Name) && Real < mSettings.Minutes * 40) return 1e-9;
            var uses = mReport.Uses.GetValueOrDefault(spot.Name);
            // What nobody has ever called comes first, though its name may be that of its neighbour.
            var isNew = Hands.CallsOf(spot.Node).Any(call => !mReport.Calls.Contains($"{call.ReflectedType!.Name}.{call.Name}"));
            if (isNew) return (IsGrave(spot.Name) ? 0.5 : 4) / (1 + uses) / same;
            // Falls quickly with use: 1 for an unused control, about 0.04 after nine taps.
            var seldom = Math.Pow(1 + uses, -1.4) / same;
            return seldom * (IsGrave(spot.Name) ? 0.08 : mSettings.Avoid?.IsMatch(spot.Name) == true ? 0.02 : LeadsToMatch(spot.Name) ? 5 : 1);
        }
    }

    static bool Ends(string name, params string[] ends) => Array.Exists(ends, name.EndsWith);
    static bool Has(string name, params string[] parts) => Array.Exists(parts, name.Contains);

    /// <summary>It would end the game.</summary>
    static bool IsEnd(string name) => name.Contains("quit", StringComparison.OrdinalIgnoreCase) && !Has(name, "Stay", "Close", "Cancel");
    static bool LeadsToMatch(string name) => Ends(name, "/Match", "/Play", "/Tours", "/Go", "/Enter", "/Again", "Rematch");
    /// <summary>
    /// Leaving or dissolving a clan isn't grave as well, so late in the run those weigh like other
    /// controls, while deleting the account stays rare.
    /// </summary>
    static bool IsFinal(string name) => Has(name, "Option_Account/Delete", "Buttons/Leave", "Buttons/Dissolve");
    /// <summary>
    /// Grave controls are excluded from Must and Focus, so a broad pattern can't push him into
    /// them.
    /// </summary>
    static bool IsGrave(string name) => Has(name, "Delete", "Logout", "SignOut", "Language", "Account", "Link");
}
