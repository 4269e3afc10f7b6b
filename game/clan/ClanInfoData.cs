namespace TeeSurge;

/// <summary>One clan as the screens show it. What an editor may change is a copy, all else is read from the record each time.</summary>
public partial class ClanInfoData(Clan pClan)
{
    readonly Clan mClan = pClan;

    /// <summary>Shape and colour of the icon, shape and colour of the ground.</summary>
    public int[] mArrEmblem { get; } = [pClan.aEmblem01, pClan.aEmblem02, pClan.aEmblem03, pClan.aEmblem04];
    public ClanTendencyInfo aTendency { get; set; } = new(pClan.aCharacter);
    public ClanJoinTypeInfo aJoinType { get; set; } = new(pClan.aJoinType);
    public ClanMinimumLeagueInfo aClanLeague { get; set; } = new((int)pClan.aDivision);

    public int[] aEmblemValues => mArrEmblem;
    public long aClanID => mClan.aID;
    public string aClanName => mClan.aName ?? "";
    public int aNowMember => mClan.aMemNo;
    public int aMemberMax => mClan.aMemMax;
    /// <summary>Whoever leaves now is the last one.</summary>
    public bool aIsLastOne => mClan.aMemNo == 1;
    public string aClanMemberCountText => $"{(mClan.aMemNo == 0 ? 1 : mClan.aMemNo)}/{mClan.aMemMax}";
    public int aNation => mClan.aNation;
    public string aNationName => NationSpecTable.get.GetNationKey(mClan.aNation) is { } key ? Words.Of(key) : "";
    public string? aNationIconName => NationSpecTable.get.GetIconName(mClan.aNation);
    public long aPoint => mClan.aPoint;
    public string aPointText => Words.Of(mClan.aPoint);
    public string aBattlePointText => Words.Of(mClan.aBattlePoint);
    public string aIntroduce => mClan.aMsg ?? "";
    public string aSeasonText => $"{Words.Of("Clan_Main_Season")} {mClan.aSeason}";
    public eClanDivision aDivision => mClan.aDivision;
    public int aDivisionValue => (int)mClan.aDivision;
    public DateTime aRegDate => mClan.aRegDate;

    /// <summary>The league's replies know the running season; a clan's record only the one that it last took part in.</summary>
    public int aSeason
    {
        get
        {
            Logger.LogError("Dont't use this Season");
            return mClan.aSeason;
        }
    }
}
