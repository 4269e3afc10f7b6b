/*
 * Sets up one tour with two made-up golfers in WhenCreated, then shows one sample at a time
 * through Open, which replaces the HUD, turns the course to the sample's side and runs its action.
 * WhenStarted either starts TakePictures, which goes through the samples by itself, or opens the
 * first one and leaves the rest to the keys read in EachFrame. The actions reach their panels
 * through mHud, so they can run only once Open has created it.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>
/// Shows the panels of play with sample data over a real hole, for whoever makes them. Space goes on, backspace goes back.
/// With a folder in the environment variable HUD_PICTURES it saves a picture of each and quits; HUD_FILTER may name some.
/// </summary>
public sealed partial class HudViewer : Component
{
    /// <summary>
    /// Open hands the member's number to the course viewer, Tee as 0 up to Green as 3, so the order
    /// matters.
    /// </summary>
    enum Side { Tee, Sky, Landing, Green }

    /// <summary>
    /// Wait is the time in seconds between the finished course and the picture; only TakePictures
    /// uses it.
    /// </summary>
    sealed record Sample(string Name, Side View, Action Show, float Wait = 0.8f);

    public CourseViewer vCourse = null!;
    public Node vScreen = null!;
    /// <summary>
    /// Chooses only the course that is drawn: the tour in WhenCreated names map 111 on its own.
    /// </summary>
    public string vMap = "111";

    List<Sample> mSamples = [];
    int mSample;
    Node? mHud;
    GolfTour mTour = null!;
    GolfHole mOwn = null!, mOther = null!;

    protected override void WhenCreated()
    {
        // Comes first, as the specs, clubs and balls below are looked up in these tables.
        TableBuilder.BuildGolfTable();
        mTour = new Node("Match") { Active = false }.Add<GolfTour>();
        mTour.aTourInfo = new() { aTourNo = 1, aMapNo = 111, aGolfMapSpec = GolfMapSpecTable.get.GetSpec(111), aGolfTourSpec = GolfTourSpecTable.get.GetSpec(1) };
        mOwn = MakeHole(0, "0", "Mia", Golfer.ECONTROL_TYPE.CONTROL);
        mOther = MakeHole(1, "-1", "Bruno", Golfer.ECONTROL_TYPE.BOT);
        mSamples = MakeSamples();
    }

    GolfHole MakeHole(int pIndex, string pId, string pName, Golfer.ECONTROL_TYPE pControl)
    {
        var profile = new UserProfile { aUserInfo = new UserInfo { aGSN = long.Parse(pId), aNickname = pName } };
        var golfer = new Golfer { aIndex = pIndex, aControlType = pControl, aUserStatus = new() { vID = pId, vName = pName }, aProfile = profile };
        // The second argument differs from ball to ball: 2001 gives 1 * 4 + 3 = 7, and 2007 gives
        // 31.
        foreach (var code in (int[])[2001, 2002, 2003, 2005, 2007]) golfer.aGolfCustomBalls[code] = GolfCustomBall.GetInstance(code, code % 10 * 4 + 3)!;
        golfer.SetBallCode(2002);
        foreach (var slot in (int[])[1, 2]) golfer.aGolfBagDict[slot] = MakeBag(slot);
        golfer.SetSlot(1);
        var hole = new GolfHole(mTour, golfer, 1);
        hole.SetTurnCount(1);
        return hole;
    }

    static GolfBags MakeBag(int pSlot)
    {
        var bag = new GolfBags(pSlot);
        // MAX only marks the end, and a type without a default club is left out of the bag.
        for (var type = GolfClubSpec.ECLUB_TYPE.DRIVER; type < GolfClubSpec.ECLUB_TYPE.MAX; type++)
            if (GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetTourDefaultSpec((int)type, 0)) is { } club) bag.SetClub(club);
        return bag;
    }

    protected override void WhenStarted()
    {
        if (Environment.GetEnvironmentVariable("HUD_PICTURES") is { Length: > 0 } folder) Run(TakePictures(folder));
        else Open(0);
    }

    protected override void EachFrame()
    {
        if (Input.Down(Key.Space)) Open(mSample + 1);
        if (Input.Down(Key.Backspace)) Open(mSample - 1);
    }

    IEnumerator TakePictures(string pFolder)
    {
        Directory.CreateDirectory(pFolder);
        var wanted = (Environment.GetEnvironmentVariable("HUD_FILTER") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        yield return null;
        for (var i = 0; i < mSamples.Count; i++)
        {
            // Whole names are compared, case included, so "sky" doesn't bring "sky-other" along.
            if (wanted.Length > 0 && !wanted.Contains(mSamples[i].Name)) continue;
            Open(i);
            while (CourseView.IsBuilding) yield return null;
            yield return Wait.Seconds(mSamples[i].Wait);
            yield return Wait.FrameEnd;
            Host.SavePicture(Path.Combine(pFolder, mSamples[i].Name + ".png"));
        }
        Host.Quit();
    }

    void Open(int pSample)
    {
        // Wraps at both ends: with 15 samples, -1 becomes 14 and 15 becomes 0.
        mSample = (pSample + mSamples.Count) % mSamples.Count;
        var sample = mSamples[mSample];
        // The old HUD must be gone before the new one is made, or two would lie over each other.
        if (mHud) DestroyNow(mHud);
        mHud = Layouts.Create("stage/hud/hud", vScreen);
        mTour.aMode = new MatchMode();
        vCourse.Show(vMap, (int)sample.View);
        Upper.aGolfTour = mTour;
        sample.Show();
    }

    T Panel<T>() where T : Component => mHud!.GetBelow<T>(true)!;
    UIPanelUpper Upper => Panel<UIPanelUpper>();

    /// <summary>
    /// At most 230 along the course's line, but 20 before its end on a short one: a length of 200
    /// gives 180. Without a course it is the origin.
    /// </summary>
    Vector3 Aim => CourseViewer.Data is { } course ? CourseViewer.On(course, course.Line.At(Math.Min(230, course.Line.Length - 20))) : default;
}
