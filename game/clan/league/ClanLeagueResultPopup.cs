/*
 * Shows the final table of a league week, with the own clan's division, place and emblem above it.
 * Init finds the own clan's result in the leagues, then joins leagues and clans by clan number
 * into rows and scrolls to the own one.
 */
namespace TeeSurge;

/// <summary>How a week of the clan league has ended.</summary>
public sealed class ClanLeagueResultPopup : BasePopup
{
    public Text vSeason = null!, vDivisionText = null!, vRank = null!;
    public Image vDivisionIcon = null!;
    public ClanEmblemIcon vEmblem = null!;
    public ListState vList = null!;

    /// <param name="own">The player's clan.</param>
    public void Init(int season, List<Clan> clans, List<ClanLeague> leagues, long own)
    {
        vSeason.Value = Words.Of("BE_ClanMatch_Result_Season", season);
        var mine = leagues.Find(league => league.aClanID == own);
        // If the own clan has no result in this week, place and emblem are hidden and the table
        // stands alone.
        vRank.Show(mine != null);
        vEmblem.Show(mine != null);
        if (mine != null)
        {
            ClanMinimumLeagueInfo division = new((int)mine.aDivision);
            vDivisionText.Value = division.GetText();
            ClanEmblemIcon.Draw(vDivisionIcon, new SpriteAtlas("Clan").GetSprite(division.GetSpriteName()));
            vRank.Value = StringBuilderUtil.get.GetPlace(mine.aFinalRank);
            if (clans.Find(clan => clan.aID == own) is { } clan) vEmblem.Init(new ClanInfoData(clan).aEmblemValues);
        }
        ActivePopup();
        Node? ownRow = null;
        // Rows keep the order in which the leagues are given; nothing is sorted here. A result
        // whose clan isn't among the clans gets no row.
        vList.Fill([.. from league in leagues let clan = clans.Find(clan => clan.aID == league.aClanID) where clan != null select (league, clan)], (row, item) =>
        {
            row.Get<ClanRow>()!.Init(new(item.clan), item.league.aFinalRank, item.league.aPoint, item.league.aClanID == own);
            if (item.league.aClanID == own) ownRow = row;
        });
        // Stays null if the own clan has no row, and the list isn't scrolled then.
        if (ownRow is { } found) vList.ScrollTo(found);
    }

    public void Sample()
    {
        var league = ClanScreens.League();
        Init(6, league.vClans!, league.vClanLeagues!, 2);
    }
}
