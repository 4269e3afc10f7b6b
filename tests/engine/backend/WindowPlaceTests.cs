/*
 * Checks where the game window opens, given the kept text, the screens and the free area. A kept
 * place is four numbers, x y width height. Without a usable one the window is centred at nine
 * tenths of the free height and 9:16: 728 gives 655 high, 368 wide, at (1366-368)/2 = 499.
 */
using Engine.Backend;

namespace TeeSurge.Tests;

public class WindowPlaceTests
{
    static readonly Area sLaptop = new(0, 0, 1366, 768), sLarge = new(0, 0, 3840, 2160), sBeside = new(1366, 0, 1920, 1080);

    /// <summary>
    /// When the kept screen is gone, a size that still fits is kept and centred: (1366-300)/2 =
    /// 533.
    /// </summary>
    public static TheoryData<string, string, Area[], Area, Area> Places => new()
    {
        { "the first time on a laptop", "", [sLaptop], new(0, 0, 1366, 728), new(499, 36, 368, 655) },
        { "the first time on a large screen", "", [sLarge], sLarge, new(1373, 108, 1093, 1944) },
        { "as the player left it", "10 40 400 600", [sLaptop], sLaptop, new(10, 40, 400, 600) },
        { "on the second screen", "2000 100 500 900", [sLaptop, sBeside], sLaptop, new(2000, 100, 500, 900) },
        { "its screen is gone", "2000 100 300 500", [sLaptop], sLaptop, new(533, 134, 300, 500) },
        { "its screen is gone, and it was too high", "2000 100 500 900", [sLaptop], sLaptop, new(489, 38, 388, 691) },
        { "nonsense", "1 2 x", [sLaptop], sLaptop, new(489, 38, 388, 691) },
        { "too small", "0 0 1 1", [sLaptop], sLaptop, new(489, 38, 388, 691) },
    };

    [Theory, MemberData(nameof(Places))]
    public void TheWindowIsWhollySeen(string _, string kept, Area[] screens, Area free, Area place) => Assert.Equal(place, WindowPlace.Choose(kept, screens, free));
}
