using System.Globalization;
using System.Text;
using TeeSurge.Csv;

namespace TeeSurge;

/// <summary>What the store sells, for dollars of play money.</summary>
public sealed record PlatformProduct(decimal Price, string Title)
{
    static Dictionary<string, PlatformProduct>? sAll;

    static PlatformProduct() => Loop.Resetting += () => sAll = null;

    public static PlatformProduct? Find(string pId) => (sAll ??= Read()).GetValueOrDefault(pId);

    static Dictionary<string, PlatformProduct> Read()
    {
        Dictionary<string, PlatformProduct> all = [];
        if (Assets.Bytes("StoreCSV.csv") is not { } bytes)
        {
            Log.Error("The store has no price list");
            return all;
        }
        var rows = Document.Load(Encoding.UTF8.GetString(bytes)).Rows;
        var own = rows[0].Cells.ToList().FindIndex(c => c.Text == "Title_" + LocalizingTable.GetPrefLocalizingLanguage());
        foreach (var row in rows.Skip(1))
            if (row.Cells is [var id, var price, var title, ..] && decimal.TryParse(price.Text, CultureInfo.InvariantCulture, out var dollars))
                all[id.Text] = new(dollars, own >= 0 && own < row.Cells.Count ? row.Cells[own].Text : title.Text);
        return all;
    }
}
