using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A number, a colour or vector, a texture or a row of numbers.</summary>
readonly record struct MaterialValue(Vector4 Vector, Texture? Texture = null, float[]? Numbers = null, bool IsSet = true);

/// <summary>A shader with its values. Any name is accepted; the shader gets those that it declares.</summary>
public sealed class Material : EngineObject, ICopied
{
    /// <summary>The order at which see-through things begin: from there on far ones are drawn first.</summary>
    public const int Blended = 100;

    readonly Dictionary<string, MaterialValue> mValues = [];
    Shader? mShader;
    int mEdition, mOrder = int.MinValue;
    static int? sShaderLevel;

    public Material(string shader) => Name = ShaderName = shader;

    public Material(Material copy)
    {
        (Name, ShaderName, mOrder) = (copy.Name, copy.ShaderName, copy.mOrder);
        foreach (var (name, value) in copy.mValues) mValues[name] = value;
    }

    object ICopied.Copy() => new Material(this);

    public string ShaderName { get; }

    /// <summary>The place in the drawing of a camera's picture, lower ones first; by default the shader's.</summary>
    public int Order { get => mOrder == int.MinValue ? Shader.Order : mOrder; set => mOrder = value; }

    internal Shader Shader
    {
        get
        {
            if (mShader != null && mEdition == Shader.Edition) return mShader;
            mEdition = Shader.Edition;
            return mShader = Shader.Get(ShaderName);
        }
    }

    /// <summary>Grows with every change.</summary>
    internal int Version { get; private set; }

    /// <summary>Whether the shader declares it.</summary>
    public bool Has(string name) => Declared(name) != null;

    public float GetFloat(string name) => Get(name).X;
    public Color GetColor(string name) => Color.From(Get(name));
    public Vector4 GetVector(string name) => Get(name);
    public Texture? GetTexture(string name) => Find(name).Texture;

    public void Set(string name, float value) => Take(name, new(new(value, 0, 0, 0)));
    public void Set(string name, Color value) => Take(name, new(value.Vector));
    public void Set(string name, Vector4 value) => Take(name, new(value));
    public void Set(string name, Texture? value) => Take(name, new(default, value));
    /// <summary>For arrays; those of vectors take four numbers each.</summary>
    public void Set(string name, float[] value) => Take(name, new(default, null, value));

    /// <summary>Takes all numbers and colours between those of two materials, and the rest of the nearer one.</summary>
    public void Blend(Material a, Material b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        foreach (var name in a.mValues.Keys.Union(b.mValues.Keys).ToArray())
        {
            var nearer = (t < 0.5f ? a : b).Find(name);
            Take(name, nearer with { Vector = Vector4.Lerp(a.Get(name), b.Get(name), t) });
        }
    }

    /// <summary>Values for all shaders; a material's own value goes before them.</summary>
    public static Material Global { get; } = new("");

    /// <summary>301, 401 or 501: how much the shaders may do. Follows the quality until it is set.</summary>
    public static int ShaderLevel { get => sShaderLevel ?? 301 + 100 * Host.Quality; set => sShaderLevel = value; }

    internal MaterialValue Find(string name) =>
        mValues.TryGetValue(name, out var own) ? own : Global.mValues.TryGetValue(name, out var common) ? common : default;

    internal void Clear()
    {
        mValues.Clear();
        Version++;
    }

    Vector4 Get(string name)
    {
        var value = Find(name);
        return value.IsSet ? value.Vector : Declared(name)?.Default ?? default;
    }

    ShaderValue? Declared(string name)
    {
        if (ShaderName == "") return null;
        foreach (var value in Shader.Values)
            if (value.Name == name) return value;
        return null;
    }

    void Take(string name, in MaterialValue value)
    {
        var v = value.Vector;
        if (!float.IsFinite(v.X + v.Y + v.Z + v.W))
        {
            Log.Error($"{this}: refused a {name} that is not finite");
            return;
        }
        ref var slot = ref CollectionsMarshal.GetValueRefOrAddDefault(mValues, name, out var known);
        if (known && value.Numbers == null && slot == value) return;
        slot = value;
        Version++;
    }
}
