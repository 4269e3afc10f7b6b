using System.IO.Compression;
using System.Text;

namespace TeeSurge;

/// <summary>Long texts travel as Base64 of their zlib stream.</summary>
public static class Packed
{
    const string cEmpty = "eNoDAAAAAAE=";
    public const int cPath = 1 << 20, cRecording = 4 << 20;

    public static string Pack(string pText)
    {
        // The stream writes nothing at all for nothing, where readers need a stream.
        if (pText == "") return cEmpty;
        using MemoryStream to = new();
        using (ZLibStream stream = new(to, CompressionLevel.SmallestSize, true)) stream.Write(Encoding.UTF8.GetBytes(pText));
        return Convert.ToBase64String(to.GetBuffer(), 0, (int)to.Length);
    }

    /// <summary>Raises an error for text that is damaged or longer than the limit in bytes.</summary>
    public static string Unpack(string pData, int pLimit)
    {
        using ZLibStream stream = new(new MemoryStream(Convert.FromBase64String(pData)), CompressionMode.Decompress);
        using MemoryStream text = new();
        var block = new byte[1 << 14];
        for (int count; (count = stream.Read(block)) > 0;)
        {
            if (text.Length + count > pLimit) throw new InvalidDataException($"more than {pLimit} bytes");
            text.Write(block, 0, count);
        }
        return Encoding.UTF8.GetString(text.GetBuffer(), 0, (int)text.Length);
    }
}
