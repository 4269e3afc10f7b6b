/*
 * Converts JSON text to plain .NET values and back. Parse walks a JsonDocument with the recursive
 * Value, which copies everything into JsonObj, lists and boxed scalars, so the result outlives the
 * disposed document. Text goes the other way: Write recurses over a value, picks the JSON form by
 * runtime type and fills a UTF-8 buffer that is then decoded.
 */
using System.Buffers;
using System.Collections;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace TeeSurge;

/// <summary>A parsed JSON object; of repeated names the last one counts.</summary>
public sealed class JsonObj : Dictionary<string, object?>
{
    public JsonObj() { }
    public JsonObj(IEnumerable<KeyValuePair<string, object?>> pMembers) : base(pMembers) { }
}

/// <summary>A JSON object to write: names in order, which may repeat.</summary>
public sealed class JsonMembers : List<(string Name, object? Value)>;

/// <summary>Turns JSON texts into objects, lists, texts, whole numbers, doubles and flags, and back.</summary>
public static class Json
{
    /// <summary>
    /// With validation skipped the writer accepts any sequence of calls, so Write itself must pair
    /// each start with its end and put a name before each member's value.
    /// </summary>
    static readonly JsonWriterOptions sWriter = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, SkipValidation = true };

    public static object? Parse(string pText)
    {
        // Malformed text throws a JsonException here, outside the try, so callers can meet two
        // kinds of exception.
        using var document = JsonDocument.Parse(pText);
        try
        {
            return Value(document.RootElement);
        }
        catch (InvalidOperationException e)
        {
            throw new FormatException("a text with half a character", e);
        }
    }

    static object? Value(JsonElement pElement)
    {
        switch (pElement.ValueKind)
        {
            case JsonValueKind.Object:
                JsonObj members = [];
                // The indexer overwrites where Add would throw: {"a":1,"a":2} gives a = 2.
                foreach (var member in pElement.EnumerateObject()) members[member.Name] = Value(member.Value);
                return members;
            case JsonValueKind.Array:
                List<object?> items = new(pElement.GetArrayLength());
                foreach (var item in pElement.EnumerateArray()) items.Add(Value(item));
                return items;
            case JsonValueKind.String: return pElement.GetString();
            // 5 becomes a long; 5.0, 1e3 and numbers beyond 64 bits become doubles. The cast to
            // object keeps the conditional from widening the long to double.
            case JsonValueKind.Number: return pElement.TryGetInt64(out var whole) ? whole : (object)pElement.GetDouble();
            case JsonValueKind.True: return true;
            case JsonValueKind.False: return false;
            default: return null;
        }
    }

    public static string Text(object? pValue)
    {
        ArrayBufferWriter<byte> buffer = new();
        // Disposing the writer flushes it, so this must end before the buffer is read.
        using (Utf8JsonWriter writer = new(buffer, sWriter)) Write(writer, pValue);
        return Encoding.UTF8.GetString(buffer.WrittenSpan);
    }

    static void Write(Utf8JsonWriter pTo, object? pValue)
    {
        // Order matters: strings and both object forms are also IEnumerable and would otherwise be
        // written as arrays. A filled Dictionary<string, int> matches neither object form and
        // throws at its first pair.
        switch (pValue)
        {
            case null: pTo.WriteNullValue(); break;
            case string text: pTo.WriteStringValue(text); break;
            case bool flag: pTo.WriteBooleanValue(flag); break;
            case int or long or short: pTo.WriteNumberValue(Convert.ToInt64(pValue)); break;
            // Kept apart from double so that 0.1f is written as 0.1, not 0.10000000149011612.
            case float number: pTo.WriteNumberValue(number); break;
            case double number: pTo.WriteNumberValue(number); break;
            case JsonMembers members:
                pTo.WriteStartObject();
                foreach (var (name, value) in members) Member(name, value);
                pTo.WriteEndObject();
                break;
            case IEnumerable<KeyValuePair<string, object?>> members:
                pTo.WriteStartObject();
                foreach (var (name, value) in members) Member(name, value);
                pTo.WriteEndObject();
                break;
            case IEnumerable items:
                pTo.WriteStartArray();
                foreach (var item in items) Write(pTo, item);
                pTo.WriteEndArray();
                break;
            default: throw new ArgumentException($"{pValue.GetType().Name} has no form in JSON");
        }

        void Member(string name, object? value)
        {
            pTo.WritePropertyName(name);
            Write(pTo, value);
        }
    }
}
