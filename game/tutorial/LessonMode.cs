namespace TeeSurge;

/// <summary>A new player's first game, or the lesson on wind: alone on the first hole, and for as long as it takes.</summary>
public sealed class LessonMode(bool pIsWind = false) : PlayMode
{
    static readonly (Vector3 Direction, float Force) sWind = (-Vector3.UnitZ, 4);

    public bool aIsWind => pIsWind;

    public override void Join(StageDataBridge pBridge) => pBridge.StartOffline(true);

    public override (Vector3 Direction, float Force) GetWind(GolfHole pGolfHole, bool pIsNewTurn, Vector3 pDirection, float pForce) =>
        pIsWind ? sWind : base.GetWind(pGolfHole, pIsNewTurn, pDirection, pForce);

    /// <summary>A missed putt is played again from where the tee shot came to rest.</summary>
    public override Vector3? GetStart(GolfHole pGolfHole) =>
        TutorialManager._instance is { } tutorial && tutorial && tutorial.GetGreenPos() is var green && green != default && !aView.IsAtTee(pGolfHole) ? green : null;

    public override void PlayScore(SoundManager pSound, GolfRule.EHOLEIN_TYPE pType) => pSound.PlayVoxTutorial("31");

    /// <summary>A score means nothing yet to somebody who has just learned to putt.</summary>
    public override string GetScoreText(GolfRule.EHOLEIN_TYPE pType) => pIsWind ? base.GetScoreText(pType) : LocalizingTable.get.GetLocalizingText("turorial_niceshot");

    public override bool Has(Component pPanel) => pPanel is not (UIEmoticonButton or UIShotGuideButton or UIChangeClub);
}
