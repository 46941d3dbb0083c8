using Engine;

namespace Qxv.AssetManager;

/// <summary>Names an asset of the library. Content files write its id.</summary>
public sealed class AssetSelector
{
    [Authored] private string _id = "";

    private readonly AssetEntry? _own;
    private AssetEntry? _entry;
    private int _validationId;

    public AssetSelector() { }

    public AssetSelector(string id) => _id = id;

    /// <summary>Selects what the library need not know.</summary>
    public AssetSelector(EngineObject asset) => _own = new() { source = asset };

    public string ID => _id;

    public bool IsValid => _own != null || _id.Length > 0;

    /// <summary>Null for an id that the library does not have.</summary>
    public AssetEntry? Entry
    {
        get
        {
            if (_own != null) return _own;
            if (_validationId != AssetSelectorStatics.GlobalValidationId) Invalidate();
            if (_entry != null) return _entry;
            _validationId = AssetSelectorStatics.GlobalValidationId;
            return _entry = AssetManager.Instance?.Find(_id);
        }
    }

    /// <summary>Lets the next reader look the asset up again.</summary>
    public void Invalidate() => _entry = null;

    /// <summary>The selected asset, or a component of it; else what is given.</summary>
    public static T? UseValue<T>(AssetSelector? selector, T? directReference = null) where T : class =>
        selector?.Entry?.GetRuntimeAsset<T>() ?? directReference;
}

public static class AssetSelectorStatics
{
    /// <summary>Selectors that looked their asset up under another number do so again.</summary>
    public static int GlobalValidationId { get; private set; }

    /// <summary>Ids may lead to other assets from now on.</summary>
    public static void InvalidateAll() => GlobalValidationId++;
}
