/*
 * Parses the JSON object in an event row's content once, so that the event classes can fetch
 * members by exact, case-sensitive name. Invalid JSON is logged and leaves the dictionary empty,
 * so later lookups give null or 0.
 */
using System.Text.Json;

namespace TeeSurge;

/// <summary>The JSON object that some events carry. In the table its quotes stay doubled.</summary>
sealed class EventContent
{
    readonly Dictionary<string, JsonElement> mMembers = [];

    public EventContent(string pContent)
    {
        try
        {
            mMembers = JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(pContent.Replace("\"\"", "\"")) ?? [];
        }
        catch (JsonException e)
        {
            Logger.LogError($"event content is no object: {e.Message}");
        }
    }

    public string? GetText(string pKey) => mMembers.TryGetValue(pKey, out var value) ? value.ToString() : null;
    /// <summary>
    /// A missing member gives 0, and so does a value that is no int, such as 1.5 or true.
    /// </summary>
    public int GetInt(string pKey) => int.TryParse(GetText(pKey), out var number) ? number : 0;
}
