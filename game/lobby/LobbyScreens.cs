namespace TeeSurge;

sealed class LobbyScreens() : ScreenList("Lobby",
[
    new("Language", "lobby/LanguagePanel"),
]);
