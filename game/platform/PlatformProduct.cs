/*
 * Reads the store's price list from StoreCSV.csv and gives each product's title and price, as text
 * or in millionths of a currency. Find is the way in: it keeps the parsed table together with its
 * language and reads the file anew when the preferred language has changed or the loop was reset.
 */
using System.Globalization;
using System.Text;
using TeeSurge.Csv;

namespace TeeSurge;

/// <summary>What the store sells, for play money.</summary>
public sealed record PlatformProduct(double Dollars, int Won, int Yen, string Title)
{
    /// <summary>As the game's buttons show it.</summary>
    public string aPriceText => StringBuilderUtil.get.BuildNatioinPrice(Dollars, Won, Yen);

    /// <summary>In the currency of the player's language.</summary>
    public static (string Nation, string Currency) aMarket => LocalizingTable.get.aLanguage switch
    {
        LocalizingLanguage.Korean => ("KR", "KRW"), LocalizingLanguage.Japanese => ("JP", "JPY"), _ => ("US", "USD"),
    };

    /// <summary>In millionths.</summary>
    public long aPrice => aMarket.Currency switch { "KRW" => Won * 1_000_000L, "JPY" => Yen * 1_000_000L, _ => (long)Math.Round(Dollars * 1_000_000) };

    /// <summary>The titles are those of one language, and a player may change it.</summary>
    static (LocalizingLanguage Language, Dictionary<string, PlatformProduct> Products)? sAll;

    static PlatformProduct() => Loop.Resetting += () => sAll = null;

    public static PlatformProduct? Find(string pId)
    {
        var language = LocalizingTable.GetPrefLocalizingLanguage();
        // An empty table is kept too, so a missing file is tried again after a change of language
        // or a reset, not at each call.
        if (sAll is not { } all || all.Language != language) sAll = all = (language, Read(language));
        return all.Products.GetValueOrDefault(pId);
    }

    static Dictionary<string, PlatformProduct> Read(LocalizingLanguage pLanguage)
    {
        Dictionary<string, PlatformProduct> all = [];
        if (Assets.Bytes("StoreCSV.csv") is not { } bytes)
        {
            Log.Error("The store has no price list");
            return all;
        }
        var rows = Document.Load(Encoding.UTF8.GetString(bytes)).Rows;
        // The header row names the columns. Without one for this language the index is -1 and the
        // sixth column gives the titles.
        var own = rows[0].Cells.ToList().FindIndex(c => c.Text == "Title_" + pLanguage);
        // Rows with fewer than six cells or an unreadable dollar price are skipped. A won or yen
        // text that is no plain integer counts as 0, and of two rows with one id the later wins.
        foreach (var row in rows.Skip(1))
            if (row.Cells is [var id, var price, var won, var yen, var title, ..] && double.TryParse(price.Text, CultureInfo.InvariantCulture, out var dollars))
                all[id.Text] = new(dollars, Number(won.Text), Number(yen.Text), own >= 0 && own < row.Cells.Count ? row.Cells[own].Text : title.Text);
        return all;

        static int Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}
