using System.Text.Json;

namespace TeeSurge;

/// <summary>JSON as the platform layer reads and writes it: maps member by member, other objects by their fields.</summary>
public static class JSON
{
    static readonly JsonSerializerOptions sShort = new() { IncludeFields = true }, sLong = new() { IncludeFields = true, WriteIndented = true };

    public static string ToJson(object? pObject, bool prettyPrint = false) =>
        pObject is null or JsonMembers or IEnumerable<KeyValuePair<string, object?>> ? Json.Text(pObject) : JsonSerializer.Serialize(pObject, prettyPrint ? sLong : sShort);

    public static object? FromJson(string pText, Type pType) => JsonSerializer.Deserialize(pText, pType, sShort);

    public static T? FromJson<T>(string pText) where T : class => (T?)Json.Parse(pText);

    /// <summary>Only the fields that the text names change.</summary>
    public static void FromJsonOverwrite(string pText, object pInto)
    {
        using var document = JsonDocument.Parse(pText);
        foreach (var member in document.RootElement.EnumerateObject())
            if (pInto.GetType().GetField(member.Name) is { } field) field.SetValue(pInto, member.Value.Deserialize(field.FieldType, sShort));
    }
}
