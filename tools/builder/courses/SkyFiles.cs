using Engine;

namespace TeeSurge.Builder;

/// <summary>
/// The sky of a theme as the game asks for it by tour: a picture and the material "sky_THEME", with "_w" behind it
/// for bad weather, and the small picture that the ball mirrors.
/// </summary>
static class SkyFiles
{
    const int ShippedTours = 2;

    public static void Write(BuildOutput to, int tour, CourseTheme theme, bool bad)
    {
        var name = $"sky_{theme.Name}{(bad ? "_w" : "")}";
        var look = bad ? theme.InBadWeather() : theme;
        bool shipped = tour <= ShippedTours;
        // Materials that ship with the game are known by their folder, too.
        string folder = shipped ? $"maps/tm{tour}/" : "", root = shipped ? "builtin/" : $"packs/mapdepen/t{tour}/";
        var sky = new SkyTexture(look);
        to.Write($"{root}{folder}{name}{TextureFile.Ending}", sky.Panorama().Write());
        if (!bad) to.Write($"{root}{folder}ball_cube{TextureFile.Ending}", sky.Reflection().Write());
        to.Write($"{root}{(shipped ? "layouts/" : "")}{folder}{name}.xml", $"""
            <assets>
              <material name="{folder}{name}" shader="course/sky" _SkyTop="#{look.Sky[0].ToLowerInvariant()}" _SkyLow="#{look.Sky[1].ToLowerInvariant()}" panorama="{folder}{name}"/>
            </assets>

            """);
    }
}
