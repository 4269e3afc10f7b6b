/*
 * Gives each waiting step a time limit. AddRestarter numbers a Restarter and starts Watch for it;
 * whoever gets the answer calls Clear, which Watch notices at the end of a frame and then forgets
 * the entry. If the time runs out first, a box offers to go to the target scene or to quit.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Watches over steps that wait for an answer from outside: when it doesn't come, the player can start again.</summary>
public sealed partial class RestartManager : MonoSingleton<RestartManager>
{
    public sealed class Restarter(string pPopupStrId, string pDefaultStr, SceneEState pTargetScene, float pMaxWait)
    {
        public string mPopupStrId => pPopupStrId;
        public string mDefaultStr => pDefaultStr;
        public SceneEState mTargetScene => pTargetScene;
        /// <summary>Seconds.</summary>
        public float mMaxWait => pMaxWait;
        public int mId { get; private set; }
        public bool mWaitFlag { get; private set; } = true;
        /// <summary>An answer that comes now is to be ignored.</summary>
        public bool mIsPopupShowing { get; internal set; }

        public void SetId(int pId) => mId = pId;
        public bool IsPopupShowing() => mIsPopupShowing;

        /// <summary>The answer is there.</summary>
        public void Clear() => mWaitFlag = mIsPopupShowing = false;
    }

    /// <summary>
    /// Static, so that numbers don't repeat even when another manager takes over.
    /// </summary>
    static int mRestarterId;
    readonly Dictionary<int, Restarter> mRestarterDic = [];

    public Restarter? AddRestarter(Restarter? pRestarter)
    {
        if (pRestarter == null) return null;
        pRestarter.SetId(mRestarterId++);
        mRestarterDic[pRestarter.mId] = pRestarter;
        Run(Watch(pRestarter));
        return pRestarter;
    }

    /// <summary>
    /// Takes the entry out of the dictionary but doesn't stop Watch; to keep the box away, call
    /// Clear on the Restarter.
    /// </summary>
    public void RemoveRestarter(int pId) => mRestarterDic.Remove(pId);

    IEnumerator Watch(Restarter pRestarter)
    {
        for (var elapsed = 0f; elapsed < pRestarter.mMaxWait; elapsed += Clock.Delta)
        {
            yield return Wait.FrameEnd;
            // Checked after the frame's end, so an answer from the same frame still counts.
            if (pRestarter.mWaitFlag) continue;
            RemoveRestarter(pRestarter.mId);
            yield break;
        }
        // Set before the box is requested, which may appear later, so that a late answer can
        // already be recognised.
        pRestarter.mIsPopupShowing = true;
        void Quit()
        {
            RemoveRestarter(pRestarter.mId);
            LaunchBox.Quit();
        }
        LaunchBox.AskOrQuit(LaunchBox.Text(pRestarter.mPopupStrId, pRestarter.mDefaultStr), LaunchBox.Text("Common_Restart_Button", "Restart"), () =>
        {
            RemoveRestarter(pRestarter.mId);
            // Without a game manager the box just closes and no scene is changed.
            if (GameManager.main is { } game) game.ChangeScene(pRestarter.mTargetScene);
        }, Quit);
    }
}
