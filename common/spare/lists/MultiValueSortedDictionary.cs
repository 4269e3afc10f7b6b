/*
 * Stores a list of values under each key of a SortedDictionary and shows the whole as a flat run
 * of pairs. Adding and removing keep _Count, the number of values and not of keys, and raise
 * _Version, by which a running enumerator notices the change. A key is dropped together with its
 * last value, so each stored list has a first element to read. Copying and the Values view go
 * through the same enumerator and thus give the same order. The members of the older untyped
 * interfaces cast their arguments and pass them on.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace TeeSurge;

/// <summary>Any number of values for each key, by sorted keys and then in the order in which they were added.</summary>
public sealed class MultiValueSortedDictionary<TKey, TValue> : IDictionary<TKey, TValue>, IDictionary where TKey : notnull
{
    const string cModified = "The collection was modified after the enumerator was created.";
    readonly SortedDictionary<TKey, List<TValue>> _SortedDictionary;
    int _Count, _Version;

    /// <summary>
    /// The argument is named because a bare null would fit the dictionary constructor just as well.
    /// </summary>
    public MultiValueSortedDictionary() : this(comparer: null) { }
    public MultiValueSortedDictionary(IComparer<TKey>? comparer) => _SortedDictionary = new(comparer);

    /// <summary>
    /// Copies pair by pair, so another dictionary of this type hands over all its values for a key,
    /// in their order.
    /// </summary>
    public MultiValueSortedDictionary(IDictionary<TKey, TValue> dictionary, IComparer<TKey>? comparer = null) : this(comparer)
    {
        ArgumentNullException.ThrowIfNull(dictionary);
        foreach (var pair in dictionary) Add(pair.Key, pair.Value);
    }

    public int Count => _Count;
    public IComparer<TKey> Comparer => _SortedDictionary.Comparer;
    public ICollection<TKey> Keys => _SortedDictionary.Keys;
    public ValueCollection Values => new(this);
    ICollection<TValue> IDictionary<TKey, TValue>.Values => Values;

    /// <summary>Reads the key's first value. Writing adds one more.</summary>
    public TValue this[TKey key]
    {
        // Throws KeyNotFoundException for an unknown key, unlike TryGetValue.
        get => _SortedDictionary[key][0];
        // After writing "a" and then "b" to the same new key, Count has grown by 2 and reading
        // still gives "a".
        set => Add(key, value);
    }

    public void Add(TKey key, TValue value)
    {
        // The list is made only for the first value of a key. A null key throws here, before the
        // counters change.
        if (!_SortedDictionary.TryGetValue(key, out var values)) _SortedDictionary[key] = values = [];
        values.Add(value);
        _Count++;
        _Version++;
    }

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        var found = _SortedDictionary.TryGetValue(key, out var values);
        value = found ? values![0] : default;
        return found;
    }

    /// <summary>
    /// Gives the stored list itself, not a copy. Treat it as read only: changes made through it
    /// pass by _Count and _Version, and emptying it breaks the reads of element 0.
    /// </summary>
    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out List<TValue> values) => _SortedDictionary.TryGetValue(key, out values);

    /// <summary>
    /// Removes the key with all its values, so Count may fall by more than one.
    /// </summary>
    public bool Remove(TKey key)
    {
        if (!_SortedDictionary.Remove(key, out var values)) return false;
        _Count -= values.Count;
        _Version++;
        return true;
    }

    /// <summary>
    /// Takes out only the first equal value of the key; further equal ones stay.
    /// </summary>
    public bool Remove(KeyValuePair<TKey, TValue> pair)
    {
        if (!_SortedDictionary.TryGetValue(pair.Key, out var values) || !values.Remove(pair.Value)) return false;
        // An empty list must not stay behind, as the indexer and TryGetValue read element 0
        // without a check.
        if (values.Count == 0) _SortedDictionary.Remove(pair.Key);
        _Count--;
        _Version++;
        return true;
    }

    public bool ContainsKey(TKey key) => _SortedDictionary.ContainsKey(key);
    /// <summary>
    /// Goes through the lists of all keys until it finds the value, so its cost grows with Count,
    /// whereas Contains looks through one key's list.
    /// </summary>
    public bool ContainsValue(TValue value) => _SortedDictionary.Values.Any(v => v.Contains(value));
    public bool Contains(KeyValuePair<TKey, TValue> pair) => _SortedDictionary.TryGetValue(pair.Key, out var values) && values.Contains(pair.Value);

    public void Clear()
    {
        _SortedDictionary.Clear();
        _Count = 0;
        _Version++;
    }

    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int index)
    {
        CheckRoom(array, index);
        foreach (var pair in this) array[index++] = pair;
    }

    /// <summary>
    /// With 3 values and an array of 5, index 2 is the last that fits. It is checked up front so
    /// that a copy doesn't stop halfway.
    /// </summary>
    void CheckRoom(Array array, int index)
    {
        ArgumentNullException.ThrowIfNull(array);
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        if (index >= array.Length || array.Length - index < _Count) throw new ArgumentException("index");
    }

    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => new Enumerator(this);

    /// <summary>
    /// Walks two levels: mKeys stands on a key and mAt on a place in that key's list.
    /// </summary>
    sealed class Enumerator(MultiValueSortedDictionary<TKey, TValue> pAll) : IEnumerator<KeyValuePair<TKey, TValue>>, IDictionaryEnumerator
    {
        readonly int mVersion = pAll._Version;
        /// <summary>
        /// This enumerator is a struct, so the field can't be readonly: MoveNext would then advance
        /// a copy and never get on.
        /// </summary>
        SortedDictionary<TKey, List<TValue>>.Enumerator mKeys = pAll._SortedDictionary.GetEnumerator();
        int mAt;
        bool mIsValid, mHasBegun;

        public KeyValuePair<TKey, TValue> Current => mIsValid ? new(mKeys.Current.Key, mKeys.Current.Value[mAt]) : throw new InvalidOperationException("There is no current pair.");
        /// <summary>
        /// Untyped callers get a DictionaryEntry from enumeration, whereas ICollection.CopyTo
        /// stores KeyValuePairs.
        /// </summary>
        object IEnumerator.Current => Entry;
        public DictionaryEntry Entry => new(Current.Key, Current.Value);
        object IDictionaryEnumerator.Key => Current.Key;
        object? IDictionaryEnumerator.Value => Current.Value;

        public bool MoveNext()
        {
            Check();
            // With 1: a, b and 2: c, the first call moves to key 1, the second raises mAt to 1 for
            // b, and the third finds mAt 2 too large and goes on to key 2 with mAt 0.
            if (mIsValid && ++mAt < mKeys.Current.Value.Count) return true;
            // Begun but no longer valid means the end was reached, and further calls keep giving
            // false.
            if (mHasBegun && !mIsValid) return false;
            (mHasBegun, mAt) = (true, 0);
            return mIsValid = mKeys.MoveNext();
        }

        public void Reset()
        {
            Check();
            mKeys = pAll._SortedDictionary.GetEnumerator();
            mIsValid = mHasBegun = false;
        }

        void Check()
        {
            // Any Add, Remove that succeeds or Clear since the start makes MoveNext and Reset
            // throw, even if Count is the same again.
            if (mVersion != pAll._Version) throw new InvalidOperationException(cModified);
        }

        public void Dispose() { }
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    void ICollection<KeyValuePair<TKey, TValue>>.Add(KeyValuePair<TKey, TValue> pair) => Add(pair.Key, pair.Value);
    bool ICollection<KeyValuePair<TKey, TValue>>.IsReadOnly => false;

    bool IDictionary.IsFixedSize => false;
    bool IDictionary.IsReadOnly => false;
    bool ICollection.IsSynchronized => false;
    object ICollection.SyncRoot => _SortedDictionary;
    ICollection IDictionary.Keys => _SortedDictionary.Keys;
    ICollection IDictionary.Values => Values;
    /// <summary>
    /// A key or value of the wrong type makes the cast throw. Writing adds a value here too.
    /// </summary>
    object? IDictionary.this[object key] { get => this[(TKey)key]; set => Add((TKey)key, (TValue)value!); }
    void IDictionary.Add(object key, object? value) => Add((TKey)key, (TValue)value!);
    bool IDictionary.Contains(object key) => ContainsKey((TKey)key);
    void IDictionary.Remove(object key) => Remove((TKey)key);

    void ICollection.CopyTo(Array array, int index)
    {
        CheckRoom(array, index);
        foreach (var pair in this) array.SetValue(pair, index++);
    }

    IDictionaryEnumerator IDictionary.GetEnumerator() => new Enumerator(this);

    /// <summary>All values, to be read only.</summary>
    public sealed class ValueCollection(MultiValueSortedDictionary<TKey, TValue> _Dictionary) : ICollection<TValue>, ICollection
    {
        public int Count => _Dictionary.Count;
        public bool IsReadOnly => true;
        bool ICollection.IsSynchronized => false;
        object ICollection.SyncRoot => _Dictionary;
        public bool Contains(TValue item) => _Dictionary.ContainsValue(item);
        public void CopyTo(TValue[] array, int index) => ((ICollection)this).CopyTo(array, index);

        void ICollection.CopyTo(Array array, int index)
        {
            _Dictionary.CheckRoom(array, index);
            foreach (var value in this) array.SetValue(value, index++);
        }

        public IEnumerator<TValue> GetEnumerator() => _Dictionary.Select(p => p.Value).GetEnumerator();
        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
        public void Add(TValue item) => throw new InvalidOperationException();
        public bool Remove(TValue item) => throw new InvalidOperationException();
        public void Clear() => throw new InvalidOperationException();
    }
}
