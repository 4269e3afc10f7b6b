namespace TeeSurge;

/// <summary>Pictures of screens, made of the game's templates before there was any behaviour.</summary>
sealed class DesignScreens() : ScreenList("Designs",
[
    new("Title", "gallery/title"),
    new("Lobby", "gallery/lobby"),
    new("Bag", "gallery/bag"),
    new("Shop", "gallery/shop"),
    new("Popup", "gallery/popup"),
    new("Options", "gallery/options"),
    new("Versus", "gallery/versus"),
    new("Aim", "gallery/aim"),
    new("Shot", "gallery/shot"),
    new("Hole result", "gallery/hole_result"),
    new("Match result", "gallery/match_result"),
]);
