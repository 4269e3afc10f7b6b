using NewCSVTable.Serializers;

namespace TeeSurge;

/// <summary>Reads the bytes of a data table as one record for each line.</summary>
public sealed partial class CsvSerializer
{
    /// <summary>Tells the checks of the data about rows that a table drops in silence.</summary>
    public static Action<string>? OnRepeatedKey { get; set; }

    public List<T> Deserialize<T>(byte[]? pData) where T : class, new()
    {
        if (pData == null) throw new ArgumentNullException(nameof(pData), "there is no such file");
        var serializer = CsvSerializerResolver.Current.GetSerializer<T>() ?? new PlainRowSerializer<T>();
        return serializer.Deserialize(pData);
    }
}
