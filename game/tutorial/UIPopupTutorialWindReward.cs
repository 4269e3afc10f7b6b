using System.Collections;

namespace TeeSurge;

/// <summary>Claims the gems for the lesson on wind.</summary>
public sealed class UIPopupTutorialWindReward : BasePopup
{
    public Text vTextRewardGem = null!;

    /// <summary>What the server has granted.</summary>
    public int aAddGem { get; private set; }

    public void Init()
    {
        GameLock.GetInstance().GetLock(Node.Name);
        aAddGem = 0;
        vTextRewardGem.Value = UIPopupTutorialWind.RewardText;
        ActivePopup();
        Run(Request());
    }

    public void Sample()
    {
        vTextRewardGem.Value = UIPopupTutorialWind.RewardText;
        ActivePopup();
    }

    IEnumerator Request()
    {
        yield return null;
        if (GameNetworkManager.sMain is { } network && network) network.vHttpClient.RequestTutorialReward((code, packet) => OnReply(code, packet.vAddGem));
        else OnReply(ERRCODE.DBERROR, 0);
    }

    internal void OnReply(ERRCODE pCode, int pAddGem)
    {
        if (!this) return;
        GameLock.GetInstance().ReleaseLock(Node.Name);
        if (pCode == ERRCODE.NONE)
        {
            aAddGem = pAddGem;
            return;
        }
        OnClickClose();
        var texts = LocalizingTable.get;
        UIPopupComm.MessageBox(texts.GetLocalizingText("Wind_Tutorial_Reward_Error").Replace("{0}", ((int)pCode).ToString()),
            pTitle: texts.GetLocalizingText("Common_Notice"), pButtonText: texts.GetLocalizingText("Common_OK_Button"));
    }

    public override void OnClickOK() => OnClickClose();

    public override void OnClickClose()
    {
        base.OnClickClose();
        GameLock.GetInstance().ReleaseLock(Node.Name);
        var gems = aAddGem;
        aAddGem = 0;
        if (gems > 0 && RewardEffectMgr.instance is { } effects && effects) effects.ShowRewardEffectDefault(gems, GameNetworkProtocol.REWARD_TYPE.GEM);
    }

    protected override void WhenDestroyed() => GameLock.GetInstance().ReleaseLock(Node.Name);
}
