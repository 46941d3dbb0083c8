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
    public static void InvokeDataChanged(this IDataHolder d, int mask) => d.OnDataChanged?.Invoke(mask);

    /// <summary>Unknown names say nothing.</summary>
    public static void InvokeDataChanged(this IDataHolder d, params ReadOnlySpan<string> channelNames)
    {
        int mask = 0;
        for (int bit = 0; bit < d.DataChannelLabels.Count; bit++)
            if (channelNames.Contains(d.DataChannelLabels[bit])) mask |= 1 << bit;
        d.InvokeDataChanged(mask);
    }

    /// <summary>Tells that everything may have changed.</summary>
    public static void InvokeDataChangedAll(this IDataHolder d) => d.InvokeDataChanged(-1);
}
