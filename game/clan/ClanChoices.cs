namespace TeeSurge;

/// <summary>How ambitious a clan plays.</summary>
public sealed class ClanTendencyInfo(Clan_Tendency pTendency = Clan_Tendency.All)
{
    public Clan_Tendency aSelectTendency { get; private set; } = pTendency;

    public ClanTendencyInfo(int pTendency) : this((Clan_Tendency)pTendency) { }

    public void SetTendency(int pTendency) => SetTendency((Clan_Tendency)pTendency);
    public void SetTendency(Clan_Tendency pTendency) => aSelectTendency = pTendency;
    public int GetValue() => (int)aSelectTendency;
    public string GetText() => aSelectTendency is >= Clan_Tendency.All and <= Clan_Tendency.Low ? Words.Of($"Clan_PlayStyle_{GetValue() + 1}_Btn") : "";
}

/// <summary>Who may join a clan.</summary>
public sealed class ClanJoinTypeInfo(Clan_Jointype pJoinType = Clan_Jointype.None)
{
    public Clan_Jointype aSelectJoinType { get; private set; } = pJoinType;

    public ClanJoinTypeInfo(int pJoinType) : this((Clan_Jointype)pJoinType) { }

    public void SetJoinType(int pJoinType) => SetJoinType((Clan_Jointype)pJoinType);
    public void SetJoinType(Clan_Jointype pJoinType) => aSelectJoinType = pJoinType;
    public int GetValue() => (int)aSelectJoinType;

    public string GetText() => aSelectJoinType switch
    {
        Clan_Jointype.Confirm => Words.Of("Clan_SignUp_Accept_Btn"),
        Clan_Jointype.Auto => Words.Of("Clan_SignUp_Free_Btn"),
        _ => "",
    };
}

/// <summary>A division of the clan league.</summary>
public sealed class ClanMinimumLeagueInfo(int pDivision = (int)eClanDivision.DIVISION_1)
{
    const int cDivisions = 9;

    public eClanDivision aSelectClanLeague { get; private set; } = (eClanDivision)pDivision;

    bool IsDivision => GetIdx() is >= 0 and < cDivisions;

    public void SetLeague(int pDivision) => aSelectClanLeague = (eClanDivision)pDivision;
    public int GetValue() => (int)aSelectClanLeague;
    public int GetIdx() => GetValue() - (int)eClanDivision.DIVISION_1;
    public string GetText() => IsDivision ? Words.Of($"Division_{GetValue()}") : "";
    public string GetSpriteName() => IsDivision ? $"clan_league_icon_{GetIdx() + 1:00}" : "";
}
