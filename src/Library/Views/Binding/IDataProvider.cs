namespace Varrow;

/// <summary>What screens show by the names of its properties.</summary>
public interface IDataProvider
{
    private static readonly string[] OneFilter = ["default"];

    /// <summary>Tells which filters have changed: a bit each, -1 for all. The last one is the data.</summary>
    event Action<IDataProvider, int, object?> DataChanged;

    /// <summary>Their places are their bits.</summary>
    IReadOnlyList<string> BindingFilters => OneFilter;

    /// <summary>Where paths begin; null while that is unknown.</summary>
    Type? GetDataType() => GetType();

    object? GetData() => this;
}
