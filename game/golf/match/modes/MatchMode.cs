namespace TeeSurge;

/// <summary>Golfers play one hole against each other, or one alone without a server.</summary>
public sealed class MatchMode : PlayMode
{
    public override PlayMode For(TourInfo pTourInfo) =>
        pTourInfo.aChampionShipTour ? new ChampionshipMode() : pTourInfo.aMatchClanBattle != null ? new ClanBattleMode() : this;
}
