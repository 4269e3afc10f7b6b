/*
 * Shows the recommended plays of the shared vCommunityPlay as rows, each filled by its
 * CommunityItem. ShowCommunity opens the page directly, without going through MenuEnable, and
 * HideCommunity closes it.
 */
using static TeeSurge.CommunityLogic;

namespace TeeSurge;

/// <summary>Other golfers' plays, over the Play page.</summary>
public partial class MenuCommunity : MainPage
{
    public override EMainMenu aMenu => EMainMenu.ECommunity;
    public override int aAlarmSort => 5;

    [Optional] public ListState? vList;

    public void ShowCommunity()
    {
        Node.Active = true;
        // The rows are filled before the opening animation starts.
        if (vList) vList.Fill(vCommunityPlay[PlayType.Recommend], (row, play) => row.Get<CommunityItem>()!.Init(play));
        if (vUIAnimControl) vUIAnimControl.ActivateAnim();
    }

    /// <summary>
    /// Only starts the closing animation; the node isn't switched off here.
    /// </summary>
    public void HideCommunity()
    {
        if (vUIAnimControl) vUIAnimControl.DeactivateAnim();
    }

    public void Sample()
    {
        // Cleared first, so calling Sample again still leaves three plays.
        vCommunityPlay[PlayType.Recommend].Clear();
        vCommunityPlay[PlayType.Recommend].AddRange(
        [
            new() { vNick = "Aino", vCourse = 11, vHole = 1, vScore = 1, vUserInfo = new() { aGSN = -1, aNickname = "Aino" } }, new() { vNick = "Somchai79", vCourse = 21, vHole = 4, vScore = 3, vUserInfo = new() { aGSN = -3, aNickname = "Somchai79" } },
            new() { vNick = "Chaewon", vCourse = 41, vHole = 2, vScore = 4, vUserInfo = new() { aGSN = -4, aNickname = "Chaewon" } },
        ]);
        ShowCommunity();
    }
}
