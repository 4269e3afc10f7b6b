using System.Numerics;

namespace Engine;

/// <summary>A shader with its values. Any name is accepted; the shader gets those that it declares.</summary>
public sealed class Material : EngineObject, ICopied
{
    public Material(string shader) => ShaderName = shader;
    public Material(Material copy) => ShaderName = copy.ShaderName;
    object ICopied.Copy() => new Material(this) { Name = Name };

    public string ShaderName { get; }
    public bool Has(string name) => false;
    public float GetFloat(string name) => 0;
    public Color GetColor(string name) => Color.White;
    public void Set(string name, float value) { }
    public void Set(string name, Color value) { }
    public void Set(string name, Vector4 value) { }
    public void Set(string name, Texture? value) { }
    public void Set(string name, float[] value) { }
    public void Blend(Material a, Material b, float t) { }

    /// <summary>Values for all shaders.</summary>
    public static Material Global { get; } = new("");
    /// <summary>301, 401 or 501: how much the shaders may do.</summary>
    public static int ShaderLevel { get; set; } = 501;
}
