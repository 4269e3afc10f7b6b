/*
 * Answers the requests for founding a clan in the server's place and checks which refusal the
 * player reads. The founding itself fails in both cases, and the check of the name decides between
 * the two texts.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class SameNameTests : VisitFixture
{
    /// <summary>Two friends found their clan, each for both. The name was free when it was chosen.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void WhoFoundsAClanThatAFriendHasJustFoundReadsSo(bool isTaken)
    {
        EnterLobby();
        GolfFront.sMain!.OnClickStartMenu((int)EMainMenu.EClan);
        Await(() => GolfFront.sMain.mNowMenu == EMainMenu.EClan && !GolfFront.sMain.MenuChanging() && !GameLock.GetInstance().aIsLock);
        GameUserData.main.aProfile!.aUserInfo!.aMaxDivision = ClanRules.cFoundingLeague;
        var page = Node.FindAny<MenuClan>()!;
        page.OnClickCreateClan();
        var founding = page.vCreate;
        founding.Sample(6);
        // The same DBERROR comes in both cases and doesn't tell why founding failed. With
        // clan_exist 1 the text speaks of the duplicate name and vObjects[0] is shown; with 0 the
        // general refusal comes and vObjects[0] stays hidden.
        mGate.Answers = path => path.EndsWith("createclan") ? $$"""{"errcode":{{(int)ERRCODE.DBERROR}}}""" : path.EndsWith("checkclanname") ? $$"""{"errcode":0,"clan_exist":{{(isTaken ? 1 : 0)}}}""" : null;
        founding.OnClickCreateClan();
        Await(() => UIPopupComm.aOpenBox, 5);
        Assert.Equal((Words.Of(isTaken ? "Clan_Create_Name_Rule_Duplication" : "Clan_Create_Refused"), isTaken), (UIPopupComm.aOpenBox!.vText!.Value, founding.vObjects[0].Active));
    }
}
