namespace TeeSurge;

/// <summary>The lobby's clan page.</summary>
public partial class MenuClan : MainPage
{
    public override EMainMenu aMenu => EMainMenu.EClan;
    public override int aAlarmSort => 5;
}
