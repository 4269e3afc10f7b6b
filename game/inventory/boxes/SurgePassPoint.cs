namespace TeeSurge;

/// <summary>The season pass's points of a bag, and what the pass and events added to them.</summary>
public sealed class SurgePassPoint : Component
{
    public Text vTotal = null!;
    public Node vOneRow = null!, vTwoRows = null!;
    public Text vOneDesc = null!, vOneAmount = null!;
    public Text[] vTwoDesc = [], vTwoAmount = [];

    /// <param name="pPoints">The code is the sum, the count what events and the pass gave of it.</param>
    public void Init(RewardData? pPoints)
    {
        Node.Active = pPoints is { aCode: > 0 };
        vOneRow.Active = vTwoRows.Active = false;
        if (pPoints is not { aCode: > 0 }) return;
        vTotal.Value = Words.Of("BoxReward_PassPoint", pPoints.aCode);
        if (pPoints.aCount <= 0) return;
        var pass = NewGolfPassMgr.instance;
        var boost = GameUserData.main.aPassTierBuffPoint;
        if (boost == 0 || pass.GetTierBuff() < pass.GetCurrentTierIndex()) One("GolfBag_Anim_Promotion_Event", pPoints.aCount);
        else if (pPoints.aCount - boost < 1) One("GolfBag_Anim_Boost", boost);
        else
        {
            vTwoRows.Active = true;
            (vTwoDesc[0].Value, vTwoAmount[0].Value) = (Words.Of("GolfBag_Anim_Boost"), "+" + boost);
            (vTwoDesc[1].Value, vTwoAmount[1].Value) = (Words.Of("GolfBag_Anim_Promotion_Event"), "+" + (pPoints.aCount - boost));
        }
    }

    void One(string pKey, int pAmount)
    {
        vOneRow.Active = true;
        (vOneDesc.Value, vOneAmount.Value) = (Words.Of(pKey), "+" + pAmount);
    }
}
