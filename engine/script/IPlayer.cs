namespace Engine;

/// <summary>Plays in place of a person.</summary>
interface IPlayer
{
    /// <summary>The window with his fingers and keys.</summary>
    IDevice Device { get; }

    /// <summary>Goes on to the next frame.</summary>
    void Next();
}
