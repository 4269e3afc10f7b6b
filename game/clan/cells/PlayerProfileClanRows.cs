namespace TeeSurge;

/// <summary>One season in the clan section of a golfer's profile. Row -1 is the running one.</summary>
public abstract class PlayerProfileClanRow : Component
{
    const int cNow = -1;

    public Text vSeason = null!;
    [Optional] public Image? vBG;

    /// <summary>The row shows a record.</summary>
    public bool aIsCorrect { get; private set; }

    /// <param name="pSeason">None without a record.</param>
    protected void Show(int? pSeason, GMEVENT pEvent, int pRow)
    {
        Node.Active = true;
        aIsCorrect = pSeason != null;
        var running = pRow == cNow ? pSeason ?? EventSpecTable.get.GetActiveEvent(pEvent)?.aEventIdx : null;
        vSeason.Value = running != null ? Words.Of("Clan_Playerprofile_NowSeaseon", running) : pSeason != null ? $"{Words.Of("Clan_Main_Season")} {pSeason}" : "-";
        if (vBG) vBG.Enabled = pRow % 2 == 0;
    }
}

/// <summary>A golfer's eagles, birdies and pars in a season of the clan battle.</summary>
public sealed class PlayerProfileClanMatchItem : PlayerProfileClanRow
{
    public Text vEagle = null!, vBirdie = null!, vPar = null!;

    public void Init(ClanBattleUserSeason? pRecord, int pRow)
    {
        Show(pRecord?.aSeason, GMEVENT.CLANBATTLE, pRow);
        vEagle.Value = Holes("HoleInType_Eagle", pRecord?.aEagles);
        vBirdie.Value = Holes("HoleInType_Birdie", pRecord?.aBirdies);
        vPar.Value = Holes("HoleInType_Par", pRecord?.aPars);
    }

    static string Holes(string pKey, int? pCount) => pCount == null ? "-" : $"{Words.Of(pKey).TrimEnd('!')} : {pCount}";
}

/// <summary>A golfer's points in a season of the clan league.</summary>
public sealed class PlayerProfileClanSeasonItem : PlayerProfileClanRow
{
    public Text vPoint = null!;
    public Image vIcon = null!;

    public void Init(ClanLeagueUser? pRecord, int pRow)
    {
        Show(pRecord?.aSeason, GMEVENT.CLANLEAGUE, pRow);
        vPoint.Value = pRecord == null ? "-" : Words.Of(pRecord.aPoint);
        vIcon.Show(pRecord != null);
    }
}
