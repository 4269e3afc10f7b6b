namespace TeeSurge;

/// <summary>Notices that come and go over the screen.</summary>
public static partial class AlertUI
{
    public static void ShowInlineNotice(string pText) => Logger.Log(pText);
}
