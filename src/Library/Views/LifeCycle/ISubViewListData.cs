namespace Varrow;

/// <summary>The data of the rows of a list of parts.</summary>
public interface ISubViewListData
{
    Type ElementType { get; }
    int Count { get; }
    object? Get(int i);
}

public sealed class SimpleSubViewListData<TData>(IReadOnlyList<TData> items) : ISubViewListData
{
    public IReadOnlyList<TData> Items => items;
    public Type ElementType => typeof(TData);
    public int Count => items.Count;

    public object? Get(int i) => items[i];
}
