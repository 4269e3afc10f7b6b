namespace TeeSurge;

/// <summary>What a match's end looks like. Victory, defeat and draw are pages of their own, which hold what they have use for.</summary>
public sealed class MatchResultPage : Component
{
    /// <summary>A golfer's score: strokes, or how near the ball lies.</summary>
    public sealed class Shot
    {
        public Node vObj = null!;
        public Text vValue = null!, vWord = null!;
    }

    public Text vTitle = null!;
    /// <summary>The own golfer stands at the left, whoever has won.</summary>
    public MatchResultUser vLeftUser = null!, vRightUser = null!;
    public Node vScore = null!;
    public Shot vLeftShot = new(), vRightShot = new();

    [Optional] public Node? vRewards, vCoins, vTrophies, vMaxTrophyIcon, vPassPoints, vAnimPassQuestPoint, vIconBoostEvent, vEventCoinObj, vAnimBox;
    [Optional] public Text? vTrophiesWon, vMaxTrophyText, vTextPassQuestPoint, vTextEventCoinAmount, vBox;
    [Optional] public Image? vBoxImg;

    /// <summary>Where the stage's emoticon button goes meanwhile.</summary>
    [Optional] public Node? vEmoticonPlace;
    /// <summary>The ways on, each shown at its time.</summary>
    [Optional] public Node? vRematch, vRematchGlow, vButtonToLobby, vOnlyToLobby, vOfflineButtons;
    [Optional] public NewUIButton? vRematchButton, vToLobbyButton;
    [Optional] public ClipPlayer? vRematchBreath;
    [Optional] public Text? vRematchFee;
}
