/*
 * Keeps a list of clans and the player's mails with them, and shows one page of it at a time. Show
 * takes new data and starts at page 0, and ShowPage builds the rows, joining each clan to its mail
 * by clan id. Subclasses fetch the data and set the page size. UpdateResult and DeleteResult
 * change the mail list and the visible row together.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>Clans that the player could join, a few at a time, and which of them he has asked.</summary>
public abstract class ClanOffers : Component
{
    const float cRowsApart = 0.03f;

    public ListState vList = null!;
    public ScrollView vScrollMain = null!;
    public Node vRefresh = null!;

    readonly List<ClanListItem> mItemList = [];
    List<ClanInfoData> mClanList = [];
    List<ClanMail> mClanMailList = [];

    protected abstract int PageSize { get; }
    protected int mNowPage { get; private set; }
    /// <summary>
    /// Counted from 0. With 10 to a page, 10 clans give 9 / 10 = 0 and 11 give 1; no clans give 0
    /// as well.
    /// </summary>
    protected int mMaxPage => Math.Max(0, mClanList.Count - 1) / PageSize;
    protected int aCount => mClanList.Count;

    public virtual void Show(List<Clan> clans, List<ClanMail> mails)
    {
        mClanList = clans.ConvertAll(clan => new ClanInfoData(clan));
        // The caller's list itself is kept, so later requests and withdrawals change it too.
        mClanMailList = mails;
        ShowPage(0);
    }

    protected void ShowPage(int page)
    {
        mNowPage = page;
        mItemList.Clear();
        vList.Fill(mClanList.Skip(page * PageSize).Take(PageSize).ToList(), (row, clan) =>
        {
            var item = row.Get<ClanListItem>()!;
            item.Init(clan, mClanMailList.Find(mail => mail.aClanID == clan.aClanID), ShowProfile);
            // The count before adding is the row's place on this page, so the third row waits 0.06
            // and each page starts again without delay.
            Enter(row, mItemList.Count);
            mItemList.Add(item);
        });
        vRefresh.Active = mClanList.Count > 0;
        vScrollMain.Normalized = new(0, 1);
    }

    /// <summary>Rows come in one after the other.</summary>
    public static void Enter(Node row, int place)
    {
        if (row.Get<ClipPlayer>() is not { } motion) return;
        motion.Delay = place * cRowsApart;
        motion.Play();
    }

    void ShowProfile(ClanListItem item)
    {
        if (item.aClan is { } clan) Run(ClanMembership.ShowProfile(this, clan, item.aMail));
    }

    /// <summary>The player has asked a clan.</summary>
    public void UpdateResult(ClanMail mail)
    {
        mClanMailList.RemoveAll(known => known.aClanID == mail.aClanID);
        mClanMailList.Add(mail);
        // A clan on another page has no row now; its mail is found in the list when that page is
        // built.
        if (RowOf(mail) is { } row) row.UpdateMailData(mail);
    }

    /// <summary>He has taken that back.</summary>
    public void DeleteResult(ClanMail mail)
    {
        mClanMailList.RemoveAll(known => known.aClanID == mail.aClanID);
        if (RowOf(mail) is { } row) row.UpdateMailData(null);
    }

    ClanListItem? RowOf(ClanMail mail) => mItemList.Find(item => item && item.aClan?.aClanID == mail.aClanID);
}
