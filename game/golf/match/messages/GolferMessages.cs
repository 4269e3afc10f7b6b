/*
 * Messages about a golfer's bag, ball, emoticons, forfeit and rematch. Each class hands its fixed
 * number to GolfMessage, by which handlers are found, and carries values that only its own setter
 * can write. The sender therefore fills a message before sending it, and a receiver can only read.
 */
namespace TeeSurge;

public sealed class GolfBagChangeMsg() : GolfMessage(1007)
{
    public enum EChangeType { EOpen, EUpdate, EClose }

    /// <summary>
    /// Reads EOpen with slot 0 until SetChangeInfo is called, as EOpen is the enum's first value.
    /// </summary>
    public EChangeType aChangeType { get; private set; }
    public int aSlot { get; private set; }
    public void SetChangeInfo(EChangeType pType, int pSlot) => (aChangeType, aSlot) = (pType, pSlot);
}

public sealed class GolfBallChangeMsg() : GolfMessage(1008)
{
    public int aBallCode { get; private set; }
    public void SetBallCode(int pCode) => aBallCode = pCode;
}

public sealed class EmoticonMsg() : GolfMessage(1060)
{
    /// <summary>The sending golfer.</summary>
    public int aIdx { get; private set; }
    public bool aIsRemote { get; private set; }
    public int aCode { get; private set; }
    public void SetEmoticon(int pIdx, bool pIsRemote, int pCode) => (aIdx, aIsRemote, aCode) = (pIdx, pIsRemote, pCode);
}

/// <summary>Something to which a computer golfer may answer with an emoticon.</summary>
public sealed class FeedBackEventMsg() : GolfMessage(1061)
{
    public enum EEventCode { EEmoticonCom = 1001, EBehaviour = 2001, EGameEvent = 3001, EImpressedShot = 4001 }

    public EEventCode aEventCode { get; private set; }
    public int aSubCode { get; private set; }
    public void SetEventCode(EEventCode pCode, int pSubCode) => (aEventCode, aSubCode) = (pCode, pSubCode);
}

/// <summary>
/// Carries no values; its number says everything.
/// </summary>
public sealed class ForfeitMsg() : GolfMessage(1070);

/// <summary>The own wish for a rematch, or the room's list of who wishes one.</summary>
public sealed class RematchMsg() : GolfMessage(1071)
{
    public bool aRequest { get; private set; }
    /// <summary>
    /// Null until SetStatus is called, so a receiver must check it. Neither setter touches the
    /// other's value.
    /// </summary>
    public IReadOnlyList<bool>? aStatus { get; private set; }
    public void SetRequest(bool pRequest) => aRequest = pRequest;
    public void SetStatus(IReadOnlyList<bool> pStatus) => aStatus = pStatus;
}
