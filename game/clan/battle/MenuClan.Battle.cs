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

    /// <returns>False when another page has come meanwhile.</returns>
    public bool OpenBattle()
    {
        if (aBattle is not { vAnimControl.aActivate: true } && !EnterSub(CloseBattle)) return false;
        if (!mBattle) PrepareBattle();
        mBattle!.Open(CloseBattle);
        ClanTooltip.MarkRound();
        return true;
    }

    public void CloseBattle()
    {
        if (aBattle is not { vAnimControl.aActivate: true } battle) return;
        battle.Close();
        LeaveSub();
    }
}
