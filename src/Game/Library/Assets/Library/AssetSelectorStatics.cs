namespace Qxv.AssetManager;

public static class AssetSelectorStatics
{
    /// <summary>Selectors that looked their asset up under another number do so again.</summary>
    public static int GlobalValidationId { get; private set; }

    /// <summary>Ids may lead to other assets from now on.</summary>
    public static void InvalidateAll() => GlobalValidationId++;
}
