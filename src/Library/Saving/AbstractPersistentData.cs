using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Varrow;

/// <summary>Values by key, as they go into a save file. Numbers, texts and flags can be read back as one another.</summary>
public class AbstractPersistentData<K, V> : IEnumerable<KeyValuePair<K, V>>, IPersistentRecord where K : notnull
{
    // Save files name it.
    private readonly Dictionary<K, V> data = [];

    IDictionary IPersistentRecord.Entries => data;

    public int Count => data.Count;

    public bool TryGetValue(K key, [MaybeNullWhen(false)] out V value) => data.TryGetValue(key, out value);

    public bool TryGet<T>(K key, [MaybeNullWhen(false)] out T value)
    {
        bool found = data.TryGetValue(key, out V? stored);
        value = found ? To<T>(stored) : default;
        return found;
    }

    /// <param name="defaultValue">For an absent key only: a stored value of another kind is an error.</param>
    public T Get<T>(K key, T defaultValue = default!) => data.TryGetValue(key, out V? stored) ? To<T>(stored) : defaultValue;

    public void Set(K key, V value) => data[key] = value;

    /// <summary>Keeps what needs no saving out of the file.</summary>
    public void SetOrOmit<VV>(K key, VV value, VV valueToOmit)
    {
        if (ShouldOmit(value, valueToOmit)) data.Remove(key);
        else data[key] = (V)(object)value!;
    }

    public static bool ShouldOmit<VV>(VV value, VV valueToOmit) => EqualityComparer<VV>.Default.Equals(value, valueToOmit);

    public bool ContainsKey(K key) => data.ContainsKey(key);

    public bool Remove(K key) => data.Remove(key);

    public void Clear() => data.Clear();

    public virtual IEnumerator<KeyValuePair<K, V>> GetEnumerator() => data.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Rounds to a whole number where one is wanted; fails where no value of that type fits.</summary>
    public static T To<T>(V? input) => input is T same ? same : (T)To(input, typeof(T))!;

    /// <inheritdoc cref="To{T}(V)"/>
    public static object? To(object? input, Type type)
    {
        if (type.IsInstanceOfType(input)) return input;
        return type.IsEnum ? Enum.ToObject(type, Convert.ChangeType(input, typeof(int))!) : Convert.ChangeType(input, type);
    }
}
