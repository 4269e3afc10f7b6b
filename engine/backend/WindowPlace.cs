using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>Where the window lies: as the player left it, and at first in the middle of the screen. Here y counts from the top.</summary>
static unsafe partial class WindowPlace
{
    const string cKey = "WindowPlace", cMaximized = "WindowMaximized";
    const float cPartOfHeight = 0.9f, cNotice = 0.55f;

    public static void Restore(bool isNotice)
    {
        var screens = new Area[Math.Max(1, Raylib.GetMonitorCount())];
        for (var i = 0; i < screens.Length; i++)
        {
            var at = Raylib.GetMonitorPosition(i);
            screens[i] = new(at.X, at.Y, Raylib.GetMonitorWidth(i), Raylib.GetMonitorHeight(i));
        }
        var place = isNotice ? First(Free(screens[0]), cNotice) : Choose(Preferences.GetString(cKey), screens, Free(screens[0]));
        Raylib.SetWindowSize((int)place.Width, (int)place.Height);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        if (!isNotice && Preferences.GetInt(cMaximized) != 0) Raylib.MaximizeWindow();
        Raylib.PollInputEvents();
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
        var at = Raylib.GetWindowPosition();
        Preferences.Set(cKey, $"{(int)at.X} {(int)at.Y} {Raylib.GetScreenWidth()} {Raylib.GetScreenHeight()}");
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
            else if (OperatingSystem.IsLinux() && MouseEvents.GetDisplay() is var display and not 0)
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
