using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>Where a popup is placed.</summary>
public sealed record StretchInfo(Vector3 pPos, Vector3 pScale);

/// <summary>Shows who a golfer is, in the lobby and on the stage. The popup belongs to the scene in which it was first asked for.</summary>
public static class PlayerProfilePopupMgr
{
    const string cLayout = "popup/profile";

    static PlayerProfilePopup? sPopup;
    static PlayerProfilePopupMgr() => Loop.Resetting += () => sPopup = null;

    public static bool aIsPopup => sPopup && sPopup.aActiveStatus;

    /// <param name="pStretchInfo">Counts when the popup is made.</param>
    /// <param name="pIsClanMail">He asks to join the clan: the popup takes the answer.</param>
    public static void ShowPlayerProfile(UserProfile? pProfile, StretchInfo? pStretchInfo = null, bool pIsClanMail = false, Action? pAccept = null, Action? pReject = null,
        List<ClanBattleUserSeason>? pBattles = null)
    {
        if (pProfile?.aUserInfo == null) return;
        if (!sPopup)
        {
            if (Layouts.Template(cLayout)?.Get<PlayerProfilePopup>() is not { } template || FrontPopupMgr.aLayer is not { } layer) return;
            sPopup = ObjectUtil.InstantiatePopup(template, layer);
            if (pStretchInfo != null) (sPopup.Node.LocalPosition, sPopup.Node.LocalScale) = (pStretchInfo.pPos, pStretchInfo.pScale);
        }
        sPopup.Node.Place = int.MaxValue;
        sPopup.Init(pProfile, pIsClanMail, pAccept, pReject, pBattles);
    }

    /// <summary>Asks who he is first. Until the answer nothing else can be started, or he would come up over the next page.</summary>
    public static void AskFor(Component pOwner, long pGSN, StretchInfo? pStretchInfo = null) => pOwner.Run(Asking(pOwner, pGSN, pStretchInfo));

    static IEnumerator Asking(Component pOwner, long pGSN, StretchInfo? pStretchInfo)
    {
        using var ask = pOwner.Ask(server => server.RequestProfile(pGSN));
        yield return ask;
        if (ask.aReply is { } reply) ShowPlayerProfile(reply.vProfile, pStretchInfo, pBattles: reply.vClanBattleUserSeasonHistory);
    }

    public static void PopupClose()
    {
        if (aIsPopup) sPopup!.OnClickClose();
    }
}
