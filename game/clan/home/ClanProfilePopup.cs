/*
 * Shows one clan and works out which buttons the viewer gets. Init keeps a mask of permitted
 * buttons, Fill draws the clan with its seasons, and ShowChoices cuts the mask with what
 * ButtonsFor allows. While the popup is open, changes of the player's data run through ShowChoices
 * again. The button handlers start routines that ask the server, and they read the clan from
 * mData, so ShowClan has to run before them.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>
/// The values are single bits, so a role's buttons and a mask can be cut with &amp;: Confirm with
/// Leave is 17, and 17 &amp; 48 leaves 16, Leave alone.
/// </summary>
[Flags]
public enum ClanProfileButtons { None, Confirm = 1, Join = 2, JoinCancel = 4, Joined = 8, Leave = 16, Dismantle = 32 }

/// <summary>One clan with its league and its seasons. Who looks decides what he can do.</summary>
public sealed class ClanProfilePopup : BasePopup
{
    const int cMaxCreate = 10;

    public Text vClanName = null!, vMemberCount = null!, vIntroduce = null!, vNation = null!, vTendency = null!, vJoinType = null!, vSeason = null!, vRanking = null!, vLeague = null!, vPoint = null!, vTextJoinBtn = null!;
    public ClanEmblemIcon vEmblem = null!;
    public NationFlag vFlag = null!;
    public SpriteAtlas vAtlas = new("Clan");
    public Image vDivision = null!, vStyleIcon = null!, vJoinIcon = null!;
    public Node vSeasonRoot = null!, vSeasonItem = null!, vSeasonEmpty = null!;
    public ScrollView vSeasonScroll = null!;
    public Node vLeaveBtn = null!, vDismantBtn = null!, vConfirmBtn = null!, vJoinBtn = null!, vJoinCancelBtn = null!, vJoined = null!;

    /// <summary>Pencils, for the master alone.</summary>
    public Node[] vEdits = [];

    /// <summary>
    /// Set by ShowClan alone and null until then.
    /// </summary>
    ClanInfoData mData = null!;
    ClanMail? mMail;
    /// <summary>
    /// The mail info last looked at. The mail given to Init stays in use until this differs from
    /// the player's current one.
    /// </summary>
    ClanMailInfo? mMails;
    /// <summary>
    /// Caps whatever the role would allow; None also stops the reaction to changed data.
    /// </summary>
    ClanProfileButtons mAllowed;

    /// <summary>What somebody can do with a clan.</summary>
    /// <param name="isAlone">He is its last member.</param>
    /// <param name="request">His own, to this clan.</param>
    public static ClanProfileButtons ButtonsFor(bool hasClan, bool isOwn, bool isMaster, bool isAlone, eClanMailState request)
    {
        // Without a clan the request alone decides, and the other flags don't count. A state other
        // than REQUEST or ACCEPTED offers Join.
        if (!hasClan) return request switch { eClanMailState.REQUEST => ClanProfileButtons.JoinCancel, eClanMailState.ACCEPTED => ClanProfileButtons.Joined, _ => ClanProfileButtons.Join };
        if (!isOwn) return ClanProfileButtons.Confirm;
        // A plain member gets 1 + 16 = 17 and a master who is alone 1 + 32 = 33. A master with
        // members left gets only Confirm.
        return ClanProfileButtons.Confirm | (!isMaster ? ClanProfileButtons.Leave : isAlone ? ClanProfileButtons.Dismantle : 0);
    }

    /// <summary>
    /// The complement of None has all bits set, so this mask takes nothing away.
    /// </summary>
    public void Init(ClanInfoData clan, ClanMail? mail, int season, int ranking, List<ClanLeague>? records) => Init(clan, mail, season, ranking, records, ~ClanProfileButtons.None);

    /// <summary>From the league's table nobody joins; its members lead their clan and leave it as elsewhere.</summary>
    public void InitLeagueProfile(ClanInfoData clan, int season, int ranking, List<ClanLeague>? records) => Init(clan, null, season, ranking, records, ClanProfileButtons.Leave | ClanProfileButtons.Dismantle);

    void Init(ClanInfoData clan, ClanMail? mail, int season, int ranking, List<ClanLeague>? records, ClanProfileButtons allowed)
    {
        (mMail, mMails, mAllowed) = (mail, GameUserData.main.aClanMailInfo, allowed);
        // Comes before ShowChoices, which compares the player's clan with the mData set here.
        Fill(clan, season, ranking, records);
        ShowChoices();
        ActivePopup();
    }

    /// <summary>A new captain, somebody who came or left, an answer of the clan: others decide while it is open.</summary>
    protected override void WhenStarted() => Hear(GameUserData.Changed, () =>
    {
        // A clan that is only looked at must not get its buttons back through a later change.
        if (!aActiveStatus || mAllowed == ClanProfileButtons.None) return;
        var user = GameUserData.main;
        // Only the player's own clan is redrawn from his data. The season rows and the ranking
        // stay as Init drew them.
        if (user.aMyDetailClanUserProfile?.aClanInfoData is { } own && own.aClanID == mData.aClanID && own != mData) ShowClan(own);
        // If the new mails hold none for this clan, mMail becomes null, and a golfer without a
        // clan is offered Join again.
        if (user.aClanMailInfo != mMails) (mMails, mMail) = (user.aClanMailInfo, user.aClanMailInfo?.aClanMail?.Find(mail => mail.aClanID == mData.aClanID));
        ShowChoices();
    });

    void ShowChoices()
    {
        var own = GameUserData.main.aMyDetailClanUserProfile;
        // Without a clan of his own the left side is null, so isOwn is false.
        var isOwn = own?.aClanInfoData?.aClanID == mData.aClanID;
        ShowPencils(isOwn && own?.aAuth == eClanUserAuth.MASTER);
        // From the league's table the mask is 16 + 32 = 48: an outsider's Join (2 & 48) gives no
        // button at all, and a member keeps Leave but not Confirm.
        Show(mAllowed & ButtonsFor(GameUserData.main.aIsInClan, isOwn, own?.aAuth == eClanUserAuth.MASTER, own?.aClanInfoData?.aIsLastOne == true, mMail?.aState ?? eClanMailState.NONE));
    }

    /// <summary>In the middle of a battle a clan is only looked at.</summary>
    public void SetButtonInActive()
    {
        // Kept in the field, not just shown, so that ShowChoices can't bring buttons back. Init
        // sets the mask anew, so this has to be called after it.
        mAllowed = ClanProfileButtons.None;
        ShowPencils(false);
        Show(ClanProfileButtons.None);
    }

    void ShowPencils(bool on)
    {
        foreach (var pencil in vEdits) pencil.Active = on;
    }

    void Fill(ClanInfoData clan, int season, int ranking, List<ClanLeague>? records)
    {
        ShowClan(clan);
        (vSeason.Value, vRanking.Value) = ($"{Words.Of("Clan_Main_Season")} {season}", ranking > 0 ? Words.Of("Clan_Profile_Desc_Rank", ranking, StringBuilderUtil.get.GetPostfixOrdinal(ranking)) : "-");
        // Collected by the row callback below. Records that all turn out not to be correct count
        // as no season, just like a missing list.
        var isAny = false;
        Rows.Fill(vSeasonItem, (records ?? []).Take(cMaxCreate), (row, record) =>
        {
            var item = row.Get<ClanLeagueRecordItem>()!;
            item.Init(record);
            isAny |= item.aIsCorrect;
        });
        vSeasonRoot.Active = isAny;
        vSeasonEmpty.Active = !isAny;
        vSeasonScroll.Normalized = new(0, 1);
    }

    void ShowClan(ClanInfoData clan)
    {
        mData = clan;
        vEmblem.Init(clan.aEmblemValues);
        vFlag.SetFlag(clan.aNationIconName);
        (vClanName.Value, vMemberCount.Value, vIntroduce.Value, vNation.Value) = (clan.aClanName, clan.aClanMemberCountText, clan.aIntroduce, clan.aNationName);
        (vTendency.Value, vJoinType.Value) = (clan.aTendency.GetText(), clan.aJoinType.GetText());
        vStyleIcon.Sprite = Assets.Load<Sprite>(ClanChoices.StyleIcon(clan.aTendency.GetValue()));
        vJoinIcon.Sprite = Assets.Load<Sprite>(ClanChoices.JoinIcon(clan.aJoinType.GetValue()));
        (vLeague.Value, vPoint.Value) = (clan.aClanLeague.GetText(), clan.aPointText);
        ClanEmblemIcon.Draw(vDivision, vAtlas.GetSprite(clan.aClanLeague.GetSpriteName()));
        // The same button joins at once or sends a request; only its label follows the clan's join
        // type.
        vTextJoinBtn.Value = Words.Of(clan.aJoinType.aSelectJoinType == Clan_Jointype.Confirm ? "Clan_Join_Request_Btn" : "Clan_Join_Btn");
    }

    void Show(ClanProfileButtons buttons)
    {
        vConfirmBtn.Active = buttons.HasFlag(ClanProfileButtons.Confirm);
        vJoinBtn.Active = buttons.HasFlag(ClanProfileButtons.Join);
        vJoinCancelBtn.Active = buttons.HasFlag(ClanProfileButtons.JoinCancel);
        vJoined.Active = buttons.HasFlag(ClanProfileButtons.Joined);
        vLeaveBtn.Active = buttons.HasFlag(ClanProfileButtons.Leave);
        vDismantBtn.Active = buttons.HasFlag(ClanProfileButtons.Dismantle);
    }

    public void OnClickConfirm() => OnClickClose();
    public void OnClickJoin() => Run(ClanMembership.Join(this, mData, OnClickClose));
    public void OnClickJoinCancel() => Run(Cancel());
    public void OnClickLeave() => ClanMembership.Leave(OnClickClose);
    /// <summary>
    /// Leaving and dismantling take the same path; the button pressed isn't passed on.
    /// </summary>
    public void OnClickDisment() => OnClickLeave();
    public void OnClickClanMemberBtn() => Run(ShowMembers());

    /// <param name="setting">A <see cref="ClanSetting"/>.</param>
    public void OnClickEdit(int setting) => FrontPopupMgr.EditClan((ClanSetting)setting, new(mData), draft => Run(Save(draft)));

    IEnumerator Save(ClanDraft draft)
    {
        // The request takes four emblem values one by one, so a shorter array would throw here.
        var e = draft.aEmblem;
        using var ask = this.Ask(server => server.RequestChangeClanInfo(mData.aClanID, draft.aNation, draft.aTendency, draft.aJoinType, draft.aIntroduce, e[0], e[1], e[2], e[3], null));
        if (!ask.aIsSent) yield break;
        yield return ask;
        // Ends the ask before the popup or a message box reacts. The using disposes it once more
        // on leaving, so Dispose has to bear a second call.
        ask.Dispose();
        if (ask.aReply is { } reply) ShowClan(new(reply.vClan!));
        else if (ask.aIsRefused) UIPopupComm.MessageBox("", "Clan_Create_Refused");
        // Runs after a refusal or a missing answer too, but not when nothing was sent.
        ClanMembership.Refresh();
    }

    IEnumerator Cancel()
    {
        using var ask = this.Ask(server => server.RequestCancelJoinClan(mData.aClanID));
        yield return ask;
        ask.Dispose();
        // A returned mail is forgotten and a refusal reported as a change; both close the popup.
        // With any other outcome it stays open, and he can try again.
        if (ask.aReply is { vClanMail: { } mail }) ClanMembership.Forget(mail);
        else if (ask.aIsRefused) ClanMembership.Change(); // the clan has answered meanwhile
        else yield break;
        OnClickClose();
    }

    IEnumerator ShowMembers()
    {
        // The count is that of the last ShowClan. At zero the server isn't asked.
        if (mData.aNowMember == 0)
        {
            UIPopupComm.MessageBox("", "Clan_Already_Disband");
            yield break;
        }
        using var ask = this.Ask(server => server.RequestOtherClanInfo(mData.aClanID));
        yield return ask;
        // Without a reply no list opens. The limit comes from the clan on show, not from the
        // reply.
        if (ask.aReply is { } reply) FrontPopupMgr.ShowClanMemberListPopup(ClanInnerMember.Join(reply.vClanUsers, reply.vClanUserProfiles, reply.vClanLeagueUsers), reply.vDetailClanUserProfiles ?? [], mData.aMemberMax);
    }

    public void Sample()
    {
        // Gives seasons 5 down to 1 with the ranks 4, 7, 3, 6, 2; the divisions lie 3, 2, 2, 1, 1
        // above DIVISION_1.
        Fill(ClanScreens.Clan(0), 6, 2, [.. Enumerable.Range(1, 5).Select(i => new ClanLeague { aSeason = 6 - i, aFinalRank = 1 + i * 3 % 7, aDivision = eClanDivision.DIVISION_1 + (7 - i) / 2 })]);
        ShowPencils(false);
        Show(ClanProfileButtons.Join);
        ActivePopup();
    }

    /// <summary>As its master sees it.</summary>
    public void SampleMaster()
    {
        // Has to come first, as it hides the pencils and shows Join.
        Sample();
        ShowPencils(true);
        Show(ClanProfileButtons.Confirm);
    }
}
