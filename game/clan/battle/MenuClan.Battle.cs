namespace TeeSurge;

public partial class MenuClan
{
    ClanMainMatch? mBattle;

    /// <summary>The battle's home; none before it was first opened.</summary>
    [Living] public ClanMainMatch? aBattle => mBattle && mBattle.Node.Active ? mBattle : null;

    public void OpenBattle()
    {
        if (!mBattle) mBattle = Layouts.Create("clan/battle", Node)!.Get<ClanMainMatch>()!;
        if (!mBattle.Node.Active || !mBattle.vAnimControl.aActivate) EnterSub(CloseBattle);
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
