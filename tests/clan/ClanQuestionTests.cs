namespace TeeSurge.Tests;

public sealed class ClanQuestionTests : UiFixture
{
    /// <summary>"OK" lies where the button was that opened the question.</summary>
    [Fact]
    public void ADoubleTapMakesNobodyCaptain()
    {
        LoadTables();
        var question = Make<ClanCommPopup>("Prefab/NewPopup/N_Popup_Clan_Comm");
        var answers = 0;
        question.Init(ClanCommPopup.ePopupKind.PositionChange, () => answers++);
        Seconds(0.1f);
        question.OnClickAction();
        Assert.Equal(0, answers);
        Seconds(0.3f);
        question.OnClickAction();
        Assert.Equal(1, answers);
    }

    /// <summary>Who was sent away without a reason reads none that isn't true.</summary>
    [Theory]
    [InlineData(eClanUserKickReason.NONE, 4), InlineData(eClanUserKickReason.CHAT_NO_MANNER, 2), InlineData(eClanUserKickReason.DISBAND, 4), InlineData(eClanUserKickReason.OTHER_REASONS, 4)]
    public void EachReasonHasItsText(eClanUserKickReason reason, int text) => Assert.Equal(Words.Of($"Clan_Member_Exile_Reason_{text}"), ClanMembership.ExileReason((int)reason));

    /// <summary>The card is fetched again while the question is open.</summary>
    [Fact]
    public void WhoOpensAResultAsAMateDoesPaysNoMoreThanHeRead()
    {
        LoadTables();
        Samples.Player();
        var question = Make<ClanMatchScoreConfirmPopup>("Prefab/NewPopup/N_Popup_Clan_Score_Open");
        question.Sample();
        Seconds(1);
        ClanMatchData.main.aClanBattleMainInfo!.vScoreOpenHoles.AddRange([15, 16, 17, 18]);
        question.OnClickCheckConfirm();
        Assert.Equal((false, Words.Of("ClanMatch_RefreshData")), (question.aActiveStatus, UIPopupComm.aOpenBox?.vText!.Value));
    }
}
