/*
 * Holds the two kinds of row in the clan's mailbox. ClanMailListItem shows a golfer's request to
 * those in the clan: its buttons go through Answer to the ClanMailPopup above it, which asks the
 * server, changes the mail's state and calls ShowState again. ClanMailListItem2 shows a golfer
 * without a clan what became of his own requests, and has nothing to press.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>A golfer who wants to join. Once answered a stamp or a word takes the place of the buttons.</summary>
public sealed class ClanMailListItem : Component
{
    public Text aNickName = null!, aTextJoinRequest = null!, vTrophies = null!;
    public Node aButtonReject = null!, aButtonAccept = null!, vStamp = null!;
    public CommonUserSlot aCommonUserSlot = null!;

    bool mDecides;

    public ClanMail? aMail { get; private set; }

    /// <param name="decides">The player may say yes or no.</param>
    public void Set(ClanMail mail, ClanMailUser user, bool decides)
    {
        (aMail, mDecides) = (mail, decides);
        (aNickName.Value, vTrophies.Value) = (user.aNickname ?? "", Words.Of(user.aTrophy));
        aCommonUserSlot.Init(user, OnClickUserProfile);
        ShowState();
    }

    /// <summary>
    /// Reads the state from the mail itself, so it can be called again after an answer without a
    /// new Set.
    /// </summary>
    public void ShowState()
    {
        if (aMail is not { } mail) return;
        var waits = mail.aState == eClanMailState.REQUEST;
        // Any state other than waiting or accepted reads as declined.
        aTextJoinRequest.Value = waits ? Words.Of("Clan_Mailbox_Approve_Desc_2", ClanLastConnect.Ago(mail.aRegDate)) : Words.Of(mail.aState == eClanMailState.ACCEPTED ? "Clan_Mailbox_Approve_Desc_1" : "Clan_Mailbox_Reject_Desc_1");
        aButtonReject.Active = aButtonAccept.Active = waits && mDecides;
        vStamp.Active = mail.aState == eClanMailState.ACCEPTED;
    }

    public void OnClickAccept() => Answer(true);
    public void OnClickReject() => Answer(false);

    void Answer(bool accept)
    {
        // A request that has been answered is not sent again, even if the tap comes from the
        // profile opened earlier. Outside a ClanMailPopup nothing happens.
        if (aMail is { aState: eClanMailState.REQUEST } mail && Node.GetAbove<ClanMailPopup>() is { } popup) popup.Answer(this, mail, accept);
    }

    public void OnClickUserProfile() => Run(ShowProfile());

    IEnumerator ShowProfile()
    {
        if (aMail is not { } mail) yield break;
        using var ask = this.Ask(server => server.RequestProfile(mail.aGSN));
        yield return ask;
        // While the server was asked the row may have been given another mail; the profile would
        // then belong to the wrong golfer and is dropped.
        if (ask.aReply is not { } reply || aMail != mail) yield break;
        // Worked out after the wait, because the request may have been answered meanwhile. The
        // profile then opens without the two answers.
        var waits = mail.aState == eClanMailState.REQUEST && mDecides;
        PlayerProfilePopupMgr.ShowPlayerProfile(reply.vProfile, null, waits, waits ? OnClickAccept : null, waits ? OnClickReject : null, reply.vClanBattleUserSeasonHistory);
    }
}

/// <summary>What became of the player's own request to a clan, or that it has sent him away.</summary>
public sealed class ClanMailListItem2 : Component
{
    public Text aTextClanName = null!, aTextInfo = null!;
    public ClanEmblemIcon aEmblem = null!;
    public Image vSign = null!, vSignIcon = null!;

    /// <summary>
    /// The state picks text, background and icon together. A declined request to a clan with 0
    /// members says that the clan has disbanded, not that it refused. States not named here, such
    /// as ACCEPTED, get the check mark and no text.
    /// </summary>
    public void Set(ClanMail mail, ClanInfoData clan)
    {
        aTextClanName.Value = clan.aClanName;
        aEmblem.Init(clan.aEmblemValues);
        (aTextInfo.Value, var sign, var icon) = mail.aState switch
        {
            eClanMailState.KICKED => ($"{Words.Of("Clan_Member_Exile_Notice_1", clan.aClanName)}\n{Words.Of("Clan_Member_Exile_Notice_2", ClanMembership.ExileReason((int)mail.aReason))}", "round_night", "exit"),
            eClanMailState.REJECTED => (clan.aNowMember == 0 ? Words.Of("Clan_Already_Disband") : Words.Of("Clan_Mailbox_Reject_Desc_2", clan.aClanName), "round_coral", "close"),
            eClanMailState.REQUEST => (Words.Of("Clan_Mailbox_Waiting_Desc_1", ClanLastConnect.Ago(mail.aRegDate)), "round_sky", "clock"),
            _ => ("", "round_leaf", "check"),
        };
        (vSign.Sprite, vSignIcon.Sprite) = (Assets.Load<Sprite>(sign), Assets.Load<Sprite>(icon));
    }
}
