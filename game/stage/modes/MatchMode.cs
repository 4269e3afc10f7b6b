namespace TeeSurge;

/// <summary>Golfers play one hole against each other, or one alone without a server.</summary>
public sealed class MatchMode : PlayMode
{
    /// <summary>Who wins often is asked to keep his account.</summary>
    internal static void CountWins(GolfTour pTour, GolfHole? pWinner)
    {
        if (pTour.GetControlGolfHole() is not { } own) return;
        if (pWinner == own) AccountBindNoticeMgr.instance.AddWinStreak();
        else AccountBindNoticeMgr.instance.ClearWinStreak();
    }

    public override void TakeResult(GolfHole? pWinner) => CountWins(aTour, pWinner);

    public override MatchKind For(TourInfo pTourInfo) =>
        pTourInfo.aChampionShipTour ? new ChampionshipMode() : pTourInfo.aMatchClanBattle != null ? new ClanBattleMode() : this;
}
