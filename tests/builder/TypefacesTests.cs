/*
 * Checks how Typefaces finds a Korean font in a folder and how it picks a weight from a file of
 * many faces. Both tests work in a temporary folder: one fills it with empty files that only have
 * names, the other with a collection that Collect puts together from three weights of Inter.
 */
using System.Buffers.Binary;
using TeeSurge.Builder;

namespace TeeSurge.Tests;

public sealed class TypefacesTests : IDisposable
{
    readonly DirectoryInfo mFolder = Directory.CreateTempSubdirectory("typefaces-");

    public void Dispose() => mFolder.Delete(true);

    /// <summary>Windows and macOS bring Korean letters along under names of their own.</summary>
    [Theory]
    [InlineData("malgunbd.ttf malgun.ttf", "malgunbd.ttf", "malgun.ttf")]
    [InlineData("AppleSDGothicNeo.ttc", "AppleSDGothicNeo.ttc", "AppleSDGothicNeo.ttc")]
    [InlineData("malgunbd.ttf malgun.ttf NanumSquareB.ttf NanumBarunGothic.ttf", "NanumSquareB.ttf", "NanumBarunGothic.ttf")]
    [InlineData("arial.ttf", null, null)]
    public void KoreanLettersAreFoundInEachSystemsFolder(string files, string? bold, string? medium)
    {
        // The files are empty, so the search can go by nothing but their names. Where both kinds
        // are there, the Nanum fonts win over those of the system.
        foreach (var file in files.Split(' ')) File.WriteAllText(Path.Combine(mFolder.FullName, file), "");
        Assert.Equal((bold, medium), (Path.GetFileName(Typefaces.Hangul("Bold", mFolder.FullName)), Path.GetFileName(Typefaces.Hangul("Medium", mFolder.FullName))));
    }

    [Fact]
    public void OfAFileWithManyFacesTheRightWeightIsTaken()
    {
        var file = Path.Combine(mFolder.FullName, "all.ttc");
        // The order differs from the one asked for below, so always taking the first face would
        // fail.
        File.WriteAllBytes(file, Collect(Typefaces.Inter("Medium"), Typefaces.Inter("Bold"), Typefaces.Inter("SemiBold")));
        foreach (var (weight, number) in new[] { ("Bold", 700), ("SemiBold", 600), ("Medium", 500) })
        {
            using var face = Typefaces.Open(file, weight);
            Assert.Equal(number, face?.FontWeight);
        }
    }

    /// <summary>One file of several fonts. Each begins with a list that tells where in the file its parts lie.</summary>
    static byte[] Collect(params byte[][] fonts)
    {
        // Both the collection and each font begin with 12 bytes. An entry of a font's list takes
        // 16, and the offset stands at its byte 8.
        const int head = 12, entry = 16, place = 8;
        // The head is followed by one offset of four bytes for each font: 24 bytes for three.
        var all = new byte[head + 4 * fonts.Length];
        "ttcf\0\u0001\0\0"u8.CopyTo(all);
        BinaryPrimitives.WriteInt32BigEndian(all.AsSpan(8), fonts.Length);
        for (var i = 0; i < fonts.Length; i++)
        {
            var start = all.Length;
            BinaryPrimitives.WriteInt32BigEndian(all.AsSpan(head + 4 * i), start);
            // Worked on as a copy, since the offsets are changed below.
            var font = fonts[i].ToArray();
            for (var part = 0; part < BinaryPrimitives.ReadInt16BigEndian(font.AsSpan(4)); part++)
            {
                var offset = font.AsSpan(head + entry * part + place);
                // In a collection offsets count from the start of the file and not of the font: a
                // part at 300 of a font that starts at 24 lies at 324.
                BinaryPrimitives.WriteInt32BigEndian(offset, BinaryPrimitives.ReadInt32BigEndian(offset) + start);
            }
            // Fills up to a multiple of four, so that the next font starts on one: a length of 10
            // gives -10 & 3 = 2 more bytes.
            all = [.. all, .. font, .. new byte[-font.Length & 3]];
        }
        return all;
    }
}
