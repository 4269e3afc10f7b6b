namespace TeeSurge;

public sealed partial class GameUserData
{
    const string cSelectedTour = "___SelectedTour";
    // Championships have channels of their own from here on.
    const int cFirstChampionship = 1000;

    /// <summary>Trophies by tour; a tour in it is open.</summary>
    public Dictionary<int, int> aUserTourDic { get; private set; } = [];
    public Dictionary<int, int> aUserTourTotalGameDic { get; private set; } = [];

    /// <summary>By tour, 1 when its trophy reward can be taken and 2 when it was.</summary>
    public Dictionary<int, int> aUserTourTrophyReward { get; private set; } = [];

    /// <summary>Quests of the trophy road whose reward was received.</summary>
    public Dictionary<int, bool>? aTrophyQuests { get; private set; }

    public int aMaxTour => aUserTourDic.Keys.Where(tour => tour < cFirstChampionship).Append(1).Max();

    public int aSelectedTour
    {
        get => GolfPlayerPref.GetGlobalPrefIntVal(cSelectedTour, 2);
        set => GolfPlayerPref.SetGlobalPrefIntVal(cSelectedTour, value);
    }

    /// <summary>The card clicked last, counted from zero.</summary>
    public int mLastSelectTour { get; set; } = -1;

    public int GetUserAllTourTrophy() => aUserTourDic.Values.Sum();

    public void UpdateUserTour(Dictionary<int, int> pTrophies, Dictionary<int, int> pGames)
    {
        foreach (var (tour, trophies) in pTrophies) aUserTourDic[tour] = trophies;
        foreach (var (tour, games) in pGames) aUserTourTotalGameDic[tour] = games;
    }

    public void UpdateUserTourTrophyReward(Dictionary<int, int> pStates)
    {
        foreach (var (tour, state) in pStates) aUserTourTrophyReward[tour] = state;
    }

    public void UpdateTrophyQuest(List<TrophyQuest>? pQuests)
    {
        if (pQuests == null) return;
        aTrophyQuests ??= [];
        foreach (var quest in pQuests) aTrophyQuests[quest.aQuestId] = true;
    }
}
