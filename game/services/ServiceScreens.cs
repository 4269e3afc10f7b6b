namespace TeeSurge;

sealed class ServiceScreens() : ScreenList("Services",
[
    new("Short break", "platform/video"),
]);
