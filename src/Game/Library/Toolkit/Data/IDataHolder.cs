namespace OstrelExtra.DataArchitecture;

/// <summary>Tells those who show its data which kinds of it have changed, as bits.</summary>
public interface IDataHolder
{
    Action<int>? OnDataChanged { get; set; }

    /// <summary>The first label names bit 1, the second bit 2, the third bit 4.</summary>
    IReadOnlyList<string> DataChannelLabels { get; }
}

public static class IDataHolderUtils
{
    /// <summary>Every kind at once.</summary>
    public static void InvokeDataChangedAll(this IDataHolder d) => d.OnDataChanged?.Invoke(-1);
}
