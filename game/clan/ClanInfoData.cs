namespace TeeSurge;

/// <summary>One clan as the screens show it.</summary>
public partial class ClanInfoData(Clan pClan)
{
    readonly Clan mClan = pClan;

    /// <summary>Shape and colour of the icon, shape and colour of the ground.</summary>
    public int[] mArrEmblem { get; } = [pClan.aEmblem01, pClan.aEmblem02, pClan.aEmblem03, pClan.aEmblem04];

    public long aClanID => mClan.aID;
    public string aClanName => mClan.aName ?? "";
}
