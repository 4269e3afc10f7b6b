/*
 * Picks the categories to search from the parts of a sound's name and plays the first clip found;
 * without a SoundManager it does nothing.
 */
namespace TeeSurge;

/// <summary>Plays a sound by its name alone, in the lobby and on the stage.</summary>
public static class Sounds
{
    public static void Play(string name)
    {
        if (SoundManager.main is not { } player) return;
        foreach (var category in Places(name))
        {
            if (player.LoadSound(name, category) is not { } clip) continue;
            player.PlayFx(clip);
            return;
        }
        Log.Warning($"There is no sound {name}");
    }

    /// <summary>
    /// The order is the search order. The arm for "f" must precede the general "VOX" arm, or it
    /// would never be reached.
    /// </summary>
    static ReadOnlySpan<SOUND_CATEGORY> Places(string name) => name.Split('_', 3) switch
    {
        ["BE" or "be", ..] => [SOUND_CATEGORY.BE, SOUND_CATEGORY.COMMON],
        ["VOX", "f", ..] => [SOUND_CATEGORY.FEMALE],
        ["VOX", ..] => [SOUND_CATEGORY.MALE, SOUND_CATEGORY.FEMALE, SOUND_CATEGORY.BE],
        _ => [SOUND_CATEGORY.FE, SOUND_CATEGORY.COMMON],
    };
}
