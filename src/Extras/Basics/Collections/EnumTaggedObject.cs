namespace OstrelExtra;

/// <summary>Sorted by its tag.</summary>
public abstract class EnumTaggedObject : IComparable
{
    /// <summary>A value of another type than the tag's is passed over.</summary>
    public abstract IComparable tagValue { get; set; }

    public int CompareTo(object? obj) => obj is EnumTaggedObject other ? tagValue.CompareTo(other.tagValue) : 0;
}

/// <summary>Something that lists find by a value of an enumeration.</summary>
public class EnumTaggedObject<K, V> : EnumTaggedObject where K : struct, Enum
{
    public K tag;
    public V? obj;

    public override IComparable tagValue
    {
        get => tag;
        set
        {
            if (value is K fitting) tag = fitting;
        }
    }
}
