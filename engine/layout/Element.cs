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
