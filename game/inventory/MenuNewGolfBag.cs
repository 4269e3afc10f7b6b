namespace TeeSurge;

/// <summary>The lobby's page of golf bags, clubs and balls.</summary>
public partial class MenuNewGolfBag : MainPage
{
    public override EMainMenu aMenu => EMainMenu.EGolfBags;
    public override int aAlarmSort => 3;
}
