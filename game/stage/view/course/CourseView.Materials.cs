/*
 * Holds the materials of the course view and feeds them. MakeMaterials runs once, when the view is
 * created, and sets what stays the same for a course: pictures, areas and theme colours.
 * TakeSurroundings runs each frame once the meshes are there, and copies what may change: sky,
 * pin, cloth and shadows. ShowWeather may be called at any time after; its mWet and mSnow decide
 * which ground materials DrawGround picks and whether DrawFor draws the fall.
 */
using System.Numerics;

namespace TeeSurge;

public sealed partial class CourseView
{
    /// <summary>
    /// Shadows that the ground shaders can take. sBlobs needs a name for each, and DrawGround makes
    /// room for this many marks and one for the pin.
    /// </summary>
    const int Blobs = 4;

    readonly Material mGround = new("course/ground"), mHills = new("course/ground"), mBladeMaterial = new("course/blades");
    // For where neither markers nor rings lie.
    readonly Material mPlainGround = new("course/ground_plain"), mPlainDryGround = new("course/ground_plain_dry");
    // For where nothing lies on the ground.
    readonly Material mBareGround = new("course/ground_bare"), mDryGround = new("course/ground_dry"), mDryHills = new("course/hills_dry");
    // For most of it: neither sand nor shore.
    readonly Material mGrass = new("course/grass"), mPlainGrass = new("course/grass_plain");
    readonly Material mProps = new("course/props"), mWater = new("course/water"), mFall = new("course/fall");
    /// <summary>
    /// Only textures made for this course, which WhenDestroyed destroys. Grain and leaves come from
    /// CourseTextures.Shared and stay out of it, since other courses use them too.
    /// </summary>
    readonly List<Texture> mTextures = [];
    Material? mSky;
    CoursePin? mPin;
    float mWet, mSnow;

    void MakeMaterials(CourseData course)
    {
        var grid = course.Grid;
        var theme = course.Layers.Theme;
        Texture distances = Own(CourseTextures.Distances(course)), light = Own(CourseTextures.Light(course)), slopes = Own(CourseTextures.Slopes(course));
        var grain = CourseTextures.Shared("grain", repeat: true);
        // Values of points lie in the middle of their texels, those of the finer pictures between the points.
        var area = new Vector4(grid.Left - 0.5f, grid.Near - 0.5f, 1f / grid.Columns, 1f / grid.Rows);
        // Left and Near, then the factors that bring a place into 0 to 1. With Left 0 and 101
        // columns, x = 0 falls at 0.5/101 in area, the middle of the first texel, while fineArea
        // runs from 0 at the first point to 1 at x = 100.
        var fineArea = new Vector4(grid.Left, grid.Near, 1f / (grid.Columns - 1), 1f / (grid.Rows - 1));
        // A new material for ground, blades or water belongs in this list, or it lacks the
        // pictures and colours. Props and fall take none of these.
        foreach (var material in new[] { mGround, mPlainGround, mPlainDryGround, mBareGround, mDryGround, mGrass, mPlainGrass, mHills, mDryHills, mBladeMaterial, mWater })
        {
            material.Set("distances", distances);
            material.Set("light", light);
            material.Set("slopes", slopes);
            material.Set("grain", grain);
            material.Set("area", area);
            material.Set("fineArea", fineArea);
            SetPair(material, "fairway", theme.Fairway);
            SetPair(material, "rough", theme.Rough);
            SetPair(material, "green", theme.Green);
            SetPair(material, "sand", theme.Sand);
            SetPair(material, "rock", theme.Rock);
            material.Set("roughFar", Rgb(theme.RoughFar));
            // W is 1 in the other colours; here it carries the share of tall grass.
            material.Set("tallGrass", Rgb(theme.TallGrass) with { W = theme.TallGrassShare });
            material.Set("outer", 0f);
        }
        // Has to follow the loop, which sets 0 on this material too.
        mHills.Set("outer", 1f);
        mWater.Set("shallow", Rgb(theme.Water[0]));
        mWater.Set("deep", Rgb(theme.Water[1]));
        mWater.Set("wide", course.Layers.Waters.Any(w => w.Right - w.Left > 2000) ? 11f : 4.5f);
        mProps.Set("leaves", CourseTextures.Shared("leaves", repeat: false));
        mProps.Set("ramps", Own(CourseTextures.Ramps(theme)));

        // A map without a spec counts as fair.
        ShowWeather(GolfMapSpecTable.get.GetSpec(Map)?.aWeather ?? 0);
    }

    /// <summary>In bad weather drops or flakes fall.</summary>
    public bool IsFalling { get; set; } = true;

    /// <summary>0 is fair, 1 rain, more is snow.</summary>
    public void ShowWeather(int weather)
    {
        (mWet, mSnow) = (weather == 1 ? 1 : 0, weather > 1 ? 1 : 0);
        // The weather is kept twice: the fields choose materials on this side, the globals reach
        // the shaders.
        Material.Global.Set("_Wet", mWet);
        Material.Global.Set("_Snow", mSnow);
        Material.Global.Set("_ReflectionIntensity", 1f); // a hole's own weather may dim it
    }

    Texture Own(Texture texture)
    {
        mTextures.Add(texture);
        return texture;
    }

    static Vector4 Rgb(string text) => new(CourseTheme.Rgb(text), 1);

    /// <summary>
    /// Takes the first two colours, so the array must have at least two; more are ignored.
    /// </summary>
    static void SetPair(Material material, string name, string[] colors)
    {
        material.Set(name + "1", Rgb(colors[0]));
        material.Set(name + "2", Rgb(colors[1]));
    }

    /// <summary>The sky is set after the course, and haze and water show it.</summary>
    void TakeSurroundings()
    {
        // Compared by reference: values changed within the same sky material are not copied again,
        // only those of another one.
        if (Surroundings.Sky is { } sky && !ReferenceEquals(sky, mSky))
        {
            mSky = sky;
            Material.Global.Set("_SkyTop", sky.GetVector("_SkyTop"));
            Material.Global.Set("_SkyLow", sky.GetVector("_SkyLow"));
            foreach (var mirror in new[] { mWater, mGround, mPlainGround, mBareGround, mHills }) mirror.Set("panorama", sky.GetTexture("panorama"));
        }
        var pin = CoursePin.Current;
        // Dyed once for each new pin. mPin is set below even if the pin has no cloth yet, so one
        // that it gets later stays undyed.
        if (!ReferenceEquals(pin, mPin) && pin && pin.vCloth is { } cloth && cloth) cloth.Dye(Color.From(Rgb(mCourse!.Layers.Theme.Flag)));
        mPin = pin;
        // Without a pin zeros are written, or the cup and cloth of the last one would stay in the
        // materials.
        SetOnMarked("_Cup", pin ? new Vector4(pin.Node.Position.X, pin.Node.Position.Z, CoursePin.CupRadius, pin.PoleHeight) : default);
        SetOnMarked("_Cloth", pin ? new Vector4(pin.Cloth, 0, 0) : default);
        var shadows = GroundShadow.All;
        for (int i = 0; i < Blobs; i++) SetOnMarked(sBlobs[i], i < shadows.Count ? shadows[i].Blob(mCourse!) : default);
    }

    /// <summary>
    /// These are the materials that DrawGround gives for squares with marks on them. The bare and
    /// dry ones and mGrass don't get the values, so they can't show a cup or a shadow.
    /// </summary>
    void SetOnMarked(string name, Vector4 value)
    {
        mGround.Set(name, value);
        mPlainGround.Set(name, value);
        mPlainDryGround.Set(name, value);
        mPlainGrass.Set(name, value);
    }

    static readonly string[] sBlobs = ["_Blob0", "_Blob1", "_Blob2", "_Blob3"];
}
