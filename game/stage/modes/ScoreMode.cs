namespace TeeSurge;

/// <summary>A hole played alone, whose strokes are then compared with those of others.</summary>
public abstract class ScoreMode : PlayMode
{
    public override bool aCountsStrokes => true;
    public override void TakeResult(GolfHole? pWinner) => MatchMode.CountWins(aTour, pWinner);
    public override bool Has(Component pPanel) => pPanel is not (UIEmoticonButton or UIShotGuideButton);

    /// <summary>The screen is made when it is first needed: few holes end with it.</summary>
    protected T GetResult<T>(T? pMade, string pLayout) where T : MatchResultScreen
    {
        if (pMade) return pMade;
        var place = aView.vUIMatchResult.Node;
        var screen = Layouts.Create(pLayout, place.Parent)!;
        screen.Place = place.Place + 1;
        return screen.Get<T>()!;
    }
}

/// <summary>A hole of a championship.</summary>
public sealed class ChampionshipMode : ScoreMode
{
    public override IUIMatchResultBase GetResult() => aView.vUIMatchResultChamps = GetResult(aView.vUIMatchResultChamps, "stage/result/champs");
}

/// <summary>A hole of a battle between clans.</summary>
public sealed class ClanBattleMode : ScoreMode
{
    public override IUIMatchResultBase GetResult() => aView.vUIMatchResultClan = GetResult(aView.vUIMatchResultClan, "stage/result/clan");
}
