namespace TeeSurge;

/// <summary>The rows of a course's ramp texture; a theme names its ramps like this.</summary>
enum PropMaterial { Broad, Slender, Conifer, Blossom, Bush, Palm, Yellow, White, Bark, PaleBark, PalmBark, Rock, Signal }

/// <summary>The tiles of the leaf texture.</summary>
enum LeafTile { Leaves, Needles, Frond, Bark, Blossoms, Flowers }
