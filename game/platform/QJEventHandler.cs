namespace TeeSurge;

/// <summary>Hears the text of an answer.</summary>
public delegate void OnListener(string pText);

/// <summary>Who hears the answer to one call, whether it went well or not.</summary>
public sealed class QJEventHandler(OnListener? pSuccess, OnListener? pFail)
{
    public OnListener? Success => pSuccess;
    public OnListener? Fail => pFail;
}
