namespace TeeSurge;

public partial class AchievementManager : MonoSingleton<AchievementManager>;
