namespace TeeSurge;

/// <summary>
/// Sorts lists in place. Equal elements keep no particular order, except that the first one afterwards is the
/// earliest of the smallest; callers rely on that.
/// </summary>
public static class SortUtil
{
    public static void SortList<T>(IList<T> pList) => SortList(pList, Comparer<T>.Default);
    public static void SortList<T>(IList<T> pList, Comparison<T> pComparison) => SortList(pList, Comparer<T>.Create(pComparison));

    public static void SortList<T>(IList<T> pList, IComparer<T> pComparer)
    {
        for (var i = 0; i < pList.Count; i++)
            for (var j = i + 1; j < pList.Count; j++)
                if (pComparer.Compare(pList[j], pList[i]) < 0) (pList[i], pList[j]) = (pList[j], pList[i]);
    }
}
