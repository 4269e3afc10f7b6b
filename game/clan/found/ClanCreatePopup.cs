/*
 * Leads through the pages that fill a ClanDraft and then asks the server to found the clan. Go is
 * the one place that switches pages: it sets the title, dots and buttons and gives the page's
 * editor the current draft. The editor reports changes to ShowHead, which stores them in mDraft,
 * so the next page starts from them. OnClickNext moves on only when the editor's Check agrees. On
 * the last page OnClickCreateClan checks the gems and Found sends the draft.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The wizard that founds a clan: six things to choose, then all at once with the price. What was chosen stays for the next time.</summary>
public sealed class ClanCreatePopup : Component
{
    /// <summary>
    /// The number of a state is the index into the titles, objects, editors and dots, so a new page
    /// must be put at the same place in all of them. EEnd has no page.
    /// </summary>
    enum ClanCreateState { EName, EEmblem, ENation, ETendency, EJoinType, EIntroduce, EFinalCheck, EEnd }

    static readonly string[] mProgressTitleKey = ["Clan_Name", "Clan_Emblem_Title", "Clan_Country", "Clan_Style", "Clan_SignUp", "Clan_Introduce", "Clan_Main_Create_Btn"];

    /// <summary>By state, like the editors and the dots.</summary>
    public Node[] vObjects = [];
    public ClanCreateBase[] vEditors = [];
    public Image[] vCreateDot = [];
    public Text vProgressTitle = null!, vClanName = null!, vCreateCost = null!;
    public ClanEmblemIcon vEmblem = null!;
    /// <summary>Stands there until the clan has an emblem.</summary>
    public Node vBlank = null!;
    public BaseButton vPrevButton = null!;
    public Node vNextButton = null!, vCostButton = null!;

    ClanDraft? mDraft;
    Action<Clan>? mFounded;

    ClanCreateState aCreateState { get; set; }

    public void Init(Action<Clan>? founded)
    {
        mFounded = founded;
        // Made only once; a later Init goes back to the first page with the draft as it was left.
        mDraft ??= ClanDraft.First(GameUserData.main.aGSN);
        vCreateCost.Value = Words.Of(ClanRules.cFounding);
        Go(ClanCreateState.EName);
    }

    void Go(ClanCreateState state)
    {
        aCreateState = state;
        var page = (int)state;
        for (var i = 0; i < vObjects.Length; i++)
        {
            vObjects[i].Active = i == page;
            // On page 2 the dots 0 and 1 are done, 2 is the present one and the rest are plain.
            // There must be a dot for each object.
            vCreateDot[i].Sprite = Assets.Load<Sprite>(i < page ? "mark_done" : i == page ? "mark_now" : "mark");
        }
        vProgressTitle.Value = Words.Of(mProgressTitleKey[page]);
        vPrevButton.Node.Active = state != ClanCreateState.EFinalCheck;
        vPrevButton.SetButtonActive(page > 0, true);
        vNextButton.Active = state != ClanCreateState.EFinalCheck;
        vCostButton.Active = state == ClanCreateState.EFinalCheck;
        vBlank.Active = state == ClanCreateState.EName;
        vEmblem.Node.Active = !vBlank.Active;
        // An empty introduction gets a greeting whenever this page opens, also after the player
        // has cleared it. It has to happen before the editor receives the draft.
        if (state == ClanCreateState.EIntroduce && mDraft!.aIntroduce == "") mDraft = mDraft with { aIntroduce = ClanDraft.Greeting(GameUserData.main.aGSN) };
        ShowHead(mDraft!);
        // OnClickNext is what the enter key does in a text editor, so enter and the button pass
        // the same check.
        vEditors[page].Init(mDraft!, ShowHead, OnClickNext);
        if (vEditors[page] is ClanCreateText text) text.Run(text.Focus());
    }

    void ShowHead(ClanDraft draft)
    {
        mDraft = draft;
        vEmblem.Init(draft.aEmblem);
        vClanName.Value = draft.aName == "" ? Words.Of("Clan_Name_Hint") : draft.aName;
    }

    public void OnClickNext()
    {
        // Check may wait for the server, so the page can change well after the click.
        if (aCreateState != ClanCreateState.EFinalCheck) Run(vEditors[(int)aCreateState].Check(() => Go(aCreateState + 1)));
    }

    public void OnClickPrev()
    {
        if (aCreateState > ClanCreateState.EName) Go(aCreateState - 1);
    }

    public void OnClickCreateClan()
    {
        var draft = mDraft!;
        if (!GameUserData.main.CanPay(ClanRules.cFounding, GameUserData.PAY_TYPE.GEM)) Pay.TellLow(GameUserData.PAY_TYPE.GEM, ClanRules.cFounding);
        else Run(Found(draft));
    }

    IEnumerator Found(ClanDraft draft)
    {
        var e = draft.aEmblem;
        using var ask = this.Ask(server => server.RequestCreateClan(draft.aName, draft.aNation, draft.aTendency, draft.aJoinType, draft.aIntroduce, e[0], e[1], e[2], e[3], null));
        yield return ask;
        // Ends the request before the follow-up below, not only when the method ends. Reply and
        // code are still read afterwards, and using disposes once more at the end, so Dispose has
        // to allow both.
        ask.Dispose();
        if (ask.aReply is { } reply)
        {
            GameUserData.main.UpdateGems(reply.vGems);
            GameUserData.main.aClanMailInfo?.SaveLatestClanMailIdx(); // answers of other clans are no news any more
            mFounded?.Invoke(reply.vClan!);
        }
        else if (ask.aCode == ERRCODE.DBERROR)
        {
            // Somebody may have founded one of this name since it was free.
            using var name = this.Ask(server => server.RequestCheckClanName(draft.aName));
            yield return name;
            // Without a reply this is false, and the player gets the general refusal and stays on
            // the last page.
            var isTaken = name.aReply is { vClanExist: true };
            if (isTaken) Go(ClanCreateState.EName);
            UIPopupComm.MessageBox("", isTaken ? "Clan_Create_Name_Rule_Duplication" : "Clan_Create_Refused");
        }
    }

    public void Sample() => Sample(0);

    public void Sample(int page)
    {
        // Replaces the draft and goes straight to a page, without Init and so without setting
        // mFounded.
        mDraft = new("Silver Eagles", [10, 1, 7, 1], 32, (int)Clan_Tendency.Middle, (int)Clan_Jointype.Auto, Words.Of("Clan_Desc_Sample_1"));
        vCreateCost.Value = Words.Of(ClanRules.cFounding);
        Go((ClanCreateState)page);
    }
}
