namespace TeeSurge;

/// <summary>One former season of a clan: its division and place.</summary>
public sealed class ClanLeagueRecordItem : Component
{
    public Text vSeason = null!, vCenter = null!;
    public SpriteAtlas vAtlas = new("Clan");
    public Image vClanLeagueIcon = null!;
    public Node vNoneObj = null!, vSeasonObj = null!;

    /// <summary>The row shows a season that is over.</summary>
    public bool aIsCorrect { get; private set; }

    public void Init(ClanLeague? pRecord)
    {
        // The running season is no history yet.
        var running = pRecord != null && EventSpecTable.get.GetActiveEvent(GMEVENT.CLANLEAGUE)?.aEventIdx == pRecord.aSeason;
        aIsCorrect = pRecord != null && !running;
        Node.Active = !running;
        vSeasonObj.Show(pRecord != null);
        vNoneObj.Show(pRecord == null);
        if (pRecord == null) return;
        vSeason.Value = Words.Of("SurgePass_Main_season", pRecord.aSeason);
        vCenter.Value = Words.Of("Clan_Profile_Desc_Rank", pRecord.aFinalRank, StringBuilderUtil.get.GetPostfixOrdinal(pRecord.aFinalRank));
        ClanEmblemIcon.Draw(vClanLeagueIcon, vAtlas.GetSprite(new ClanMinimumLeagueInfo((int)pRecord.aDivision).GetSpriteName()));
    }
}
