namespace TeeSurge.Tests;

/// <summary>A window of 1080 x 1920 that only exists for its input. Points count from the bottom left, as on the virtual screen.</summary>
sealed class TestDevice : IDevice
{
    readonly Queue<int> mCharacters = [];

    public HashSet<Key> Keys { get; } = [];
    public Vector2 At { get; set; }
    public bool Left { get; set; }
    public bool Right { get; set; }
    public float Notches { get; set; }

    public int Width { get; set; } = 1080;
    public int Height { get; set; } = 1920;
    public bool Focused { get; set; } = true;
    public bool CloseWanted => false;
    public bool Minimized { get; set; }
    public Vector2 Mouse => new(At.X, Height - At.Y);
    public float Wheel => Notches;
    public bool Button(int button) => button == 0 ? Left : button == 1 && Right;
    public bool Key(Key key) => Keys.Contains(key);
    public int NextCharacter() => mCharacters.TryDequeue(out var c) ? c : 0;
    /// <summary>A syllable that the system is putting together.</summary>
    public string Making { get; set; } = "";
    public int TouchCount => 0;
    public (int, Vector2) Touch(int index) => default;
    public string Clipboard { get => Broken == null ? field : throw Broken; set; } = "";
    /// <summary>What the system's clipboard fails with.</summary>
    public Exception? Broken { get; set; }
    public void Present() { }
    public void SetTitle(string title) { }

    public void TypeAt(Vector2? place)
    {
        if (place == null) Type(Making);
        if (place == null) Making = "";
    }

    public void Type(string text)
    {
        foreach (var rune in text.EnumerateRunes()) mCharacters.Enqueue(rune.Value);
    }
}
