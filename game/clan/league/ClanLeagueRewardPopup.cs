/*
 * Lists what each division grants, from the highest number down. The popup makes one
 * ClanLeagueRewardItem per spec and hands the clan only to the row of its own division. That row
 * takes the non-null clan as the sign to stand out, and the list scrolls to it.
 */
namespace TeeSurge;

/// <summary>What each division grants a clan, the highest above.</summary>
public sealed class ClanLeagueRewardPopup : BasePopup
{
    public ListState vList = null!;

    public void Init(ClanInfoData? clan)
    {
        ActivePopup();
        Node? mine = null;
        vList.Fill([.. ClanLeagueSpecTable.get.aSpecs.Values.OrderByDescending(spec => spec.aLeagueID)], (row, spec) =>
        {
            // Without a clan the left side is null and equals no division, so no row is marked and
            // the list isn't scrolled.
            var isOwn = clan?.aDivisionValue == spec.aLeagueID;
            row.Get<ClanLeagueRewardItem>()!.Init(spec, isOwn ? clan : null);
            if (isOwn) mine = row;
        });
        if (mine is { } found) vList.ScrollTo(found);
    }

    public void Sample() => Init(ClanScreens.Clan(1));
}

/// <summary>
/// One division's row. The clan given to Init doubles as a flag: it selects the background, the
/// effect and the emblem, and null means that the division isn't the player's.
/// </summary>
public sealed class ClanLeagueRewardItem : Component
{
    public Image vBG = null!, vDivisionImg = null!;
    public Text vDivisionText = null!, vMemberText = null!, vTrophyText = null!;
    /// <summary>A way up leads to every division but the last; the own clan's calls.</summary>
    public Node vTrophyObj = null!, vUpArrow = null!, vNextEffect = null!, vCommingSoon = null!;
    public ClanEmblemIcon vEmblem = null!;

    /// <summary>Three divisions each.</summary>
    public Color vAmaColor = new(0.16f, 0.5f, 0.22f), vProColor = new(0.1f, 0.38f, 0.72f), vLegendColor = new(0.46f, 0.22f, 0.72f);

    /// <summary>
    /// The arms are tried in order, so each needs only its upper bound: DIVISION_3 takes the first
    /// colour, DIVISION_4 fails there and takes the second, DIVISION_7 falls through to the last.
    /// </summary>
    Color getDivisionColor(int division) => (eClanDivision)division switch { < eClanDivision.DIVISION_4 => vAmaColor, < eClanDivision.DIVISION_7 => vProColor, _ => vLegendColor };

    /// <param name="clan">The player's, in its own division.</param>
    public void Init(ClanLeagueSpec spec, ClanInfoData? clan)
    {
        ClanMinimumLeagueInfo division = new(spec.aLeagueID);
        ClanEmblemIcon.Draw(vDivisionImg, new SpriteAtlas("Clan").GetSprite(division.GetSpriteName()));
        vBG.Sprite = Assets.Load<Sprite>(clan != null ? "row_own" : "row");
        (vDivisionText.Value, vMemberText.Value, vTrophyText.Value) = (division.GetText(), spec.aMaxClanMember.ToString(), $"+{spec.aAddClanPoint}");
        vDivisionText.Color = getDivisionColor(spec.aLeagueID);
        vTrophyObj.Active = spec.aAddClanPoint > 0;
        vCommingSoon.Active = spec.aLockImage != 0;
        // DIVISION_9 is the top, with nothing above to point at.
        vUpArrow.Active = spec.aLeagueID != (int)eClanDivision.DIVISION_9;
        vNextEffect.Active = clan != null;
        vEmblem.Show(clan != null);
        if (clan != null) vEmblem.Init(clan.aEmblemValues);
    }
}
