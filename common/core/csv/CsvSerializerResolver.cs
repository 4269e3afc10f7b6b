/*
 * Maps row types to resolvers and asks the matching one for a serializer on each request;
 * CsvSerializer falls back to PlainRowSerializer when the answer is null.
 */
namespace TeeSurge;

/// <summary>Finds the serializer of a row type.</summary>
public sealed class CsvSerializerResolver
{
    public static readonly CsvSerializerResolver Current = new();

    public readonly Dictionary<Type, ISerializerResolver> resolverMap = [];

    public void RegisterResolvers(IReadOnlyDictionary<Type, ISerializerResolver> pResolvers)
    {
        // Add throws if a type is registered twice.
        foreach (var (type, resolver) in pResolvers) resolverMap.Add(type, resolver);
    }

    public ISerializer<T>? GetSerializer<T>() =>
        resolverMap.TryGetValue(typeof(T), out var resolver) ? (ISerializer<T>)resolver.Resolve() : null;
}
