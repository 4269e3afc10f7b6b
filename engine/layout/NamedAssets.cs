/*
 * Finds assets by kind and name in the XML files of the layout folder and makes objects of them.
 * Find builds a key, Where looks it up in an index that holds one dictionary per asset source, and
 * the element found goes to the reader for its type. A source is read when a search first reaches
 * it, and its elements are kept, not the objects: each Find makes a new one. Add and KeyOf must
 * build their keys alike, or nothing is found.
 */
namespace Engine;

/// <summary>Clips, controllers, materials, particles and data that lie, any number to a file, in the layout folder.</summary>
static class NamedAssets
{
    static readonly Lock sLock = new();
    /// <summary>
    /// In the order of reading, which is not the order of precedence; Where takes that from
    /// Assets.Sources.
    /// </summary>
    static readonly List<(IAssetSource Source, Dictionary<string, Element> Assets)> sIndex = [];

    public static object? Find(Type type, string name)
    {
        if (Where(KeyOf(type, name)) is not { } element) return null;
        var report = new Report();
        object? made = type == typeof(Material) ? MakeMaterial(element, report)
            : type == typeof(Clip) ? Clip.Read(element, report)
            : type == typeof(Controller) ? Controller.Read(element, report)
            : new Binder(report).Data(type, element);
        // The name is spelled as in the file, though the search ignores case.
        if (made is EngineObject o) o.Name = element["name"]!;
        return made;
    }

    /// <summary>Makes every asset once, so that what is wrong with it is said.</summary>
    public static void MakeAll()
    {
        // No key is empty, since each holds a colon. This search therefore fails in every source
        // and so gets them all read.
        Where("");
        // A copy, because Find goes through Where, which may change the index during the loop.
        foreach (var element in sIndex.SelectMany(i => i.Assets.Values).ToArray())
            if (TypeOf(element) is { } type) Find(type, element["name"]!);
    }

    /// <summary>
    /// Other names in the index are "data", which Add lets in only with a type that the registry
    /// knows.
    /// </summary>
    static Type? TypeOf(Element element) => element.Name switch
    {
        "clip" => typeof(Clip),
        "controller" => typeof(Controller),
        "material" => typeof(Material),
        "particles" => typeof(ParticleSpec),
        _ => TypeRegistry.Current.Find(element["type"]!),
    };

    public static void Forget()
    {
        lock (sLock)
        {
            // The names come from the index, so this has to happen before it is cleared.
            foreach (var element in sIndex.SelectMany(i => i.Assets.Values)) Assets.Forget(element["name"]!);
            sIndex.Clear();
        }
    }

    /// <summary>
    /// Clip "Open" gives "clip:open", so a material may be called Open too. For data the kind is
    /// the plain class name, which the file's "type" has to match except for case.
    /// </summary>
    static string KeyOf(Type type, string name) => $"{KindOf(type)}:{name}".ToLowerInvariant();

    static string KindOf(Type type) =>
        type == typeof(Clip) ? "clip" : type == typeof(Controller) ? "controller" : type == typeof(Material) ? "material" : type == typeof(ParticleSpec) ? "particles" : type.Name;

    static Element? Where(string key)
    {
        lock (sLock)
        {
            var sources = Assets.Sources;
            sIndex.RemoveAll(i => !sources.Contains(i.Source));
            // From the last source to the first, so a later source hides assets of the same key in
            // earlier ones. Those stay unread if the key is found before them.
            for (var i = sources.Length - 1; i >= 0; i--)
            {
                var place = sIndex.FindIndex(s => ReferenceEquals(s.Source, sources[i]));
                if (place < 0)
                {
                    place = sIndex.Count;
                    sIndex.Add((sources[i], Read(sources[i])));
                }
                if (sIndex[place].Assets.TryGetValue(key, out var element)) return element;
            }
            return null;
        }
    }

    static Dictionary<string, Element> Read(IAssetSource source)
    {
        Dictionary<string, Element> found = [];
        foreach (var file in source.Files)
        {
            // HoldsAssets comes last and spares most files the parsing.
            if (!file.StartsWith(Layouts.cFolder, StringComparison.OrdinalIgnoreCase) || !file.EndsWith(".xml") || source.Read(file) is not { } bytes || !HoldsAssets(bytes)) continue;
            try
            {
                // layouts/fx/Glow.xml is read as fx/Glow. A file with broken XML adds nothing, but
                // the others still count.
                foreach (var element in Element.Read(file[Layouts.cFolder.Length..^4], bytes).Children) Add(found, element);
            }
            catch (System.Xml.XmlException e)
            {
                Log.Error($"{file} can't be read: {e.Message}");
            }
        }
        return found;
    }

    static void Add(Dictionary<string, Element> found, Element element)
    {
        var kind = element.Name == "data" ? element["type"] : element.Name is "clip" or "controller" or "material" or "particles" ? element.Name : null;
        // Faulty elements are reported and left out. Of two with the same key in one source the
        // first stays.
        if (kind == null || element["name"] is not { } name) new Report().Error(element, $"{element.Name} is no asset with a name");
        else if (element.Name == "data" && TypeRegistry.Current.Find(kind) == null) new Report().Error(element, $"there is no data class {kind}");
        else if (!found.TryAdd($"{kind}:{name}".ToLowerInvariant(), element)) new Report().Error(element, $"there are two {kind} {name}");
    }

    /// <summary>Looks at the first element only, since most files hold a node.</summary>
    static bool HoldsAssets(ReadOnlySpan<byte> bytes)
    {
        for (var i = bytes.IndexOf((byte)'<'); i >= 0 && i + 1 < bytes.Length;)
        {
            if (char.IsAsciiLetter((char)bytes[i + 1])) return bytes[i..].StartsWith("<assets"u8);
            // A comment is skipped whole, so a tag inside it doesn't count; a declaration is left
            // by one byte. In <?xml?><!-- <node> --><assets> the search stops at the question
            // mark, then at the comment, then finds the letter of assets. An unclosed comment
            // gives false.
            var end = bytes[i..].StartsWith("<!--"u8) ? bytes[i..].IndexOf("-->"u8) : 1;
            if (end < 0) return false;
            i += end;
            var next = bytes[i..].IndexOf((byte)'<');
            if (next < 0) return false;
            i += next;
        }
        return false;
    }

    static Material? MakeMaterial(Element element, Report report)
    {
        if (element["shader"] is not { } shader)
        {
            report.Error(element, "a material wants a shader");
            return null;
        }
        var material = new Material(shader);
        foreach (var (name, text) in element.Attributes)
        {
            if (name is "name" or "shader") continue;
            // The order decides the type: four numbers become a Vector4 before the general list is
            // tried, and a text that nothing else can read is taken for a texture's name. An
            // unreadable attribute is reported and skipped; the material is still made.
            if (Values.Number(text, out var number)) material.Set(name, number);
            else if (text.StartsWith('#') && Color.TryParse(text, out var color)) material.Set(name, color);
            else if (Values.Numbers(text, 4) is { } four) material.Set(name, new System.Numerics.Vector4(four[0], four[1], four[2], four[3]));
            else if (Values.Parse(typeof(float[]), text) is float[] numbers) material.Set(name, numbers);
            else if (Assets.Load<Texture>(text) is { } texture) material.Set(name, texture);
            else report.Error(element, $"{name}=\"{text}\" is no number, colour, list of numbers or texture");
        }
        return material;
    }
}
