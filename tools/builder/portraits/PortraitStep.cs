using Engine;

namespace TeeSurge.Builder;

/// <summary>The faces of the golfers who live on the server: the kit's avatars, each in as many colourings as there are bright colours.</summary>
static class PortraitStep
{
    const int cDefaults = 2;
    static readonly string[] sColours = ["sky", "coral", "leaf", "violet", "gold", "pink"];

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        var palette = Path.Combine(folders.Assets, "art/palette.txt");
        var avatars = folders.Sources("art/faces", "avatar_*.svg");
        for (var i = 0; i < avatars.Length; i++)
        {
            var (avatar, first) = (avatars[i], i);
            yield return new(folders.Below("art", avatar), [avatar, palette], to => Parallel.For(0, sColours.Length, turn =>
            {
                // All colours move on together, so that they stay as different as they were.
                var change = new Picture(avatar, "", new(palette)).Colours.Where(sColours.Contains)
                    .Select(c => $"{c}={sColours[(Array.IndexOf(sColours, c) + turn) % sColours.Length]}");
                var face = new Picture(avatar, string.Join(' ', change), new(palette)).Draw();
                to.Write($"cdn/BotPicture/golfer_{turn * avatars.Length + first + 1}.png", face.ToPng());
                // Players without a picture show one of these.
                if (turn == 0 && first < cDefaults) to.Write($"builtin/faces/default_{first + 1}{TextureFile.Ending}", face.ToTexture().Write());
            }));
        }
    }
}
