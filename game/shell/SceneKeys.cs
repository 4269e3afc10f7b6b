namespace TeeSurge;

/// <summary>For developers: F1 to F3 open the loading screen, the lobby and the stage.</summary>
public sealed class SceneKeys : Component
{
    protected override void EachFrame()
    {
        if (!Host.Developer || GameManager.main is not { } game) return;
        if (Input.Down(Key.F1)) game.ChangeScene(SceneEState.ELoading);
        if (Input.Down(Key.F2)) game.ChangeScene(SceneEState.EFront);
        if (Input.Down(Key.F3)) game.ChangeScene(SceneEState.EStage);
    }
}
