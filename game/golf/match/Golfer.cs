namespace TeeSurge;

/// <summary>One player of the match with everything carried along.</summary>
public sealed class Golfer
{
    public enum ECONTROL_TYPE
    {
        /// <summary>Played on this device.</summary>
        CONTROL,
        BOT, RECORDING, REMOTE, NONE,
    }

    public const int cLongDriverSlot = 99, cPuttChallengeSlot = 88;

    public int aIndex { get; init; }
    public ECONTROL_TYPE aControlType { get; set; }
    public UserStatus aUserStatus { get; init; } = new();
    public GameNetworkProtocol.UserProfile? aProfile { get; init; }
    public GameNetworkProtocol.UserGameEventList aUserGameEventList { get; init; } = new();
    public Dictionary<int, GolfBags> aGolfBagDict { get; init; } = [];
    public int aCurrentBagSlot { get; private set; }
    public GolfBags? aGolfBags => aGolfBagDict.GetValueOrDefault(aCurrentBagSlot);
    public Dictionary<int, GolfCustomBall> aGolfCustomBalls { get; init; } = [];
    public int aCurrentBallCode { get; private set; }
    public GolfCustomBall? aGolfCustomBall => aGolfCustomBalls.GetValueOrDefault(aCurrentBallCode);

    /// <summary>A slot without a bag is ignored; it may come from another device.</summary>
    public void SetSlot(int pSlot)
    {
        if (aGolfBagDict.ContainsKey(pSlot)) aCurrentBagSlot = pSlot;
    }

    public void AddBallCode(int pCode)
    {
        if (!aGolfCustomBalls.ContainsKey(pCode) && GolfCustomBall.GetInstance(pCode) is { } ball) aGolfCustomBalls.Add(pCode, ball);
    }

    /// <summary>Changes the ball; a used-up one is gone for good.</summary>
    public void SetBallCode(int pCode)
    {
        AddBallCode(pCode);
        if (!aGolfCustomBalls.ContainsKey(pCode)) return;
        if (pCode != aCurrentBallCode && aGolfCustomBall is { aIsDefaultBall: false, aBallCount: < 1 }) aGolfCustomBalls.Remove(aCurrentBallCode);
        aCurrentBallCode = pCode;
    }
}
