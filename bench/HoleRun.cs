using TeeSurge.Tests;

namespace TeeSurge.Bench;

/// <summary>A hole as it is played: looked at from above, aimed, struck, and watched until the ball rests.</summary>
static class HoleRun
{
    /// <summary>Where the built content lies.</summary>
    public static void FindContent()
    {
        Assets.AddSource(new FolderSource(Path.Combine(Repository.Top, "out/content/builtin")));
        TableSource.aAssetFolder = Path.Combine(Repository.Top, "assets");
    }

    /// <param name="frame">Plays one frame, which belongs to the part of the hole that it is told; none while the scene opens.</param>
    public static void Play(int quality, Action<string?> frame)
    {
        Loop.Reset();
        Host.Quality = quality;
        Preferences.Set(AutoQualityDetect.cQualityPrefKey, quality); // or the game finds its own
        GameStart.Prepare();
        (StageSettings.aMap, StageSettings.aSeed) = (112, 1);
        StageEntry.aCurrent = PracticeEntry.Get();
        Scenes.Load("Stage");
        frame(null);
        var hole = Node.FindAny<ViewGolfHole>()!;
        var tour = Node.FindAny<GolfTour>()!;
        string? part = null;
        Until(() => CourseView.Current is { IsReady: true } || !Pause());
        Until(() => hole.aEnableShot);
        For(60);

        part = "dragging the marker";
        var (ball, aim) = (hole.GetBallPosition(), hole.mTargetInfo!.aSimulationTargetPos);
        for (var i = 0; i <= 90; i++)
        {
            var turned = Vector3.Transform(aim - ball, Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Sin(i * 0.1f) * 0.15f));
            var message = new AimMarkerMsg();
            message.SetUpdateInfo(new(1, 0), ball + turned * (0.8f + 0.2f * MathF.Cos(i * 0.07f)), i == 90);
            tour.OnRecvMsg(message);
            Next();
        }
        part = null;
        For(60);

        var view = new ToggleViewMsg();
        view.SetViewType(EViewType.EShot);
        tour.OnRecvMsg(view);
        Until(() => hole.aViewType != EViewType.ESky && hole.vUIDragBall.aInitialized);
        For(30);
        var shot = new BallDragMsg();
        shot.SetForceInfo(hole.mTargetInfo!.aSimulationTargetPos, default, new(0, 0, 1000), 1000, true, CHECK_AIM_STATUS.PERFECT, 0, new(0, -400));
        shot.SetArrowInfo(0, 1);
        tour.OnRecvMsg(shot);
        Until(() => hole.aIsShot);
        Until(() => !hole.aEnableShot);

        void Until(Func<bool> condition)
        {
            for (var i = 0; i < 3000 && !condition(); i++) Next();
        }
        void For(int frames)
        {
            for (; frames > 0; frames--) Next();
        }
        void Next() => frame(hole.vFadeScreen is { } fade && fade.GetBool("Active") ? "covered" : part ?? (hole.aIsShot ? "flight" : hole.aEnableShot ? hole.aViewType.ToString() : "between turns"));
    }

    /// <summary>The course's meshes are made on other threads, which a loop without drawing would outrun.</summary>
    static bool Pause()
    {
        Thread.Sleep(5);
        return true;
    }
}
