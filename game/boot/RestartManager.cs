namespace TeeSurge;

/// <summary>Watches over steps that wait for an answer from outside.</summary>
public partial class RestartManager : MonoSingleton<RestartManager>
{
    public class Restarter(string pPopupStrId, string pDefaultStr, SceneEState pTargetScene, float pMaxWait)
    {
        public string mPopupStrId { get; } = pPopupStrId;
        public string mDefaultStr { get; } = pDefaultStr;
        public SceneEState mTargetScene { get; } = pTargetScene;
        public float mMaxWait { get; } = pMaxWait;
        public bool mIsPopupShowing { get; private set; }

        /// <summary>The answer is there.</summary>
        public void Clear() => mIsPopupShowing = false;
    }

    public Restarter? AddRestarter(Restarter? pRestarter) => pRestarter;
}
