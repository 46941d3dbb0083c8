using Engine;
using Qxv.AssetManager;

namespace OstrelExtra.Composition;

/// <summary>Something that a content gets from the network. All that want the same address share one download.</summary>
/// <param name="read">Makes it out of the answer; null, if that is impossible.</param>
/// <param name="onChanged">Called when the value came or went.</param>
internal sealed class RemoteValue<T>(Func<WebRequest, T?> read, Action onChanged) where T : class
{
    private const float TimeLimit = 30;
    private const int SizeLimit = 8 << 20;

    private static readonly Dictionary<string, Download> Downloads = [];

    private Download? _download;

    static RemoteValue() => RunReset.Register(Downloads.Clear);

    /// <summary>Loaded in place of any other, unless it is empty.</summary>
    public string? OverridingAddress { get; set; }

    /// <summary>Null until it is there, and after a failure.</summary>
    public T? Value => _download?.Value;

    /// <summary>Loads it, or tries again. What came from another address is let go; an empty one changes nothing.</summary>
    /// <param name="address">As <see cref="AddressablesUtils.ProcessURL"/> reads it.</param>
    public void Load(string address)
    {
        if (OverridingAddress is { Length: > 0 } other) address = other;
        if (address.Length == 0) return;
        address = AddressablesUtils.ProcessURL(address);
        if (_download?.Address != address)
        {
            Leave();
            if (!Downloads.TryGetValue(address, out _download)) Downloads[address] = _download = new(address);
            _download.Holders.Add(this);
            onChanged();
        }
        if (_download is { IsRunning: false, Value: null }) Run(_download).Forget();
    }

    public void Release()
    {
        if (_download == null) return;
        Leave();
        _download = null;
        onChanged();
    }

    private void Leave()
    {
        _download?.Holders.Remove(this);
        if (_download is { Holders.Count: 0 }) Downloads.Remove(_download.Address);
    }

    private async Task Run(Download download)
    {
        using WebRequest request = WebRequest.Get(download.Address);
        download.IsRunning = true;
        (request.TimeLimit, request.SizeLimit) = (TimeLimit, SizeLimit);
        await request.Send();
        download.IsRunning = false;
        if (request.Result == WebResult.Success) download.Value = read(request);
        if (download.Value == null) Log.Error($"There is no {typeof(T).Name} at {download.Address}. {request.Error}");
        foreach (RemoteValue<T> holder in download.Holders.ToArray()) holder.Tell();
    }

    private void Tell() => onChanged();

    private sealed class Download(string address)
    {
        public string Address => address;
        public HashSet<RemoteValue<T>> Holders { get; } = [];
        public T? Value { get; set; }
        public bool IsRunning { get; set; }
    }
}
