namespace TeeSurge;

/// <summary>Other golfers' plays, over the Play page.</summary>
public partial class MenuCommunity : MainPage
{
    public override EMainMenu aMenu => EMainMenu.ECommunity;
    public override int aAlarmSort => 5;
}
