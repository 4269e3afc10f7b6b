/*
 * Holds the state of buttons, toggles, sliders, input fields and scroll views as plain properties,
 * fields and events. Setting a property here only stores the value: it raises no event and touches
 * no other member, so whoever changes a value also raises the event that belongs to it. The events
 * exist from the start and can be listened to at once.
 */
using System.Numerics;

namespace Engine;

public enum Side { Left, Right, Bottom, Top }

public class Button : Component
{
    public bool Interactable { get; set; } = true;
    public WiredEvent Clicked { get; set; } = new();
}

public class Toggle : Component
{
    public bool On { get; set; }
    public WiredEvent<bool> Changed { get; set; } = new();
}

public class Slider : Component
{
    public float Min { get; set; }
    public float Max { get; set; } = 1;
    /// <summary>
    /// Starts at 0, the lower end of the default range from 0 to 1.
    /// </summary>
    public float Value { get; set; }
    public Side From { get; set; }
    public bool Interactable { get; set; } = true;
    public WiredEvent<float> Changed { get; set; } = new();
}

public class InputField : Component
{
    public string Value { get; set; } = "";
    public int Limit { get; set; }
    public WiredEvent<string> Changed { get; set; } = new();
    public WiredEvent<string> Ended { get; set; } = new();
    public void Focus() { }
}

public class ScrollView : Component
{
    /// <summary>
    /// Both may be null, so check them before use.
    /// </summary>
    public Rect? Viewport, Content;
    [Optional] public Slider? Bar;
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public bool Inertia { get; set; } = true;
    public bool Elastic { get; set; } = true;
    [State] public Vector2 Velocity { get; set; }

    /// <summary>How far it is scrolled, 0 to 1; Y is 1 at the top.</summary>
    [State] public Vector2 Normalized { get; set; }
    public WiredEvent<Vector2> Changed { get; set; } = new();
}

/// <summary>Stops at whole pages.</summary>
public class PagedScroll : ScrollView
{
    public int Page { get; set; }
    [Optional] public Button? Next, Previous;
    public WiredEvent<int> PageChanged { get; set; } = new();
}
