/*
 * Adds a list of rising keys to a table, sorted on first use and kept until Clear.
 */
namespace TeeSurge;

/// <summary>A table that callers walk by rising key.</summary>
public abstract class SortedTable<Obj, T> : CSVTableSingleton<int, Obj, T> where T : SortedTable<Obj, T>, new()
{
    List<int>? mSortedKey;

    public List<int> aSortedKey => mSortedKey ??= [.. aSpecs.Keys.Order()];

    public Obj? GetSpec(int pKey) => Find(pKey);

    public override void Clear()
    {
        base.Clear();
        // Without this, a refilled table would still be walked by its former keys.
        mSortedKey = null;
    }
}
