/*
 * Contracts between the table reader and the row types: a resolver supplies the serializer, which
 * turns bytes into records.
 */
namespace TeeSurge;

public interface ISerializer;

public interface ISerializer<T> : ISerializer
{
    List<T> Deserialize(byte[] pData);
}

public interface ISerializerResolver
{
    ISerializer Resolve();
}
