/*
 * Sends a search to the server and pages through the clans that come back. Init draws the filters
 * at once and starts Load, which shows the loading list, waits for the reply and passes it to
 * Show. Show lets ClanOffers build the rows, then adds the title and decides about the button for
 * more. That button turns pages in the list already received and doesn't ask the server again.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The clans that were found, over the home that searched.</summary>
public sealed class ClanSearchResult : ClanOffers
{
    public int vMaxItemView = 20;
    public Text vTitle = null!;
    /// <summary>What was searched for; one for each that isn't "any".</summary>
    public Node vFilter = null!;

    protected override int PageSize => vMaxItemView;

    public void Init(ClanSearch search)
    {
        // Stops a search that is still waiting, so its late reply can't replace the newer one.
        StopAll();
        ShowFilters(search);
        Run(Load(search));
    }

    IEnumerator Load(ClanSearch search)
    {
        if (HttpClient.main is not { } server) yield break;
        vTitle.Value = "";
        vList.Load();
        var reply = server.RequestSearchClan(search.aName, search.aNation, search.aTendency, search.aClass, (int)eClanDivision.DIVISION_9, search.aJoinable, null);
        yield return reply;
        // After an error this still runs, with no clans, to drop the rows of the last search. It
        // also writes the "none found" title, which is why the title is emptied again below.
        Show(reply.aCode == ERRCODE.NONE ? reply.vClans ?? [] : [], reply.vClanMails ?? []);
        if (reply.aCode == ERRCODE.NONE) yield break;
        vTitle.Value = ""; // no answer doesn't mean that there are none
        vList.Show(false, false, false);
    }

    public override void Show(List<Clan> clans, List<ClanMail> mails)
    {
        base.Show(clans, mails);
        vTitle.Value = clans.Count == 0 ? Words.Of("Clan_Find_None") : Words.Of("Clan_Search_Count", clans.Count);
        // Must follow the base call, which turns the button on for any clan at all. Here 20 clans
        // at 20 a page hide it and 21 show it.
        vRefresh.Active = mMaxPage > 0;
    }

    /// <summary>
    /// The join type gets no chip, even when it narrows the search.
    /// </summary>
    void ShowFilters(ClanSearch search)
    {
        List<(string Icon, string Text)> filters = [];
        if (search.aName != "") filters.Add(("search", search.aName));
        if (search.aNation != 0) filters.Add((NationSpecTable.get.GetIconName(search.aNation) ?? "flag_world", Words.Of(NationSpecTable.get.GetNationKey(search.aNation))));
        if (search.aTendency != 0) filters.Add((ClanChoices.StyleIcon(search.aTendency), new ClanTendencyInfo(search.aTendency).GetText()));
        // The pattern is always true and only names the object; the class decides whether there is
        // a chip.
        if (new ClanSearchLeagueInfo(search.aClass) is var league && search.aClass != 0) filters.Add((league.GetSpriteName(), league.GetText()));
        Rows.Fill(vFilter, filters, (chip, filter) =>
        {
            chip.Child("Icon")!.Get<Image>()!.Sprite = Assets.Load<Sprite>(filter.Icon);
            chip.Child("Text")!.Get<Text>()!.Value = filter.Text;
        });
    }

    /// <summary>After the last page comes the first.</summary>
    public void OnClickRefreshBtn() => ShowPage(mNowPage < mMaxPage ? mNowPage + 1 : 0);

    public void Sample()
    {
        ShowFilters(new("Owls", 9, 1, 2, 1));
        // At 20 a page these make pages of 20, 20 and 5, so the way back to the first can be
        // tried.
        Show(Enumerable.Range(0, 45).Select(ClanScreens.Record).ToList(), []);
    }
}
