/*
 * Stands between the game and the real window. Until Ended is set, input comes from the fingers,
 * keys and characters that Script puts here, and the person's own input is held back; afterwards
 * it comes from the window. Size, title, closing and presenting go to the window throughout.
 */
using System.Numerics;

namespace Engine;

/// <summary>The window with the fingers and keys of a script; once the script has ended, those of the person before it.</summary>
sealed class ScriptDevice(IDevice window) : IDevice
{
    readonly Queue<int> mCharacters = [];

    /// <summary>Points of the virtual screen.</summary>
    public List<(int Id, Vector2 Position)> Fingers { get; } = [];
    public HashSet<Key> Keys { get; } = [];
    public bool Ended { get; set; }
    /// <summary>The person looks at another window.</summary>
    public bool IsAway { get; set; }

    public void Type(string text)
    {
        // Whole code points are queued, so a character made of two UTF-16 units arrives as one.
        foreach (var rune in text.EnumerateRunes()) mCharacters.Enqueue(rune.Value);
    }

    public int Width => window.Width;
    public int Height => window.Height;
    public bool Focused => Ended ? window.Focused : !IsAway;
    public bool CloseWanted => window.CloseWanted;
    /// <summary>
    /// A place outside the screen, so that the real pointer hovers over nothing while the script
    /// runs.
    /// </summary>
    public Vector2 Mouse => Ended ? window.Mouse : new(-1, -1);
    public float Wheel => Ended ? window.Wheel : 0;
    public bool Button(int button) => Ended && window.Button(button);
    public bool Key(Key key) => Ended ? window.Key(key) : Keys.Contains(key);
    public Key KeyOf(Key letter) => Ended ? window.KeyOf(letter) : letter;
    /// <summary>
    /// Characters still queued come first, even after the end; 0 means there is none.
    /// </summary>
    public int NextCharacter() => mCharacters.TryDequeue(out var c) ? c : Ended ? window.NextCharacter() : 0;
    public void TypeAt(Vector2? place) => window.TypeAt(Ended ? place : null);
    public int TouchCount => Ended ? window.TouchCount : Fingers.Count;
    public string Clipboard { get; set; } = "";
    public void Present() => window.Present();
    public void SetTitle(string title) => window.SetTitle(title);

    public (int Id, Vector2 Position) Touch(int index)
    {
        if (Ended) return window.Touch(index);
        var (id, at) = Fingers[index];
        // Converted at each read, so a finger keeps its virtual place when the window changes
        // size.
        return (id, Display.ToPixel(at, Width, Height));
    }
}
