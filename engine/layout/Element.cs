using System.Xml;

namespace Engine;

/// <summary>One element of a layout file, with the place where it stands.</summary>
sealed class Element(string name, string file, int line)
{
    public string Name => name;
    public string File => file;
    public string Where => $"{file}.xml:{line}";
    public List<(string Name, string Value)> Attributes { get; } = [];
    public List<Element> Children { get; } = [];

    public string? this[string attribute]
    {
        get
        {
            foreach (var (key, value) in Attributes)
                if (key == attribute) return value;
            return null;
        }
    }

    /// <summary>The words that a template takes, with what they are unless somebody says otherwise; null if it takes none.</summary>
    public Element? Params => Children.Find(c => c.Name == cParams);
    const string cParams = "params";

    /// <summary>
    /// The same with every {word} replaced. An attribute whose words are all empty goes, and so does a component that says nothing else.
    /// An element with "if" goes when that is empty.
    /// </summary>
    public Element Filled(Func<string, string?> word)
    {
        var filled = new Element(name, file, line);
        foreach (var (key, value) in Attributes)
            if (key != "if" && Fill(value, word) is { } text) filled.Attributes.Add((key, text));
        foreach (var child in Children)
        {
            if (child.Name == cParams || child["if"] is { } asked && Fill(asked, word) == null) continue;
            var made = child.Filled(word);
            if (child.Attributes.Count == 0 || made.Attributes.Count > 0 || made.Children.Count > 0) filled.Children.Add(made);
        }
        return filled;
    }

    /// <summary>Null if there were words in it, all of them empty.</summary>
    static string? Fill(string text, Func<string, string?> word)
    {
        var (anyWord, anyText) = (false, false);
        for (int open = 0, close; (open = text.IndexOf('{', open)) >= 0 && (close = text.IndexOf('}', open)) > 0;)
        {
            if (word(text[(open + 1)..close]) is not { } found)
            {
                open = close;
                continue;
            }
            (anyWord, anyText) = (true, anyText || found != "");
            text = text[..open] + found + text[(close + 1)..];
            open += found.Length;
        }
        return anyWord && !anyText ? null : text;
    }

    public static Element Read(string file, byte[] bytes)
    {
        using var reader = XmlReader.Create(new MemoryStream(bytes), new() { IgnoreComments = true, IgnoreWhitespace = true, IgnoreProcessingInstructions = true });
        var lines = (IXmlLineInfo)reader;
        Stack<Element> open = [];
        while (reader.Read())
        {
            if (reader.NodeType == XmlNodeType.EndElement && open.Pop() is var closed && open.Count == 0) return closed;
            if (reader.NodeType != XmlNodeType.Element) continue;
            var element = new Element(reader.Name, file, lines.LineNumber);
            if (open.TryPeek(out var parent)) parent.Children.Add(element);
            var empty = reader.IsEmptyElement;
            while (reader.MoveToNextAttribute()) element.Attributes.Add((reader.Name, reader.Value));
            if (!empty) open.Push(element);
            else if (open.Count == 0) return element;
        }
        throw new XmlException("There is no element");
    }
}
