namespace OstrelExtra;

/// <summary>Sorted by its tag.</summary>
public class TaggedObject : IComparable
{
    public string tag = "";

    public int CompareTo(object? obj) =>
        obj is TaggedObject { tag: { } other } ? string.Compare(tag, other, StringComparison.CurrentCulture) : 0;
}

/// <summary>Something that lists find by a text.</summary>
public class TaggedObject<T> : TaggedObject
{
    public T? obj;
}
