/*
 * Checks that MapRows.Fill completes the empty cells of hole 41,2 from the assets, such as par 5
 * and sky_alpine, keeps its quoted cell quoted, and returns row 99,9 unchanged.
 */
using TeeSurge.Builder;

namespace TeeSurge.Tests;

public class MapRowTests
{
    [Fact]
    public void HolesTakeParAndLightFromTheirDescription()
    {
        var rows = MapRows.Fill(new(TestTables.Assets, ""), "Courses,Hole,Par,SkyboxMaterial,AmbientColor,BallAmbColor,FogColor,WSkyboxMaterial,WAmbientColor,WBallAmbColor,WFogColor,WDirectionalColor,WDirectionalIntensity,PostFix\r\n41,2,,,,,,,,,,,,\"a,b\"\r\n99,9,4,own,,,,,,,,,,\r\n").Split("\r\n");
        Assert.StartsWith("41,2,5,sky_alpine,", rows[1]);
        Assert.EndsWith(",1000,\"a,b\"", rows[1]);
        Assert.Equal("99,9,4,own,,,,,,,,,,", rows[2]);
        Assert.Equal("", rows[3]);
    }
}
