/*
 * Fills a popup with one tour's tee, wind and arrow-speed rules and the names of its courses. Init
 * does all the work at every opening: it sets the texts and signs, deals the course names into two
 * rows, then places and sizes the panel from measurements taken at the first opening. Tee is also
 * used by the tour cards, so both show the same word.
 */
namespace TeeSurge;

/// <summary>What holds on a tour, and where it is played.</summary>
public sealed class NewTourRulePopup : BasePopup
{
    public Text vTitle = null!, vTee = null!, vWind = null!, vArrow = null!;
    public Node vArrowLine = null!;
    public Image vPicture = null!, vTeeSign = null!, vWindSign = null!, vArrowSign = null!;
    /// <summary>The patterns of the first courses and of those below them.</summary>
    public Node vCourse = null!, vMore = null!;
    public Rect vPanel = null!, vCourses = null!;
    const int cInRow = 3;
    const float cRow = 186, cLine = 154;
    static readonly int[] sArrows = [20, 40, 50, 60];
    float mHeight, mCourses;

    public void Init(GolfTourSpec tour)
    {
        ActivePopup();
        vTitle.Value = Words.Of(tour.aTourName);
        if (Assets.Load<Sprite>(tour.aTitleImgName) is { } picture) vPicture.Sprite = picture;
        (vTeeSign.Sprite, vWindSign.Sprite, vArrowSign.Sprite) = (TourRuleSign.Tee(tour), TourRuleSign.Wind(tour), TourRuleSign.Arrow(tour, sArrows));
        vTee.Value = Words.Of("TourSelect_TeePosition_" + Tee(tour));
        vWind.Value = $"{tour.aRuleWindMin}~{tour.aRuleWindMax}{Words.Of("TourSelect_Wind_Unit")}";
        vArrowLine.Active = tour.aRuleArrowSpeed != 0;
        vArrow.Value = Words.Of("TourSelect_ArrowSpeed", tour.aRuleArrowSpeed);
        // Repeated and empty name keys drop out, and a tour without a course list gives no chips
        // at all.
        string[] courses = [.. AssetBundleMgr.get.GetCoursesMapSpec(tour.aTour)?.Select(map => map.aMapNameKey).Where(key => key != "").Distinct() ?? []];
        Rows.Fill(vCourse, courses.Take(cInRow), Name);
        Rows.Fill(vMore, courses.Skip(cInRow), Name);
        // Measured once, because the lines below overwrite both values; measuring again at a later
        // opening would pile one shift on another.
        if (mHeight == 0) (mHeight, mCourses) = (vPanel.Size.Y, vCourses.Position.Y);
        var missing = vArrowLine.Active ? 0 : cLine;
        vCourses.Position = vCourses.Position with { Y = mCourses + missing };
        // With no arrow speed and five courses the height is mHeight - 154 + 186, so 32 more than
        // first measured.
        vPanel.Size = vPanel.Size with { Y = mHeight - missing + (courses.Length > cInRow ? cRow : 0) };

        static void Name(Node chip, string key) => chip.Child("Name")!.Get<Text>()!.Value = Words.Of(key);
    }

    /// <summary>The end of the words for its place.</summary>
    public static string Tee(GolfTourSpec tour) => tour.aRuleTee switch { 1 => "Front", 2 => "Middle", _ => "Rear" };

    public void Sample() => Init(GolfTourSpecTable.get.GetSpec(9)!);
}
