namespace TeeSurge;

/// <summary>What must be there before the first scene.</summary>
public static class GameStart
{
    static readonly string[] sGameScenes = ["Lobby", "Stage", "Preview"];

    public static void Prepare()
    {
        TypeRegistry.Current.Add(typeof(GameStart).Assembly);
        Scenes.Opening += BringManagers;
    }

    /// <summary>The loading screen brings the managers along; a scene that is opened past it lacks them.</summary>
    static void BringManagers(string pScene)
    {
        if (sGameScenes.Contains(pScene) && !GameManager.main) Layouts.Create("Prefab/Managers");
    }
}
