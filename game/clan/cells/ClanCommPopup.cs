namespace TeeSurge;

/// <summary>Asks before something in the clan changes for good. Each question has a page of its own.</summary>
public sealed class ClanCommPopup : BasePopup
{
    public enum ePopupKind { PositionChange, Leave, Exile, Dissolve, Common, Common2, Agree, Info }

    /// <summary>By kind.</summary>
    public Node[] vInnerObjs = [];
    public Text vExileReason = null!, vChangePosition = null!, vLeaveTime = null!, vCommon = null!, vInfo = null!, vWin = null!;
    /// <summary>Of the new position.</summary>
    public Image vPosition = null!;
    /// <summary>The same button, red for what can't be undone.</summary>
    public Node vOk = null!, vDanger = null!;
    Action? mAction;

    public void Init(ePopupKind pKind, Action? pAction)
    {
        mAction = pAction;
        for (var i = 0; i < vInnerObjs.Length; i++) vInnerObjs[i].Show(i == (int)pKind);
        vDanger.Active = pKind is ePopupKind.Leave or ePopupKind.Exile or ePopupKind.Dissolve or ePopupKind.Common; // the last one closes the clan
        vOk.Active = !vDanger.Active;
        ActivePopup();
    }

    public void SetExileReason(string pText) => vExileReason.Value = pText;
    public void SetChangePosition(string pText, string pPicture) => (vChangePosition.Value, vPosition.Sprite) = (pText, Assets.Load<Sprite>(pPicture));
    public void SetLeaveTime(string pText) => vLeaveTime.Value = pText;
    public void SetCommonText(string pText) => vCommon.Value = pText;

    public void OnClickAction()
    {
        // The second tap of two was not meant for a question that the first one opened.
        if (vBackButtonManager is not { aIsSeen: false }) mAction?.Invoke();
    }

    /// <summary>A win pays more the lower the clan's total is.</summary>
    public void InitWin()
    {
        var more = ClanBattleMatchSpecTable.get.GetValue("RoundWinAddClanPoint");
        vWin.Value = $"+{Words.Of(ClanBattleMatchSpecTable.get.GetValue("RoundWinClanPoint"))}";
        vInfo.Value = $"{Words.Of("ClanMatch_WinReward_Desc_2", more)}\n{Words.Of("ClanMatch_WinReward_Desc_3", more)}";
        Init(ePopupKind.Info, OnClickClose);
    }

    internal void SampleOfCaptain()
    {
        SetChangePosition(Words.Of("Clan_Member_Appointment_Position1_Confirm"), ClanMemberListItem.PositionIcon(eClanUserAuth.MASTER));
        Init(ePopupKind.PositionChange, OnClickClose);
    }

    public void Sample()
    {
        SetLeaveTime(Words.Of("Clan_Member_Secession_Desc_2", 1));
        Init(ePopupKind.Leave, OnClickClose);
    }
}
