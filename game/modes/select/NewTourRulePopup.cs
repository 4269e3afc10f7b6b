namespace TeeSurge;

/// <summary>What holds on a tour, and where it is played.</summary>
public sealed class NewTourRulePopup : BasePopup
{
    public Text vTitle = null!, vTee = null!, vWind = null!, vArrow = null!;
    public Node vArrowLine = null!;
    public Image vPicture = null!;
    public Node vCourse = null!;

    public void Init(GolfTourSpec tour)
    {
        ActivePopup();
        vTitle.Value = Words.Of(tour.aTourName);
        if (Assets.Load<Sprite>(tour.aTitleImgName) is { } picture) vPicture.Sprite = picture;
        vTee.Value = Words.Of("TourSelect_TeePosition_" + Tee(tour));
        vWind.Value = $"{tour.aRuleWindMin}~{tour.aRuleWindMax}{Words.Of("TourSelect_Wind_Unit")}";
        vArrowLine.Active = tour.aRuleArrowSpeed != 0;
        vArrow.Value = Words.Of("TourSelect_ArrowSpeed", tour.aRuleArrowSpeed);
        var courses = AssetBundleMgr.get.GetCoursesMapSpec(tour.aTour)?.Select(map => map.aMapNameKey).Where(key => key != "").Distinct() ?? [];
        Rows.Fill(vCourse, courses, (chip, key) => chip.Child("Name")!.Get<Text>()!.Value = Words.Of(key));
    }

    /// <summary>The end of the words for its place.</summary>
    public static string Tee(GolfTourSpec tour) => tour.aRuleTee switch { 1 => "Front", 2 => "Middle", _ => "Rear" };

    public void Sample() => Init(GolfTourSpecTable.get.GetSpec(5)!);
}
