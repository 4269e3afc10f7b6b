namespace TeeSurge;

/// <summary>Masks whole numbers with a key.</summary>
public sealed class XORConvert(int vXorKeyValue)
{
    public int XOREncode(int pValue) => pValue ^ vXorKeyValue;
    public int XORDecode(int pValue) => pValue ^ vXorKeyValue;
}
