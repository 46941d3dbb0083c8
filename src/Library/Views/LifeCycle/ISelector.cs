namespace Varrow;

/// <summary>Offers its items by name.</summary>
public interface ISelector<T> where T : class
{
    IEnumerable<string> GetIdentifiers();

    /// <summary>Null if it has none of that name.</summary>
    T? Select(string id);
}
