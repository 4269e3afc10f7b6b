using System.Collections;

namespace TeeSurge;

/// <summary>Lets a golfer's row climb past the others of a table, whichever it is: the caller fills the rows, this moves them.</summary>
public sealed class RankClimb : Component
{
    const float cShortest = 0.8f, cLongest = 2.2f, cLift = 0.06f, cSink = 0.32f, cBounce = 1.7f, cBelow = 0.4f;
    const int cMany = 20;

    /// <summary>The pattern of the others, and the own row.</summary>
    public Node vRow = null!, vMine = null!;
    /// <summary>Lies under the own row while it moves.</summary>
    [Optional] public PanelGroup? vTrail;
    /// <summary>Counts the places gained.</summary>
    [Optional] public Text? vUp;
    public int vLines = 8;
    /// <summary>From one line to the next.</summary>
    public float vStep = 126;
    /// <summary>Lies below the last place that goes on; it is given that room between two rows.</summary>
    [Optional] public Node? vCut;
    public float vCutRoom = 46;

    sealed class Other(Node pNode, int pPlace, int pLine, bool pSinks)
    {
        public Node Node => pNode;
        public int Place => pPlace;
        public int Line => pLine;
        public bool Sinks => pSinks;
        public float Time;
    }

    readonly List<Other> mOthers = [];
    /// <summary>The line on which that cut lies; none where it can't be seen.</summary>
    float? mCut;

    /// <summary>How long a climb of so many places takes.</summary>
    public static float Duration(int pPlaces) => cShortest + (cLongest - cShortest) * (Math.Clamp(pPlaces, 1, cMany) - 1) / (cMany - 1);

    /// <summary>Shows the table as it was, climbs, and ends with the table as it is.</summary>
    /// <param name="pCount">Golfers in the table.</param>
    /// <param name="pOld">The place before; one beyond the table counts as its last.</param>
    /// <param name="pFill">Fills a row with the golfer at an index of the present table, at the place that he has for the moment.</param>
    /// <param name="pThrough">So many go on; 0 if nobody is cut.</param>
    public IEnumerator Climb(int pCount, int pOld, int pNew, Action<Node, int, int> pFill, int pThrough = 0)
    {
        pOld = Math.Clamp(pOld, pNew, Math.Max(pNew, pCount));
        var window = RankWindow.Of(pCount, pOld, pNew, vLines);
        mCut = vCut && pThrough >= window.First && pThrough < window.Last ? window.Last - pThrough + 0.5f : null;
        vCut.Show(mCut != null);
        if (mCut is { } cut) Put(vCut!, cut, window.Last - window.First + 1);
        Lay(window, pCount, pOld, pNew, pFill);
        var (duration, shown, lines) = (Duration(pOld - pNew), 0, window.Last - window.First + 1);
        for (var time = 0f; ; time += Clock.Delta)
        {
            var part = Math.Clamp(time / duration, 0, 1);
            var way = part * part * (3 - 2 * part);
            var line = window.From + (window.To - window.From) * way;
            var place = pOld - (int)MathF.Round((pOld - pNew) * way);
            if (place != shown)
            {
                pFill(vMine, pNew - 1, shown = place);
                if (vUp) vUp.Value = place < pOld ? $"+{pOld - place}" : "";
            }
            var lift = MathF.Sin(part * MathF.PI);
            vMine.LocalScale = new(new Vector2(1 + cLift * lift), 1);
            Put(vMine, line, lines);
            if (vTrail) vTrail.Alpha = lift;
            if (!Sink(line, lines, pFill) && part >= 1) yield break;
            yield return null;
        }
    }

    void Lay(RankWindow pWindow, int pCount, int pOld, int pNew, Action<Node, int, int> pFill)
    {
        mOthers.Clear();
        // Whoever was on the lowest line and is passed leaves the window.
        var places = Enumerable.Range(pWindow.First, pWindow.Last - pWindow.First + 2).Where(place => place != pNew && (place <= pWindow.Last || place <= pOld && place <= pCount));
        Rows.Fill(vRow, places, (row, place) =>
        {
            var sinks = place > pNew && place <= pOld;
            var before = sinks ? place - 1 : place;
            mOthers.Add(new(row, place, pWindow.Last - before + 1, sinks));
            pFill(row, place - 1, before);
            Put(row, pWindow.Last - before + 1, pWindow.Last - pWindow.First + 1);
        });
        vMine.Place = int.MaxValue;
    }

    /// <summary>Who is passed falls by a line with a small bounce. Says whether somebody still does.</summary>
    bool Sink(float pMine, int pLines, Action<Node, int, int> pFill)
    {
        var moves = false;
        foreach (var other in mOthers)
        {
            if (!other.Sinks || other.Time >= cSink || pMine < other.Line - 0.5f) continue;
            if (other.Time == 0) pFill(other.Node, other.Place - 1, other.Place);
            other.Time += Clock.Delta;
            var rest = Math.Min(other.Time / cSink, 1) - 1;
            Put(other.Node, other.Line - (1 + rest * rest * ((cBounce + 1) * rest + cBounce)), pLines);
            moves |= rest < 0;
        }
        return moves;
    }

    void Put(Node pRow, float pLine, int pLines)
    {
        // The way to the first line is longer, so that nothing of a row below it shows.
        if (pLine < 1) pLine -= (1 - pLine) * cBelow;
        var aside = mCut is { } cut ? Math.Clamp((pLine - cut) * 2, -1, 1) * vCutRoom / 2 : 0;
        pRow.Rect!.Position = new(0, (pLine - (pLines + 1) / 2f) * vStep + aside);
    }
}
