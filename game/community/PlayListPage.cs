using System.Collections;
using static TeeSurge.CommunityLogic;

namespace TeeSurge;

/// <summary>A screen over the lobby with a list of plays that grows when one comes to its end.</summary>
public abstract class PlayListPage : MainPage
{
    const float cLeastWait = 1;

    public override EMainMenu aMenu => EMainMenu.ECommunity;
    public override int aAlarmSort => 5;

    public CommRecommendList vCommRecommendList = null!;
    public Node vEmpty = null!, vLoading = null!;

    /// <summary>The lists that the server has answered for; nobody knows that another one is empty.</summary>
    readonly HashSet<int> mAnswered = [];

    /// <summary>The list that is shown.</summary>
    protected abstract int aTab { get; }
    protected List<CommunityPlay> Plays => vCommunityPlay[(PlayType)aTab];

    protected override void WhenCreated() => vCommRecommendList.aOnEnd = () =>
    {
        if (Plays.Count is > 0 and < cMaxPlayCount && !GameLock.GetInstance().aIsLock) Run(LoadMore());
    };

    protected void Fill(int pFocus = -1)
    {
        vCommRecommendList.InitList(aTab, pFocus);
        vEmpty.Show(Plays.Count == 0 && mAnswered.Contains(aTab));
    }

    /// <summary>Waits for the first plays of a list.</summary>
    /// <param name="pTake">Takes the answer, if there is one.</param>
    protected IEnumerator FillFrom(object pWait, Func<bool> pTake)
    {
        var tab = aTab;
        mAnswered.Remove(tab);
        vEmpty.Show(false);
        vLoading.Show(true);
        yield return pWait;
        vLoading.Show(false);
        if (pTake()) mAnswered.Add(tab);
        Fill();
    }

    protected void ShowSample(IEnumerable<CommunityPlay> pPlays)
    {
        Plays.Clear();
        Plays.AddRange(pPlays);
        mAnswered.Add(aTab);
        Appear(true);
        Fill();
    }

    /// <summary>Asks for the next page; none if there is none to ask for.</summary>
    protected abstract HttpPacket? RequestMore();
    /// <summary>Says how many plays the answer brought.</summary>
    protected abstract int Append(HttpPacket pReply);

    IEnumerator LoadMore()
    {
        using var hold = GameLock.Hold("Community_More", this);
        if (hold == null || RequestMore() is not { } reply) yield break;
        vLoading.Show(true);
        var begun = Clock.RealNow;
        yield return reply;
        // A mark that only flickers says nothing.
        while (Clock.RealNow - begun < cLeastWait) yield return null;
        vLoading.Show(false);
        if (reply.aCode == ERRCODE.NONE && Append(reply) > 0) vCommRecommendList.Extend();
    }

    protected override void WhenDisabled() => vLoading.Show(false);

    protected void Appear(bool pOn)
    {
        if (pOn) Node.Active = true;
        if (!vUIAnimControl) Node.Active = pOn;
        else if (pOn) vUIAnimControl.ActivateAnim();
        else vUIAnimControl.DeactivateAnim();
    }
}
