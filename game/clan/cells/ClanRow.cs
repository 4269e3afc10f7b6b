namespace TeeSurge;

/// <summary>One clan in a table or list: place or medal, emblem, name, flag and members, a value. What a list has no use for is hidden.</summary>
public class ClanRow : Component
{
    const int cMedals = 3;

    public Image vGround = null!, vMedal = null!;
    public Text vPlace = null!, vName = null!, vMembers = null!, vValue = null!;
    [Optional] public Image? vValueIcon;
    public ClanEmblemIcon vEmblem = null!;
    public NationFlag vFlag = null!;

    public ClanInfoData? aClan { get; private set; }

    /// <param name="place">From 1; 0 for a list without places.</param>
    /// <param name="value">Points or a total; hidden when empty.</param>
    /// <param name="own">The player's own clan shines.</param>
    public void Init(ClanInfoData clan, int place = 0, string value = "", bool own = false)
    {
        aClan = clan;
        vGround.Sprite = Assets.Load<Sprite>(own ? "row_own" : "row");
        vEmblem.Init(clan.aEmblemValues);
        vFlag.SetFlag(clan.aNationIconName);
        (vName.Value, vMembers.Value, vValue.Value) = (clan.aClanName, clan.aClanMemberCountText, value);
        vValue.Node.Parent.Show(value != "");
        ShowPlace(place);
    }

    public void Init(ClanInfoData clan, int place, long points, bool own = false) => Init(clan, place, Words.Of(points), own);

    void ShowPlace(int place)
    {
        vPlace.Show(place > 0);
        vMedal.Show(place is > 0 and <= cMedals);
        vPlace.Value = place > cMedals ? place.ToString() : "";
        if (place is > 0 and <= cMedals) vMedal.Sprite = Assets.Load<Sprite>($"medal_{place}");
    }
}
