/*
 * Feeds BannerControl with time in steps of 0.05 seconds and notes which of two tiles it shows.
 * The tiles do nothing themselves: they tell whether they are due or hold their turn, and remember
 * the last call to show or hide them. Time adds up over all calls of After within a test, so the
 * order of the lines matters.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class BannerTests : UiFixture
{
    sealed class Tile(string name) : IBannerEnable
    {
        readonly Node mNode = new(name);
        public bool IsDue = true, Holds;
        public bool IsShown { get; private set; }
        public bool CheckBannerEnable() => IsDue;
        public void BannerEnable() => IsShown = true;
        public void BannerDisable() => IsShown = false;
        public bool GetHoldBanner() => Holds;
        public Node GameObj() => mNode;
    }

    readonly Tile mVideo = new("Video"), mDrive = new("Drive");
    readonly BannerControl mTiles = new(10);

    string After(float seconds)
    {
        for (var i = 0; i < seconds * 20; i++) mTiles.EnableBanner(0.05f);
        return (mVideo.IsShown ? "video" : "") + (mDrive.IsShown ? "drive" : "");
    }

    [Fact]
    public void TilesTakeTurnsWithABreathBetweenThem()
    {
        mTiles.AddBanner(mVideo);
        mTiles.AddBanner(mDrive);
        Assert.Equal("", After(1));
        mTiles.Activate(true);
        // A turn lasts ten seconds: at 9 the video is still shown, at 10.3 neither is, and at 10.6
        // the drive has followed.
        Assert.Equal("video", After(9));
        Assert.Equal("", After(1.3f));
        Assert.Equal("drive", After(0.3f));
        // What is over goes within seconds, also when nothing follows.
        (mVideo.IsDue, mDrive.IsDue) = (false, false);
        Assert.Equal("", After(4));
        // Hiding must leave the tile at full size, or it would come back shrunk.
        Assert.Equal(Vector3.One, mDrive.GameObj().LocalScale);
        mDrive.IsDue = true;
        Assert.Equal("drive", After(0.2f));
        Assert.Equal("drive", After(30)); // alone it stays
        (mVideo.IsDue, mDrive.Holds) = (true, true);
        // The video is due again, but a tile that holds keeps its place well past its turn.
        Assert.Equal("drive", After(30));
        mDrive.Holds = false;
        Assert.Equal("video", After(11));
    }
}
