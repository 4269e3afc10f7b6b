using System.Buffers.Binary;
using System.Security.Cryptography;

namespace TeeSurge;

/// <summary>What a content pack is known by: the beginning of its SHA-256, written with 32 hexadecimal digits.</summary>
public static class PackHash
{
    public const string Format = "x32";
    public static UInt128 Of(ReadOnlySpan<byte> pFile) => BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(pFile));
}
