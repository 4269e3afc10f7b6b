namespace TeeSurge;

sealed class CommunityScreens() : ScreenList("Community",
[
    new("Hub", "Prefab/N_Social_Main"),
    new("Best plays", "Prefab/N_Community_main"),
]);
