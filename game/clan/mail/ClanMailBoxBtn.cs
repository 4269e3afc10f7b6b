/*
 * Keeps the badge of unread clan mails up to date and opens the mailbox. ShowBadge follows
 * GameUserData.Changed; a click asks the server for the mails, shows them and then marks them as
 * read.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Opens the clan's mailbox. A badge counts what the player hasn't read.</summary>
public sealed class ClanMailBoxBtn : Component
{
    const int cMostShown = 99;

    public Text vDotText = null!;

    protected override void WhenStarted() => Follow(GameUserData.Changed, ShowBadge);

    void ShowBadge()
    {
        // Without mail data the count is 0; 120 unread mails show as 99.
        var count = Math.Min(cMostShown, GameUserData.main.aClanMailInfo?.GetNewMailCount() ?? 0);
        vDotText.Value = count.ToString();
        vDotText.Node.Parent.Show(count > 0);
    }

    public void OnClick() => Run(Open());

    IEnumerator Open()
    {
        using var ask = this.Ask(server => server.RequestClanMail());
        yield return ask;
        // Without a reply nothing opens and the mails stay unread.
        if (ask.aReply == null || GameUserData.main.aClanMailInfo is not { } mails) yield break;
        FrontPopupMgr.ShowClanMail(mails);
        // This raises GameUserData.Changed, which makes ShowBadge count again.
        mails.SaveLatestClanMailIdx();
        ClanMembership.UpdateRequests(mails.aClanMail ?? []);
    }
}
