using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The clan page of a player without a clan: some that would like to have him.</summary>
public sealed partial class ClanMainNonMember : ClanOffers
{
    public int vRecommandItemCount = 10;
    public Text vCreateCost = null!;
    /// <summary>The second one while clans are being tried out.</summary>
    public Node[] vClanTitle = [];
    public ClanGuide vGuide = null!;

    protected override int PageSize => vRecommandItemCount;

    protected override void WhenStarted() => vCreateCost.Value = Words.Of(ClanRules.cFounding);

    public void Init()
    {
        for (var i = 0; i < vClanTitle.Length; i++) vClanTitle[i].Active = i == (GameConfig.get.aClanBetaService != 0 ? 1 : 0);
        StopAll();
        Run(LoadList());
    }

    IEnumerator LoadList()
    {
        if (HttpClient.main is not { } server) yield break;
        if (aCount == 0) vList.Load();
        var reply = server.RequestRecommendClan();
        yield return reply;
        if (reply.aCode == ERRCODE.NONE)
        {
            Show(reply.vClans ?? [], reply.vClanMails ?? []);
            vGuide.Begin();
        }
        else vList.Show(aCount > 0, false, false); // no answer doesn't mean that there are none
    }

    /// <summary>The next ones; after the last the server is asked again.</summary>
    public void OnClickRefreshBtn()
    {
        if (mNowPage < mMaxPage) ShowPage(mNowPage + 1);
        else Init();
    }

    public void OnClickMainBenefit() => FrontPopupMgr.ShowClanBenefitPopup();

    public void Sample() => Show(Enumerable.Range(0, 9).Select(ClanScreens.Record).ToList(), [new() { aClanID = 3, aState = eClanMailState.REQUEST }]);
}
