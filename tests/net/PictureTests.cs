/*
 * Tests the way of a picture from bytes to a texture, and how often the server is asked for it.
 * ImageDownloader reports through Take, which collects the answers in mAnswers, and the tests wait
 * for that list to grow before they compare it with Server.Fetched. Pictures kept in memory,
 * pictures kept in a file and pictures that can't be had are tested apart.
 */
using System.Security.Cryptography;

namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class PictureTests : NetworkFixture
{
    /// <summary>
    /// The test of the memory relies on its width of 7 pixels.
    /// </summary>
    const string cPicture = "iVBORw0KGgoAAAANSUhEUgAAAAcAAAAGCAIAAACAbBMhAAAAe0lEQVQI13XBsQ2CUBSG0W8B5mABCis2oMHgElJQm1BTaEtD4QzEBZwAE0NHbeeLiYU3eSHe3wk8h/gO8yGzY6pbr290F0B3mpptO+6LpU5syN2eAHltyWYpyrHdNdO50/oBiKv6i9LKsnIOr+gSgOSSP4Kud0lyd/75AV2gQiw5cRgBAAAAAElFTkSuQmCC";
    readonly List<(Texture? Texture, Sprite? Sprite, string Url)> mAnswers = [];

    void Take(object? caller, Texture? texture, Sprite? sprite, string url, int param) => mAnswers.Add((texture, sprite, url));

    public PictureTests() => Server.Pictures["face.png"] = Convert.FromBase64String(cPicture);

    /// <summary>
    /// The second value is the MD5 of the bytes that Read gives, so it has to be worked out anew if
    /// the layout of the pixels changes on purpose.
    /// </summary>
    [Theory]
    [InlineData(cPicture, "634d0cee4541aacc7f01d28a6c1c710e")]
    [InlineData("iVBORw0KGgoAAAANSUhEUgAAAAYAAAAFCAMAAABRhm3UAAAACVBMVEXfAB9/AH8fAN8Rda/ZAAAAF0lEQVQI12NgQAGMYMDAxMgEBAxMYAAAASgAHg0p+1sAAAAASUVORK5CYII=", "1720f1f8aa39f292048ec7f9d2c7cef4")]
    [InlineData("iVBORw0KGgoAAAANSUhEUgAAAAYAAAAFCAAAAABDM8I6AAAAIklEQVQI1yXBMQEAAAzCMJwhrdKQ1h1LoqrZti0AkLZt8w5tug7pzUN2RgAAAABJRU5ErkJggg==", "243836da745b0f636fc85c191fbc06fc")]
    public void PicturesOfAllKindsRead(string file, string pixels) =>
        Assert.Equal(pixels, Convert.ToHexStringLower(MD5.HashData(Png.Read(Convert.FromBase64String(file)).Read())));

    [Fact]
    public void APictureInMemoryIsLoadedOnce()
    {
        // The second round starts only after the first answer is there, so it can't share a
        // request that is still underway.
        for (var i = 0; i < 2; i++)
        {
            ImageDownloader.instance.GetImage(null, Server.Address + "face.png", false, true, Take);
            Until(() => mAnswers.Count == i + 1);
        }
        Assert.Equal((1, 7, true), (Server.Fetched, mAnswers[1].Texture!.Width, ReferenceEquals(mAnswers[0].Texture, mAnswers[1].Texture)));
    }

    /// <summary>A file on the device stays until the server has another version.</summary>
    [Fact]
    public void APictureOnTheDeviceIsLoadedOncePerVersion()
    {
        var file = ImageDownloader.LocalFile(Server.Address + "face.png")!;
        // A file left by an earlier run could answer the first request and spoil the count.
        if (File.Exists(file)) File.Delete(file);
        // The first 1 is fetched, the second 1 comes from the file, and the 2 is fetched again:
        // three answers from two requests.
        int[] versions = [1, 1, 2];
        foreach (var version in versions)
        {
            var known = mAnswers.Count;
            ImageDownloader.instance.GetMiniMapImg(null, Server.Address + "face.png", version, Take);
            Until(() => mAnswers.Count == known + 1);
        }
        File.Delete(file);
        Assert.Equal((2, true), (Server.Fetched, mAnswers.TrueForAll(answer => answer is { Sprite: not null, Url.Length: > 0 })));
    }

    [Theory]
    [InlineData("missing.png", false), InlineData("broken.png", false), InlineData("broken.png", true), InlineData("..", true), InlineData("x/", true)]
    public void WhatIsNoPictureIsAnsweredOnce(string name, bool fromFile)
    {
        Server.Pictures["broken.png"] = [1, 2, 3];
        ImageDownloader.instance.GetImage(null, Server.Address + name, fromFile, false, Take);
        Until(() => mAnswers.Count > 0);
        // One more step gives a second answer the chance to arrive, which Assert.Single would then
        // catch.
        Loop.Step(0.02f);
        Assert.Equal((null, null, ""), Assert.Single(mAnswers));
        // LocalFile may give null for a name, and File.Exists answers false to that, so such names
        // pass as well.
        Assert.False(fromFile && File.Exists(ImageDownloader.LocalFile(Server.Address + name)), "It would be read again for ever");
    }

    /// <summary>
    /// Plain http stays only for the loopback address. Another host is asked by https instead, and
    /// what is no web address gives null.
    /// </summary>
    [Theory]
    [InlineData("http://127.0.0.1:5/a.png", "http://127.0.0.1:5/a.png"), InlineData("http://a.example/b.png", "https://a.example/b.png"), InlineData("file:///etc/passwd", null), InlineData("x", null)]
    public void OnlyThisMachineIsAskedInTheClear(string url, string? asked) => Assert.Equal(asked, ImageDownloader.Address(url)?.ToString());
}
