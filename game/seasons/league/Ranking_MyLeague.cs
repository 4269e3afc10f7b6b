/*
 * Shows the player's league: the division with its neighbours, the time left and the table of
 * rankers. Open either builds from the rankers at hand, asks the server, or just scrolls to the
 * own row. After a good answer Ask calls Build, which reads the rankers from the shared
 * GameUserData and not from the reply. mWaitingPacket holds back a second request while one is
 * out.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The week's table. It is asked for at most once a minute, and no more when the week is over.</summary>
public sealed class Ranking_MyLeague : Component
{
    const float cTooltipDelay = 0.6f;
    internal static readonly TimeSpan sFresh = TimeSpan.FromMinutes(1);
    static readonly TimeSpan sLastHours = TimeSpan.FromHours(3);

    public Text vTextDivision = null!, vRewardGem = null!;
    public Image vIconDivision = null!, vIconBelow = null!, vIconAbove = null!;
    public Countdown vTextRemainTime = null!;
    public UITooltip vLeagueTooltip = null!;
    public RankingList vLeagueList = null!;

    DateTime mLastPacketTime;
    bool mWaitingPacket;

    static GameLeagueData League => GameUserData.main.aLeagueData;

    /// <summary>With the page the wait for an answer ends.</summary>
    protected override void WhenDisabled() => mWaitingPacket = false;

    public void Open()
    {
        if (mWaitingPacket) return;
        ShowTime();
        ShowDivision(GolfRanking.SpecOf(League.aCurrentLeagueIdStr));
        // The week counts as over only when rankers are held too; without them the page still asks
        // after the end time.
        var isOver = League.aLeagueEndTime <= TimeUtil.UtcNow && League.aCurrentSeasonRank != null;
        // Counts as an answer, so once a new end time is set, the next request still waits until a
        // minute has passed.
        if (isOver) mLastPacketTime = TimeUtil.UtcNow;
        if (isOver && vLeagueList.aIsEmpty) Build();
        else if (!isOver && TimeUtil.UtcNow - mLastPacketTime > sFresh) Run(Ask());
        else
        {
            vLeagueList.FocusMyRank();
            Run(ShowTooltip());
        }
    }

    IEnumerator Ask()
    {
        if (HttpClient.main is not { } server)
        {
            // The time of the last answer stays as it was, so the next Open tries again at once.
            vLeagueList.vState.Show(false, false, true);
            yield break;
        }
        mWaitingPacket = true;
        vLeagueList.vState.Load();
        var reply = server.RequestLeagueRank();
        yield return reply;
        (mLastPacketTime, mWaitingPacket) = (TimeUtil.UtcNow, false);
        // The time was noted above whatever the code says, so a failed request also holds back the
        // next one for a minute.
        if (reply.aCode == ERRCODE.NONE) Build();
        else vLeagueList.vState.Show(false, false, true);
    }

    public void Build()
    {
        if (GolfRanking.SpecOf(League.aCurrentLeagueIdStr) is not { } spec) return;
        ShowDivision(spec);
        vLeagueList.InitList(spec, League.aCurrentSeasonRank ?? []);
        ShowTime();
        Run(ShowTooltip());
    }

    void ShowDivision(GolfLeagueSpec? pSpec)
    {
        Emblem(vIconDivision, pSpec);
        // Without a spec the sum is null and 0 is looked up. Division 1006 looks up 1005 and 1007;
        // a neighbour that isn't found hides its emblem.
        Emblem(vIconBelow, GolfLeagueSpecTable.get.GetSpec(pSpec?.aDivision - 1 ?? 0));
        Emblem(vIconAbove, GolfLeagueSpecTable.get.GetSpec(pSpec?.aDivision + 1 ?? 0));
        (vTextDivision.Value, vRewardGem.Value) = (Words.Of(pSpec?.aNameKey ?? "Ranking_Tab_League"), Words.Of(pSpec?.aDivisionGem ?? 0));
        if (pSpec != null) GolfRanking.SetDivisionName(vTextDivision, pSpec);

        static void Emblem(Image pIcon, GolfLeagueSpec? pOf)
        {
            pIcon.Show(pOf != null);
            if (pOf != null) GolfRanking.SetDivisionUI(null, pIcon, pOf);
        }
    }

    void ShowTime() => vTextRemainTime.Begin(League.aLeagueEndTime, format: left =>
    {
        // Both colours are set here, so the text turns white again when a later end time leaves
        // three hours or more.
        if (vTextRemainTime.vText is { } text) text.Color = left < sLastHours ? new Color(1, 0.55f, 0.5f) : Color.White;
        return StringBuilderUtil.get.GetTimeLeft(left);
    });

    IEnumerator ShowTooltip()
    {
        if (GolfRanking.CheckTooltip())
        {
            yield return Wait.Seconds(cTooltipDelay);
            vLeagueTooltip.Node.Active = true;
        }
        League.SetTooltipFlag(0);
    }

    public void OnClickHelp() => GolfRanking.ShowRankingInfo();
}
