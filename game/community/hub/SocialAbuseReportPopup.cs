/*
 * Shows the map name and opens an empty text entry; OK passes the typed text to the caller's
 * callback before the base class handles the click.
 */
namespace TeeSurge;

/// <summary>Says what was wrong with a match.</summary>
public sealed class SocialAbuseReportPopup : TextEntryPopup
{
    public Text vMapName = null!;

    Action<string>? _onOk;

    public void Init(string pMapName, Action<string> pOk)
    {
        Sounds.Play("FE_efx_progress");
        (_onOk, vMapName.Value) = (pOk, pMapName);
        Open("");
    }

    public override void OnClickOK()
    {
        _onOk?.Invoke(vInput.Value);
        base.OnClickOK();
    }

    public void Sample() => Init(Words.Of("Course_21"), _ => { });
}
