namespace TeeSurge;

/// <summary>A part of a hole's column on the card.</summary>
public abstract class ClanScorePiece : Component
{
    /// <summary>For a hole without a score.</summary>
    public const int cNone = 999;

    protected int mHole { get; private set; }
    Action<int>? mAction;

    public void SetHole(int pHole) => mHole = pHole;
    public void SetAction(Action<int>? pAction) => mAction = pAction;
    public void OnClickAction() => mAction?.Invoke(mHole);

    protected static int Read(string pText) => int.TryParse(pText, out var score) ? score : cNone;
}

/// <summary>A hole's number.</summary>
public sealed class ClanScorePieceHole : ClanScorePiece
{
    public Text vHole = null!;

    public void SetHoleText(int pHole) => vHole.Value = $"{pHole}";
}

/// <summary>The best result of the player's clan, and what it calls for.</summary>
public sealed class ClanScorePieceMy : ClanScorePiece
{
    public Text vMyScore = null!;
    /// <summary>Nobody has played the hole; the others are better there; the clan is.</summary>
    public Node vTryObj = null!, vRetryObj = null!, vLeadObj = null!, vChosen = null!;
    /// <summary>A new result falls onto the piece.</summary>
    public ClipPlayer vFall = null!;
    string mText = "-";

    public void SetScoreText(string pText)
    {
        mText = pText;
        vMyScore.Value = ClanHoleSelectAccScore.Signed(pText);
    }

    public string GetScoreText() => mText;
    public int GetScore() => Read(mText);
    public void SetOffObj() => (vTryObj.Active, vRetryObj.Active) = (false, false);
    public void SetTryObj(bool pOn) => (vTryObj.Active, vRetryObj.Active) = (pOn, !pOn);
    public void SetRetryObj(bool pOn) => SetTryObj(!pOn);
}

/// <summary>The other clan's result, covered until somebody opens it.</summary>
public sealed class ClanScorePieceOther : ClanScorePiece
{
    public Text vOtherScore = null!;
    public Node vHideObj = null!, vRedDot = null!;
    /// <summary>Turns the piece over.</summary>
    public ClipPlayer vFlip = null!;
    string mText = "-";
    bool mWasHidden;

    public void SetScoreText(string pText)
    {
        mText = pText;
        vOtherScore.Value = ClanHoleSelectAccScore.Signed(pText);
    }

    public string GetScoreText() => mText;
    public int GetScore() => Read(mText);
    public void SetRedDot(bool pOn) => vRedDot.Active = pOn;

    public void SetHide(bool pHidden)
    {
        if (mWasHidden && !pHidden && Node.ActiveInTree) vFlip.Play();
        (mWasHidden, vHideObj.Active) = (pHidden, pHidden);
    }

    /// <summary>Another card: nothing turns over.</summary>
    public void Forget() => mWasHidden = false;
}
