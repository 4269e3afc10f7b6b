namespace TeeSurge;

/// <summary>A division in the overview: its emblem and the gems that it brings, the first time or every week.</summary>
public sealed class RankingInfoItem : Component
{
    public Image vIconDivision = null!, vPerkIcon = null!;
    public Text vTextRewards = null!;
    public Node vEffectNext = null!, vComingSoon = null!, vHere = null!;
    /// <summary>The player's face on the own division.</summary>
    public CommonUserSlot vMyDivision = null!;

    public int aDivision { get; private set; }

    public void Init(GolfLeagueSpec pSpec, bool pIsMine, bool pIsNext, int pMaxDivision)
    {
        aDivision = pSpec.aDivision;
        GolfRanking.SetDivisionUI(null, vIconDivision, pSpec);
        var isFirst = pSpec.aDivision > pMaxDivision && pSpec.aAchieveDivisionGem > 0;
        var gems = isFirst ? pSpec.aAchieveDivisionGem : pSpec.aDivisionGem;
        vPerkIcon.Sprite = Assets.Load<Sprite>(isFirst ? "gems_1" : "gem");
        vTextRewards.Value = gems > 0 ? Words.Of(gems) : "-";
        vEffectNext.Active = pIsNext && pSpec.aLock < 1;
        vComingSoon.Active = pSpec.aLock > 0;
        vHere.Active = pIsMine;
        vMyDivision.Show(pIsMine);
        if (pIsMine) vMyDivision.Init(GameUserData.main.aProfile, false);
    }
}
