/*
 * Offers a typed list as untyped items, keeping TData known even when it is empty.
 */
namespace Varrow;

public sealed class SimpleSubViewListData<TData>(IReadOnlyList<TData> items) : ISubViewListData
{
    public IReadOnlyList<TData> Items => items;
    public Type ElementType => typeof(TData);
    public int Count => items.Count;

    public object? Get(int i) => items[i];
}
