namespace TeeSurge;

public sealed class CoinExchangeSpec(CoinExchangeData pRow)
{
    public int aMaxTour => pRow.aMaxTour;
    public int aExchangeGem => pRow.aExchangeGem;
}

/// <summary>The coins that one gem stands for, by the player's highest tour.</summary>
public sealed class CoinExchangeSpecTable : CSVTableSingleton<int, CoinExchangeSpec, CoinExchangeSpecTable>
{
    public static readonly string cCSVTablePath = "CoinExchangeCSV";

    public CoinExchangeSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    public CoinExchangeSpec? GetSpec(int pKey) => Find(pKey);

    /// <summary>The gems that pay for coins; -1 on a tour without a rate.</summary>
    public int GetExchangeGem(int pTour, int pCoinCost)
    {
        if (Find(pTour) is not { } spec) return -1;
        return spec.aExchangeGem < 1 ? 1 : Math.Max(1, (int)Math.Ceiling((double)pCoinCost / spec.aExchangeGem));
    }

    void _DeserializeSpec(byte[]? pBytes) => Fill<CoinExchangeData>(pBytes, r => new(r), s => s.aMaxTour, RepeatedKey.KeepFirst);
}
