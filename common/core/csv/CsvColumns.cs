/*
 * Lists the public readable and writable properties of a row type with their column names. A
 * CsvColumn attribute gives the name, otherwise it is derived from the property's.
 */
using System.Reflection;
using System.Text;

namespace TeeSurge;

/// <summary>The columns of a row type, in the order in which they are declared.</summary>
public static class CsvColumns
{
    public static IEnumerable<(string Name, PropertyInfo Property)> Of(Type pRowType) =>
        from property in pRowType.GetProperties(BindingFlags.Public | BindingFlags.Instance)
        where property is { CanRead: true, CanWrite: true } && !property.IsDefined(typeof(CsvIgnore))
        select (property.GetCustomAttribute<CsvColumn>()?.ColumnName ?? SnakeCase(property.Name), property);

    /// <summary>
    /// An underscore goes only before a capital that follows a non-capital: ItemID becomes item_id,
    /// but HPMax becomes hpmax.
    /// </summary>
    internal static string SnakeCase(string pName)
    {
        var text = new StringBuilder();
        for (var i = 0; i < pName.Length; i++)
        {
            if (char.IsUpper(pName[i]) && i > 0 && !char.IsUpper(pName[i - 1])) text.Append('_');
            text.Append(char.ToLowerInvariant(pName[i]));
        }
        return text.ToString();
    }
}
