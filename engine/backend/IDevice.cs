using System.Numerics;

namespace Engine;

/// <summary>The window with its mouse, keys and touches. Points count from the top left, in pixels.</summary>
public interface IDevice
{
    int Width { get; }
    int Height { get; }
    bool Focused { get; }
    bool CloseWanted { get; }
    bool Minimized => false;
    Vector2 Mouse { get; }
    float Wheel { get; }
    bool Button(int button);
    bool Key(Key key);
    /// <summary>The key that writes a letter.</summary>
    Key KeyOf(Key letter) => letter;
    /// <summary>The next typed character since the last call, or 0.</summary>
    int NextCharacter();
    /// <summary>Tells the system where the next letter goes, and when nobody types any longer: what it still puts together is then written.</summary>
    void TypeAt(Vector2? place) { }
    int TouchCount { get; }
    (int Id, Vector2 Position) Touch(int index);
    string Clipboard { get; set; }
    /// <summary>Shows what was drawn and takes the input that came meanwhile.</summary>
    void Present();
    void SetTitle(string title);
}
