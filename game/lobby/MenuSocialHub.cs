namespace TeeSurge;

/// <summary>The lobby's page of news, mail and replays.</summary>
public partial class MenuSocialHub : MainPage
{
    public override EMainMenu aMenu => EMainMenu.ESocialHub;
    public override int aAlarmSort => 2;
}
