namespace Varrow;

/// <summary>The data of the rows of a list of parts.</summary>
public interface ISubViewListData
{
    Type ElementType { get; }
    int Count { get; }
    object? Get(int i);
}
