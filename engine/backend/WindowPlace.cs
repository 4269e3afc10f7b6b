using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>Where the window lies: as the player left it, and at first in the middle of the screen. Here y counts from the top.</summary>
static unsafe partial class WindowPlace
{
    const string cKey = "WindowPlace", cMaximized = "WindowMaximized";
    const float cPartOfHeight = 0.9f, cNotice = 0.55f;
    /// <summary>Looks.</summary>
    const int cMoment = 3;

    static Area[]? sScreens;
    static int sLooks;
    static string? sWanted;
    static Vector2 sPut;

    public static void Restore(bool isNotice)
    {
        var screens = Screens();
        Put(isNotice ? First(Free(screens[0]), cNotice) : Choose(Preferences.GetString(cKey), screens, Free(screens[0])));
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        if (!isNotice && Preferences.GetInt(cMaximized) != 0) Raylib.MaximizeWindow();
        Raylib.PollInputEvents();
    }

    /// <summary>
    /// Now and then: who unplugs a screen or makes it coarser finds the window whole and within reach. The desktop may see to it itself,
    /// so it has a moment for that; and where the player has put it otherwise is his affair.
    /// </summary>
    public static void Follow()
    {
        if (Raylib.GetMonitorCount() == 0) return; // all are off, perhaps for the night
        var screens = Screens();
        var isNew = sScreens != null && !screens.SequenceEqual(sScreens);
        sScreens = screens;
        sLooks = isNew ? cMoment : Math.Max(0, sLooks - 1);
        if (sLooks != 1 || Raylib.IsWindowMaximized() || Raylib.IsWindowMinimized()) return;
        var wanted = Wanted();
        var place = Choose(wanted, screens, Free(screens[0]));
        if (Kept(Now()) == place) return;
        Put(place);
        (sWanted, sPut) = (wanted, place.Size);
    }

    static Area[] Screens()
    {
        var screens = new Area[Math.Max(1, Raylib.GetMonitorCount())];
        for (var i = 0; i < screens.Length; i++)
        {
            var at = Raylib.GetMonitorPosition(i);
            screens[i] = new(at.X, at.Y, Raylib.GetMonitorWidth(i), Raylib.GetMonitorHeight(i));
        }
        return screens;
    }

    static void Put(Area place)
    {
        Raylib.SetWindowSize((int)place.Width, (int)place.Height);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    /// <summary>The size that the window will have; as large as any if that isn't known yet.</summary>
    public static (int Width, int Height) Expected() =>
        Preferences.GetInt(cMaximized) == 0 && Kept(Preferences.GetString(cKey)) is { } kept ? ((int)kept.Width, (int)kept.Height) : ((int)Host.Screen.X, (int)Host.Screen.Y);

    /// <summary>A maximised window keeps the size that it has without.</summary>
    public static void Keep()
    {
        var maximized = Raylib.IsWindowMaximized();
        Preferences.Set(cMaximized, maximized ? 1 : 0);
        if (maximized || Raylib.IsWindowMinimized()) return;
        Preferences.Set(cKey, Wanted());
    }

    /// <summary>As the player left it. A screen that sleeps and wakes may be gone or coarser for a moment, and the window has made way for that only until then.</summary>
    static string Wanted() => sWanted != null && sPut == new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()) ? sWanted : Now();

    static string Now()
    {
        var at = Raylib.GetWindowPosition();
        return $"{(int)at.X} {(int)at.Y} {Raylib.GetScreenWidth()} {Raylib.GetScreenHeight()}";
    }

    /// <param name="kept">What was kept: left, top, width, height.</param>
    /// <param name="free">The first screen without the system's bars.</param>
    internal static Area Choose(string kept, ReadOnlySpan<Area> screens, Area free)
    {
        if (Kept(kept) is { } place)
        {
            foreach (var screen in screens)
                // Its title, by which it can be moved, must be within reach.
                if (screen.Contains(new(place.Center.X, place.Y)) && place.Width <= screen.Width && place.Height <= screen.Height) return place;
            if (place.Width <= free.Width && place.Height <= free.Height * cPartOfHeight) return Middle(free, (int)place.Width, (int)place.Height);
        }
        return First(free, cPartOfHeight);
    }

    static Area? Kept(string kept)
    {
        var numbers = kept.Split(' ').Select(n => int.TryParse(n, out var number) ? number : int.MinValue).ToArray();
        return numbers is [var x, var y, >= RaylibDevice.LeastWidth and var w, >= RaylibDevice.LeastHeight and var h] ? new(x, y, w, h) : null;
    }

    static Area First(Area free, float part)
    {
        var height = Math.Max(RaylibDevice.LeastHeight, (int)(Math.Min(free.Height * part, free.Width * 16 / 9)));
        return Middle(free, height * 9 / 16, height);
    }

    static Area Middle(Area free, int width, int height) => new((int)(free.Center.X - width / 2f), (int)(free.Center.Y - height / 2f), width, height);

    static Area Free(Area screen)
    {
        try
        {
            if (OperatingSystem.IsWindows())
            {
                int* sides = stackalloc int[4];
                if (GetSetting(0x30, 0, sides, 0) != 0) return screen.Intersect(new(sides[0], sides[1], sides[2] - sides[0], sides[3] - sides[1]));
            }
            else if (XDisplay.OfWindow() is var display and not 0)
            {
                nint* sides;
                if (XDisplay.GetProperty(display, XDisplay.GetRoot(display), XDisplay.GetAtom(display, "_NET_WORKAREA", 0), 0, 4, 0, 6, out _, out _, out var count, out _, &sides) == 0 && count == 4)
                {
                    Area free = new(sides[0], sides[1], sides[2], sides[3]);
                    XDisplay.Delete(sides);
                    return screen.Intersect(free);
                }
            }
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
        }
        return screen;
    }

    [LibraryImport("user32", EntryPoint = "SystemParametersInfoW")]
    private static partial int GetSetting(uint which, uint size, int* value, uint change);
}
