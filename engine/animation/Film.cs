namespace Engine;

/// <summary>Pictures that follow each other evenly over some seconds; one picture alone just stands so long.</summary>
public sealed class Film : EngineObject
{
    public Texture[] Pictures = [];
    public float Length = 1;
}
