namespace TeeSurge;

/// <summary>While a pin bag opens and a quest pass runs: how much more the bag pass puts into it.</summary>
public sealed class PassLeatherBag : Component
{
    const int cBagPass = 1;

    /// <summary>For who holds the pass, and for who doesn't.</summary>
    public Node[] vPassBG = [];
    public Text[] vPassDesc = [];

    public void Init()
    {
        var pass = GolfPassMgr.main;
        var times = PassSpecTable.get.GetSpec(cBagPass)?.GetBuffValue((int)ePASSBUFFTYPE.PIN_BAG_REWARD_TIMES) ?? 0;
        Node.Active = pass.aSeasonType == SeasonType.Old && times > 0;
        if (!Node.Active) return;
        var look = pass.IsActivePass1() ? 0 : 1;
        for (var i = 0; i < vPassBG.Length; i++) vPassBG[i].Active = i == look;
        vPassDesc[look].Value = Words.Of(look == 0 ? "Pass_Purchase_Popup_Pass1_Pinbag_Double" : "Pass_Purchase_Popup_Pass1_Pinbag_Double2", times);
    }
}
