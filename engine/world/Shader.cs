using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;

namespace Engine;

enum ValueKind { Number, Whole, Numbers, Texture, Other }

/// <summary>A value that a shader declares. Size is the number of floats of one of it.</summary>
sealed record ShaderValue(string Name, ValueKind Kind, int Size, Vector4 Default);

/// <summary>
/// The source of a shader, from the file shaders/NAME.glsl. It has parts for both stages, and one for each:
/// <code>
/// #include "light"          // a file beside it; each is taken once
/// #state blend=alpha        // also depth=write|read|none, cull=back|front|none, order=100 (lower ones draw first)
/// out/in and functions of both stages
/// #vertex
/// #fragment
/// </code>
/// Every shader knows the matrices toWorld and toClip, and may declare what <see cref="View"/> names.
/// QUALITY (0 to 2), LEVEL (301, 401, 501), VERTEX or FRAGMENT, and perhaps SOFTWARE and MANY (drawn once for each of many poses) are defined.
/// </summary>
sealed partial class Shader
{
    const string cHead = """
        uniform mat4 toClip;
        #if defined(MANY) && defined(VERTEX)
        layout(location=8) in vec4 pose0; layout(location=9) in vec4 pose1; layout(location=10) in vec4 pose2; layout(location=11) in vec4 pose3;
        #define toWorld mat4(pose0, pose1, pose2, pose3)
        #else
        uniform mat4 toWorld;
        #endif

        """;

    const string cPlain = """
        #vertex
        layout(location=0) in vec3 position;
        void main() { gl_Position = toClip * (toWorld * vec4(position, 1.0)); }
        #fragment
        out vec4 color;
        void main() { color = vec4(1.0, 0.0, 1.0, 1.0); }
        """;

    static readonly ConcurrentDictionary<string, Shader> sAll = new(StringComparer.OrdinalIgnoreCase);

    readonly List<string> mFiles = [];
    readonly StringBuilder[] mParts = [new(), new(), new()];
    readonly Dictionary<int, ShaderProgram?> mPrograms = [];
    int mPart;

    public string Name { get; }
    public DrawState State { get; private set; } = new(Engine.Blend.None, true, true, Cull.Back);
    public int Order { get; private set; }
    /// <summary>Whether there is a file; without one a plain shader stands in.</summary>
    public bool Exists { get; }
    public IReadOnlyList<ShaderValue> Values { get; }

    /// <summary>Changes whenever sources are read anew.</summary>
    public static int Edition { get; private set; }

    public static Shader Get(string name) => sAll.GetOrAdd(name, n => new(n));

    /// <summary>Reads all shaders anew at their next use.</summary>
    public static void ForgetAll()
    {
        sAll.Clear();
        Edition++;
    }

    Shader(string name)
    {
        Name = name;
        var file = $"shaders/{name}.glsl";
        Exists = Assets.Bytes(file) != null;
        if (!Exists && name != "") Log.Error($"Shader {name}: there is no {file}");
        if (Exists) Take(file, Encoding.UTF8.GetString(Assets.Bytes(file)!));
        else Take("plain", cPlain);
        Values = Declared(string.Concat(mParts.Select(p => p.ToString())));
    }

    void Take(string file, string text)
    {
        var number = mFiles.Count;
        mFiles.Add(file);
        Line(1);
        var at = 0;
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            at++;
            var words = line.Trim();
            if (words.StartsWith("#include"))
            {
                Include(words[8..].Trim().Trim('"').ToString(), file, at);
                Line(at + 1);
            }
            else if (words is "#vertex" or "#fragment")
            {
                mPart = words is "#vertex" ? 1 : 2;
                Line(at + 1);
            }
            else if (words.StartsWith("#state"))
            {
                ReadState(words[6..], file, at);
                mParts[mPart].Append('\n');
            }
            else
            {
                mParts[mPart].Append(line).Append('\n');
            }
        }
        void Line(int next) => mParts[mPart].Append($"#line {next} {number}\n");
    }

    void Include(string name, string from, int line)
    {
        var file = $"shaders/{name}.glsl";
        if (mFiles.Contains(file)) return;
        if (Assets.Bytes(file) is { } bytes) Take(file, Encoding.UTF8.GetString(bytes));
        else Log.Error($"Shader {Name}: {from} line {line}: there is no {file}");
    }

    void ReadState(ReadOnlySpan<char> words, string file, int line)
    {
        foreach (var range in words.Split(' '))
        {
            var word = words[range];
            if (word.IsEmpty) continue;
            var equals = word.IndexOf('=');
            var value = word[(equals + 1)..];
            switch (equals < 0 ? "" : word[..equals])
            {
                case "blend" when Enum.TryParse<Blend>(value, true, out var blend):
                    State = State with { Blend = blend, DepthWrite = State.DepthWrite && blend == Engine.Blend.None };
                    if (Order == 0 && blend != Engine.Blend.None) Order = Material.Blended;
                    break;
                case "cull" when Enum.TryParse<Cull>(value, true, out var cull): State = State with { Cull = cull }; break;
                case "depth" when value is "write" or "read" or "none": State = State with { DepthTest = value is not "none", DepthWrite = value is "write" }; break;
                case "order" when int.TryParse(value, out var order): Order = order; break;
                default: Log.Error($"Shader {Name}: {file} line {line}: unknown state \"{word}\""); break;
            }
        }
    }

    static ShaderValue[] Declared(string source)
    {
        Dictionary<string, ShaderValue> found = [];
        foreach (Match line in Uniform().Matches(Comment().Replace(source, " ")))
        {
            var type = line.Groups[1].Value;
            foreach (Match one in Declaration().Matches(line.Groups[2].Value))
            {
                var name = one.Groups[1].Value;
                var kind = type switch
                {
                    "float" or "vec2" or "vec3" or "vec4" => one.Groups[2].Success ? ValueKind.Numbers : ValueKind.Number,
                    "int" or "bool" => ValueKind.Whole,
                    "sampler2D" => ValueKind.Texture,
                    _ => ValueKind.Other,
                };
                found.TryAdd(name, new(name, kind, type is ['v', 'e', 'c', var n] ? n - '0' : 1, Numbers(one.Groups[3].Value)));
            }
        }
        return [.. found.Values];
    }

    static Vector4 Numbers(string text)
    {
        var open = text.IndexOf('(');
        var parts = text[(open + 1)..].TrimEnd(')', ' ').Split(',');
        Vector4 v = default;
        for (var i = 0; i < Math.Min(4, parts.Length); i++)
            if (float.TryParse(parts[i].Trim().TrimEnd('f'), NumberStyles.Float, CultureInfo.InvariantCulture, out var n)) v[i] = n;
        return open >= 0 && parts.Length == 1 ? new(v.X) : v;
    }

    [GeneratedRegex(@"//[^\n]*|/\*.*?\*/", RegexOptions.Singleline)]
    private static partial Regex Comment();
    [GeneratedRegex(@"\buniform\s+(?:(?:lowp|mediump|highp)\s+)?(\w+)\s+([^;]+);")]
    private static partial Regex Uniform();
    [GeneratedRegex(@"(\w+)\s*(\[[^\]]*\])?\s*(?:=\s*([^,(]+(?:\([^)]*\))?))?\s*(?:,|$)")]
    private static partial Regex Declaration();

    /// <summary>Compiles it for the present quality, at first use.</summary>
    public ShaderProgram Program(IGraphics graphics, bool many)
    {
        var variant = Host.Quality | Material.ShaderLevel << 2 | (many ? 1 << 16 : 0);
        if (mPrograms.TryGetValue(variant, out var program) && program != null && ReferenceEquals(program.Graphics, graphics)) return program;
        var head = $"#version 330\n#define QUALITY {Host.Quality}\n#define LEVEL {Material.ShaderLevel}\n{(graphics.Software ? "#define SOFTWARE\n" : "")}{(many ? "#define MANY\n" : "")}";
        var id = graphics.CreateShader(Name, $"{head}#define VERTEX\n{cHead}{mParts[0]}{mParts[1]}", $"{head}#define FRAGMENT\n{cHead}{mParts[0]}{mParts[2]}", mFiles);
        program = id != 0 || Name == "" ? new(graphics, id, this) : Get("").Program(graphics, many);
        mPrograms[variant] = program;
        return program;
    }
}
