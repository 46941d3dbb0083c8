using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>The address of an asset, a template or a component of one, which is loaded only when it is asked for.</summary>
public sealed class DeferredAsset<T> : IFromText<DeferredAsset<T>> where T : class
{
    [Authored] private string _address = "";

    /// <summary>An empty one.</summary>
    public DeferredAsset() { }

    /// <param name="id">Left out for the root of the file.</param>
    public DeferredAsset(string file, string? id = null) => _address = id == null ? file : $"{file}#{id}";

    public string Address => _address;
    public bool HasAddress => _address.Length > 0;

    /// <summary>Null until it is loaded.</summary>
    public T? Asset { get; private set; }

    /// <summary>Null if it can't be loaded; the next call tries again.</summary>
    public T? Load() => Asset ??= Assets.Load<T>(_address);

    /// <summary>Lets the asset go; it can be loaded again.</summary>
    public void Release() => Asset = null;

    /// <summary>Written like a reference. File, id and class are checked, but nothing is loaded.</summary>
    static bool IFromText<DeferredAsset<T>>.TryRead(FieldText from, [MaybeNullWhen(false)] out DeferredAsset<T> value)
    {
        string? address = from.Text.Length == 0 ? "" : from.Loading.References.FindAddress(from, typeof(T));
        value = address == null ? null : new() { _address = address };
        return address != null;
    }
}
