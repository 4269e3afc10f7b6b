/*
 * Each command returns its exit code: 0 for success, 1 for a table printed despite errors in its
 * text, 2 for arguments that fit nothing. Printing normalizes the file's text against its row
 * type, then deserializes that text by reflection, since the type is known only at run time.
 */
using System.Collections;
using System.Reflection;
using System.Text;

namespace TeeSurge.Builder;

/// <summary>Commands for whoever writes tables.</summary>
static class TableCommands
{
    /// <summary>Prints a table of assets/tables as the game reads it: one line a row, with the name of each value that isn't 0 or empty.</summary>
    public static int Print(string[] pArgs)
    {
        if (pArgs is not [var name, ..]) return Usage("table NAME [ASSETS]");
        var assets = pArgs.ElementAtOrDefault(1) ?? "assets";
        // The first file that exists wins, so a table directly in tables hides one of the same
        // name in tables/server.
        var file = new[] { $"{assets}/tables/{name}.csv", $"{assets}/tables/server/{name}.csv" }.FirstOrDefault(File.Exists);
        if (file == null || TableBuilder.GetRowType(name) is not { } type) return Usage($"there is no table of rows named {name} in {assets}/tables");

        var errors = new List<TableText.Error>();
        var text = TableText.Normalize(File.ReadAllText(file), type, errors);
        foreach (var error in errors) Console.Error.WriteLine($"{file}({error.Line}): error : {error.Text}");
        // Values come boxed, and a constant matches only its own type, so 0 drops an int but a
        // long needs 0L.
        foreach (var row in ReadRows(type, Encoding.UTF8.GetBytes(text)))
            Console.WriteLine(string.Join("  ", from column in CsvColumns.Of(type)
                                                let value = column.Property.GetValue(row)
                                                where value is not (0 or 0L or 0f or 0d or "")
                                                select FormattableString.Invariant($"{column.Name}={value}")));
        return errors.Count > 0 ? 1 : 0;
    }

    /// <summary>Writes a file that has the columns of a row type and no rows.</summary>
    public static int WriteHeader(string[] pArgs)
    {
        if (pArgs is not [var typeName, var file]) return Usage("table-header ROWTYPE FILE");
        var type = typeof(TableBuilder).Assembly.GetType("TeeSurge." + typeName);
        // An unknown name gives null, which is also != true and so ends here.
        if (type?.IsDefined(typeof(CsvObject)) != true) return Usage($"there is no row type {typeName}");
        File.WriteAllText(file, string.Join(',', CsvColumns.Of(type).Select(c => c.Name)) + "\n");
        return 0;
    }

    static IEnumerable ReadRows(Type pType, byte[] pBytes)
    {
        TableBuilder.InitCSVSerializer();
        // Lookup by name alone needs Deserialize to have a single public overload.
        var read = typeof(CsvSerializer).GetMethod(nameof(CsvSerializer.Deserialize))!.MakeGenericMethod(pType);
        // Without this flag, a failure in Deserialize would arrive wrapped in a
        // TargetInvocationException.
        return (IEnumerable)read.Invoke(new CsvSerializer(), BindingFlags.DoNotWrapExceptions, null, [pBytes], null)!;
    }

    static int Usage(string pText)
    {
        Console.Error.WriteLine(pText);
        return 2;
    }
}
