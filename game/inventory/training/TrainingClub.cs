namespace TeeSurge;

/// <summary>The card of a club that shows how far it is trained in place of its cards.</summary>
public sealed class TrainingClub : Component
{
    /// <summary>In place of a level to look at.</summary>
    public const int cOwnLevel = -1;

    public GolfBagItem vCard = null!;
    public Text vLevel = null!, vImpactLevel = null!;
    /// <summary>It is in one of the places.</summary>
    [Optional] public Node? vTraining;
    /// <summary>Under the level; a missing club has a text in its place.</summary>
    [Optional] public Node? vPlate;

    GolfCustomClub? mClub;

    public GolfCustomClub? GetClub() => mClub;

    public void SetEmpty()
    {
        mClub = null;
        Node.Active = false;
    }

    /// <summary>In a list to choose from.</summary>
    /// <param name="pIsLock">The player lacks it.</param>
    /// <param name="pLevel">The training level to show.</param>
    public void UpdateClubForSelectPopup(GolfCustomClub pClub, bool pIsLock, Action<GolfCustomClub>? pClick, int pLevel = cOwnLevel)
    {
        Build(pClub, pIsLock, pClick, pLevel);
        vTraining.Show(GameUserData.main.aTraining.GetSlotByClubCode(pClub.aClubCode) >= 0);
    }

    /// <summary>In its place, or in a show.</summary>
    public void UpdateClubForSlot(GolfCustomClub pClub, Action<GolfCustomClub>? pClick = null)
    {
        Build(pClub, false, pClick);
        vTraining.Show(false);
    }

    public void UpdateForLevelUp(GolfCustomClub pClub) => UpdateClubForSlot(pClub);

    void Build(GolfCustomClub pClub, bool pIsLock, Action<GolfCustomClub>? pClick, int pLevel = cOwnLevel)
    {
        mClub = pClub;
        vCard.InitClub(pClub, pIsLock, true, false, pClick, GOLFBAG_CLUB_TYPE.MINE, pIsTraining: true);
        if (pIsLock) vCard.vClubType.Show(false); // its tour stands there
        vLevel.Value = pClub.aLevel.ToString();
        vLevel.Node.Parent.Show(!pClub.aIsDefaultClub && !pIsLock);
        vImpactLevel.Node.Parent.Show(!pIsLock);
        vPlate.Show(!pIsLock);
        var level = pLevel == cOwnLevel ? pClub.aImpactLevel : pLevel;
        vImpactLevel.Value = pClub.aMaxImpactLevel > 0 && level >= pClub.aMaxImpactLevel ? Words.Of("Shop_Max") : Words.Of("Info_Lv", level);
    }
}
