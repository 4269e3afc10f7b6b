/*
 * Lets a script tap Play twice: the first tap starts a slowed download, during which the gauge
 * shows and Play is hidden, and the second plays the hole with three drags until Again appears.
 */
namespace TeeSurge.Tests;

[Trait("Category", "Window"), Trait("Category", "Slow")]
public class MapDownloadWindowTests
{
    [Fact]
    public void ADownloadedHoleIsPlayedToItsEnd() => WindowRun.Script("""
        wait Play 30
        tap Play
        wait Gauge
        expect Play hidden
        wait Play 60
        tap Play
        wait UIToggleViewButton 20
        wait 0.5
        tap UIToggleViewButton
        wait 1.5
        drag 540,730 540,270 0.6
        wait 20
        drag 540,730 540,270 0.6
        wait 20
        drag 540,730 540,270 0.6
        wait Again 60
        """, "--scene", "MapDownload", "--seed", "1", "--map", "312", "--port", "0", "--download-speed", "250000").Good();
}
