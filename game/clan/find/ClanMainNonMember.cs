using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The clan page of a player without a clan: some that would like to have him, a few at a time.</summary>
public sealed partial class ClanMainNonMember : Component
{
    public int vRecommandItemCount = 10;
    public ListState vList = null!;
    public ScrollView vScrollMain = null!;
    public Node vRefresh = null!;

    readonly List<ClanListItem> mItemList = [];
    List<ClanInfoData> mRecommandClanList = [];
    List<ClanMail> mClanMailList = [];
    int mNowPage;

    int MaxPage => Math.Max(0, mRecommandClanList.Count - 1) / vRecommandItemCount;

    public void Init()
    {
        StopAll();
        Run(LoadList());
    }

    IEnumerator LoadList()
    {
        if (HttpClient.main is not { } server) yield break;
        if (mRecommandClanList.Count == 0) vList.Load();
        var reply = server.RequestRecommendClan();
        yield return reply;
        if (reply.aCode == ERRCODE.NONE) Show(reply.vClans ?? [], reply.vClanMails ?? []);
        else ShowPage(mNowPage);
    }

    public void Show(List<Clan> clans, List<ClanMail> mails)
    {
        mRecommandClanList = clans.ConvertAll(clan => new ClanInfoData(clan));
        mClanMailList = mails;
        ShowPage(0);
    }

    void ShowPage(int page)
    {
        mNowPage = page;
        mItemList.Clear();
        vList.Fill(mRecommandClanList.Skip(page * vRecommandItemCount).Take(vRecommandItemCount).ToList(), (row, clan) =>
        {
            var item = row.Get<ClanListItem>()!;
            item.Init(clan, mClanMailList.Find(mail => mail.aClanID == clan.aClanID), Join, null);
            mItemList.Add(item);
        });
        vRefresh.Active = mRecommandClanList.Count > 0;
        vScrollMain.Normalized = new(0, 1);
    }

    /// <summary>The next ones; after the last the server is asked again.</summary>
    public void OnClickRefreshBtn()
    {
        if (mNowPage < MaxPage) ShowPage(mNowPage + 1);
        else Init();
    }

    public void OnClickMainBenefit() => FrontPopupMgr.ShowClanBenefitPopup();

    void Join(ClanListItem item)
    {
        if (item.aClan is { } clan) Run(ClanMembership.Join(this, clan, this));
    }

    /// <summary>The player has asked a clan, or taken that back.</summary>
    public void UpdateResult(ClanMail mail)
    {
        DeleteResult(mail);
        mClanMailList.Add(mail);
        if (RowOf(mail) is { } row) row.UpdateMailData(mail);
    }

    public void DeleteResult(ClanMail mail)
    {
        mClanMailList.RemoveAll(known => known.aClanID == mail.aClanID);
        if (RowOf(mail) is { } row) row.UpdateMailData(null);
    }

    ClanListItem? RowOf(ClanMail mail) => mItemList.Find(item => item && item.aClan?.aClanID == mail.aClanID);

    /// <summary>A clan that was asked has said yes. Whoever is elsewhere finds its home when he comes.</summary>
    public void TakeAcceptance()
    {
        if (Node.ActiveInTree) ClanMembership.Enter();
    }

    public void Sample() => Show(Enumerable.Range(0, 9).Select(ClanScreens.Record).ToList(), [new() { aClanID = 3, aState = eClanMailState.REQUEST }]);
}
