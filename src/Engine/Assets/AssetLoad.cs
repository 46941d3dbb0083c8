namespace Engine;

/// <summary>Something on its way out of the content folder. Local files are there as soon as they are asked for.</summary>
public sealed class AssetLoad<T> where T : class
{
    internal AssetLoad(string file, string? id)
    {
        object? found = null;
        if (ContentStore.TryLoad(file) is { } opened)
        {
            if (id == null) opened.TryGetRoot(out found);
            else if (!opened.Scope.TryFollow(id, out found, out string rest) || rest.Length > 0) found = null;
        }
        Asset = found == null ? null : References.Fit(found, typeof(T)) as T;
        if (Asset == null) Log.Error($"There is no {typeof(T).Name} at \"{file}{(id == null ? "" : "#" + id)}\".");
    }

    /// <summary>Null until it is there, after a failure, and when it was let go.</summary>
    public T? Asset { get; private set; }

    /// <summary>0 to 1.</summary>
    public float Progress => 1;

    public bool IsDone => true;

    /// <summary>Called when the load is finished, with or without success; at once, if it is already.</summary>
    public event Action<AssetLoad<T>> Completed
    {
        add => value(this);
        remove { }
    }

    /// <summary>Lets the asset go; it must not be used after that.</summary>
    public void Release() => Asset = null;
}
