/*
 * Adds conversions and tests to common types: texts to and from Base64, dates to and from Unix
 * seconds, objects to and from JSON, and collection checks that accept null. Beside them, one
 * class passes on facts about the host and another looks up a static method by its names. Nothing
 * here keeps state of its own.
 */
using System.Collections;
using System.Reflection;
using System.Text;

namespace TeeSurge;

public static class BrumeBase64Extension
{
    public static string ToBase64String(this string decodedText) => Convert.ToBase64String(Encoding.UTF8.GetBytes(decodedText));
    public static string FromBase64String(this string encodedText) => Encoding.UTF8.GetString(Convert.FromBase64String(encodedText));
}

public static class BrumeDateTimeExtension
{
    /// <summary>
    /// The cast drops the fraction, so 1.9 seconds after the epoch give 1. A date of unspecified
    /// kind is taken for local time.
    /// </summary>
    public static long ToUtcTotalSeconds(this DateTime dateTime) => (long)(dateTime.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds;
    public static DateTime ToDateTime(this double utcTotalSeconds) => DateTime.UnixEpoch.AddSeconds(utcTotalSeconds).ToLocalTime();
}

public static class BrumeJsonExtension
{
    public static string ToJson(this IDictionary<string, object?> dictionary) => Json.Text(dictionary);
    public static string ToJsonArray(this IEnumerable items) => Json.Text(items);
    public static T? FromJson<T>(this string jsonString) => (T?)JSON.FromJson(jsonString, typeof(T));
}

public static class BrumeEnumerableExtension
{
    /// <summary>
    /// Null doesn't match the pattern and therefore counts as empty.
    /// </summary>
    public static bool IsEmpty(this ICollection? collection) => collection is not { Count: > 0 };
    public static bool IsNotEmpty(this ICollection? collection) => !collection.IsEmpty();
    public static HashSet<T> ToSet<T>(this IEnumerable<T>? source) => [.. source ?? []];
}

public static class BrumeUtil
{
    public static string AppVer => Host.Version;
    public static string Platform => Host.Platform;
    public static bool IsEditor => false;
}

public static class BrumeReflectionUtil
{
    /// <summary>Finds an operation by its names, without calling it.</summary>
    public static MethodInfo? CallStatic(string assemblyName, string? className, string methodName)
    {
        var assembly = AppDomain.CurrentDomain.GetAssemblies().FirstOrDefault(a => a.GetName().Name == assemblyName);
        var type = className == null ? null : assembly?.GetType(className);
        // Of several overloads the first that reflection lists is taken. The log line below names
        // the step that failed: the assembly, else the class, else the method.
        var method = type?.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic).FirstOrDefault(m => m.Name == methodName);
        if (method == null) BrumeLogger.Debug($"[Reflection] {(assembly == null ? assemblyName : type == null ? className : $"{assemblyName}.{className}.{methodName}")} not found");
        return method;
    }
}
