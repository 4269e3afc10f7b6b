namespace TeeSurge;

public partial class MenuClan
{
    ClanMainMatch? mBattle;

    /// <summary>The battle's home; none before it was first opened.</summary>
    [Living] public ClanMainMatch? aBattle => mBattle && mBattle.Node.Active ? mBattle : null;

    /// <summary>Makes the battle's home before it is needed: it has many parts.</summary>
    public void PrepareBattle()
    {
        mBattle = Layouts.Create("clan/battle", Node)!.Get<ClanMainMatch>()!;
        mBattle.MakeRows();
        mBattle.Node.Active = false;
    }

    public void OpenBattle()
    {
        if (!mBattle) PrepareBattle();
        if (!mBattle!.Node.Active || !mBattle.vAnimControl.aActivate) EnterSub(CloseBattle);
        mBattle.Open(CloseBattle);
        ClanTooltip.MarkRound();
    }

    public void CloseBattle()
    {
        if (aBattle is not { vAnimControl.aActivate: true } battle) return;
        battle.Close();
        LeaveSub();
    }
}
