/*
 * Holds the entry fee, prizes, trophies and rules of play of one tour, built from one of three
 * kinds of row. Normal tours fill everything; championship and clan battle rows share a private
 * constructor that sets the rules only, and championships then add fee and prize. Each constructor
 * also fixes aGameMode, and the wind is brought to the same unit in all of them. Apart from
 * aRuleArrowSpeed, nothing can be set after construction.
 */
namespace TeeSurge;

/// <summary>What a player enters to play a match. Championship and clan battle tours hold the rules of play only.</summary>
public sealed class GolfTourSpec
{
    public enum ETEE_TYPE { Lady = 1, Regular, Champion }

    public int aTour { get; private init; }
    public string aTourName { get; private init; } = "";
    public string aTitleImgName { get; private init; } = "";

    /// <summary>Five places, 0 where there is no course; none for tours whose holes come from stages.</summary>
    public List<int>? aCourses { get; private init; }

    public int aEntryFee { get; private init; }
    public int aPrize { get; private init; }
    public int aClanPoint { get; private init; }
    public int aWinningTrophy { get; private init; }
    /// <summary>
    /// Stored as a positive number and subtracted by GetTrophies, which stops at 0: 10 trophies
    /// less 20 gives 0.
    /// </summary>
    public int aLosingTrophy { get; private init; }
    /// <summary>
    /// Caps what a win can add, but takes nothing away. With 100 here and 30 for a win, 90 becomes
    /// 100, while 120 stays 120.
    /// </summary>
    public int aMaxTrophy { get; private init; }
    public int aRuleTee { get; private init; }

    /// <summary>Whole units of wind, for every kind of tour.</summary>
    public int aRuleWindMin { get; private init; }
    public int aRuleWindMax { get; private init; }

    /// <summary>
    /// Can be changed after loading, and the change is seen by everyone who holds this spec.
    /// </summary>
    public int aRuleArrowSpeed { get; internal set; }
    public int aArrowIdx { get; private init; }
    public int aRuleSpin { get; private init; }
    public int aTourOpenTrophy { get; private init; }
    public string aTabColor { get; private init; } = "";
    public string aTopColor { get; private init; } = "";
    public string aBGColor { get; private init; } = "";

    /// <summary>The box for reaching the most trophies.</summary>
    public int aTrophyReward { get; private init; }

    public GameNetworkProtocol.GAMEMODE aGameMode { get; private init; }
    /// <summary>
    /// Judges by the number alone, not by aGameMode.
    /// </summary>
    public bool IsChampionShipTour => aTour >= GolfTourSpecTable.cChampionShipChannelStart;

    /// <summary>The golfer's trophies of this tour after a match in it.</summary>
    public int GetTrophies(int pBefore, bool pWon) => pWon ? Math.Max(pBefore, Math.Min(aMaxTrophy, pBefore + aWinningTrophy)) : Math.Max(0, pBefore - aLosingTrophy);

    public GolfTourSpec(GolfTourData pRow)
    {
        aTour = pRow.aTour;
        aTourName = pRow.aTourName;
        aTitleImgName = pRow.aTitleImage;
        aCourses = [pRow.aCourse1, pRow.aCourse2, pRow.aCourse3, pRow.aCourse4, pRow.aCourse5];
        aEntryFee = pRow.aEntryFee;
        aPrize = pRow.aPrize;
        aClanPoint = pRow.aCClanPoint;
        aWinningTrophy = pRow.aWinningTrophy;
        aLosingTrophy = pRow.aLosingTrophy;
        aMaxTrophy = pRow.aMaxTrophy;
        aRuleTee = pRow.aRuleTee;
        aRuleWindMin = pRow.aRuleWindMin;
        aRuleWindMax = pRow.aRuleWindMax;
        aRuleArrowSpeed = pRow.aRuleArrowSpeed;
        aArrowIdx = pRow.aArrowIdx;
        aRuleSpin = pRow.aRuleSpin;
        aTourOpenTrophy = pRow.aGoalTrophy;
        aTabColor = pRow.aTabColor;
        aTopColor = pRow.aTopColor;
        aBGColor = pRow.aBGColor;
        aTrophyReward = pRow.aTrophyReward;
        aGameMode = GameNetworkProtocol.GAMEMODE.TOUR;
    }

    /// <summary>
    /// The private constructor runs first and leaves fee and prize at 0; the body then fills them
    /// from the row.
    /// </summary>
    public GolfTourSpec(ChampionshipTourData pRow) : this(pRow, GameNetworkProtocol.GAMEMODE.CHAMSSINGLE) => (aEntryFee, aPrize) = (pRow.aEntryFee, pRow.aPrize);

    public GolfTourSpec(ClanBattleTourData pRow) : this(pRow, GameNetworkProtocol.GAMEMODE.CLANBATTLE) { }

    /// <summary>
    /// What is not set here keeps its default: aCourses is null, texts are empty, and trophies, fee
    /// and prize are 0. Callers must check aCourses before use.
    /// </summary>
    GolfTourSpec(EventTourData pRow, GameNetworkProtocol.GAMEMODE pMode)
    {
        aTour = pRow.aTour;
        aRuleTee = pRow.aRuleTee;
        // These rows hold thousandths of a unit. The integer division drops the rest, so 2500
        // becomes 2.
        aRuleWindMin = pRow.aRuleWindMin / 1000;
        aRuleWindMax = pRow.aRuleWindMax / 1000;
        aRuleArrowSpeed = pRow.aRuleArrowSpeed;
        aArrowIdx = pRow.aRuleArrowIdx;
        aRuleSpin = pRow.aRuleSpin;
        aGameMode = pMode;
    }

    /// <summary>
    /// The same number as in GolfMapSpec, so it can be used to look up a hole.
    /// </summary>
    public static int GetKey(int pCourse, int pHole) => GolfMapSpec.GetKey(pCourse, pHole);
}
