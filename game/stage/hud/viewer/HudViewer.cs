
/*
 * Runs one sample at a time over a course. WhenCreated builds the tables, a tour, two golfers with
 * their holes and then the list of samples. Open creates a HUD, resets the mode, shows the course
 * and only then runs the sample's action. Tour and holes are shared by the samples, and panels are
 * looked up by type below the HUD, so none can be asked for before Open.
 */
namespace TeeSurge;

/// <summary>Shows the panels of play with sample data over a real hole, for whoever makes them.</summary>
public sealed partial class HudViewer : Component
{
    /// <summary>
    /// The position in this list is the view number that Open passes to the course viewer, so the
    /// order matters.
    /// </summary>
    internal enum Side { Tee, Sky, Landing, Green }

    internal sealed record Sample(string Name, Side View, Action Show, float Wait = 0.8f);

    public CourseViewer vCourse = null!;
    public string vMap = "111";

    List<Sample> mSamples = [];
    Node? mHud;
    GolfTour mTour = null!;
    GolfHole mOwn = null!, mOther = null!;

    protected override void WhenCreated()
    {
        // The specs below are looked up in these tables, so they are built first.
        TableBuilder.BuildGolfTable();
        mTour = new Node("Match", Node) { Active = false }.Add<GolfTour>();
        mTour.aTourInfo = new() { aTourNo = 1, aMapNo = 111, aGolfMapSpec = GolfMapSpecTable.get.GetSpec(111), aGolfTourSpec = GolfTourSpecTable.get.GetSpec(1) };
        mOwn = MakeHole(0, GameUserData.main.aGSN.ToString(), "Mia", Golfer.ECONTROL_TYPE.CONTROL);
        mOther = MakeHole(1, "-1", "Bruno", Golfer.ECONTROL_TYPE.BOT);
        mSamples = MakeSamples();
    }

    GolfHole MakeHole(int pIndex, string pId, string pName, Golfer.ECONTROL_TYPE pControl)
    {
        // The id must be a whole number, as it is parsed here. The golfer's plate compares the
        // same text with the user's own number to choose its colour.
        var profile = new UserProfile { aUserInfo = new UserInfo { aGSN = long.Parse(pId), aNickname = pName, aClanId = 1, aClanName = pIndex == 0 ? "Dawn Pars" : "Sand Foxes", aClanEmblemList = [pIndex + 3, 2, 3, pIndex + 4] } };
        var golfer = new Golfer { aIndex = pIndex, aControlType = pControl, aUserStatus = new() { vID = pId, vName = pName }, aProfile = profile };
        // The last digit of the code sets the second value: 2001 gives 7, 2007 gives 31.
        foreach (var code in (int[])[2001, 2002, 2003, 2005, 2007]) golfer.aGolfCustomBalls[code] = GolfCustomBall.GetInstance(code, code % 10 * 4 + 3)!;
        golfer.SetBallCode(2002);
        foreach (var slot in (int[])[1, 2]) golfer.aGolfBagDict[slot] = MakeBag();
        golfer.SetSlot(1);
        var hole = new GolfHole(mTour, golfer, 1);
        hole.SetTurnCount(1);
        return hole;
    }

    static GolfBags MakeBag()
    {
        var bag = new GolfBags();
        // MAX only ends the range. A type without a default club is left out of the bag.
        for (var type = GolfClubSpec.ECLUB_TYPE.DRIVER; type < GolfClubSpec.ECLUB_TYPE.MAX; type++)
            if (GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetTourDefaultSpec((int)type, 0)) is { } club) bag.SetClub(club);
        return bag;
    }

    protected override void WhenDestroyed() => Destroy(mHud);

    internal void Open(int pSample)
    {
        var sample = mSamples[pSample];
        mHud = Layouts.Create("stage/hud/hud", Node.Find("Preview"));
        // An earlier sample may have left its event mode on the tour, so this comes before the
        // action, which may set another.
        mTour.aMode = new MatchMode();
        vCourse.Show(vMap, (int)sample.View);
        Upper.aGolfTour = mTour;
        sample.Show();
    }

    T Panel<T>() where T : Component => mHud!.GetBelow<T>(true)!;
    UIPanelUpper Upper => Panel<UIPanelUpper>();

    /// <summary>
    /// At most 230 along the course line and 20 short of its end: a line of 400 gives 230, one of
    /// 200 gives 180. Without course data it is the zero vector.
    /// </summary>
    Vector3 Aim => CourseViewer.Data is { } course ? CourseViewer.On(course, course.Line.At(Math.Min(230, course.Line.Length - 20))) : default;
}
