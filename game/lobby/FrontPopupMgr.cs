namespace TeeSurge;

/// <summary>Opens the lobby's popups by name.</summary>
public partial class FrontPopupMgr : Component;
