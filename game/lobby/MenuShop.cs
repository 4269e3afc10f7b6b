namespace TeeSurge;

/// <summary>The lobby's shop page.</summary>
public partial class MenuShop : MainPage
{
    public override EMainMenu aMenu => EMainMenu.EShop;
    public override int aAlarmSort => 4;
}
