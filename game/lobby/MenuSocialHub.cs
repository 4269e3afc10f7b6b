namespace TeeSurge;

/// <summary>The lobby's page of news, mail and replays.</summary>
public partial class MenuSocialHub : Component;
