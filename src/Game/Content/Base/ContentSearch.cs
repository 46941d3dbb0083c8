namespace GameFrameworkV1;

/// <summary>
/// Finds contents that say themselves where they belong, so that no list elsewhere has to name them. Whoever collects does it in
/// <c>DoInitBind</c>, in an order that the contents state: that of files means nothing.
/// </summary>
public static class ContentSearch
{
    /// <summary>All contents of a class. None while no game runs.</summary>
    public static IEnumerable<T> All<T>() => GameplayStatics.GameDomain?.GetAllAssetContents().OfType<T>() ?? [];

    /// <summary>All contents of a class in the same world. What code has made belongs to none, and finds nothing.</summary>
    public static IEnumerable<T> FindBeside<T>(this AssetContent content) where T : AssetContent =>
        content.Context is null ? [] : content.GameDomain.GetAllAssetContents().OfType<T>().Where(other => other.WorldIfAny == content.WorldIfAny);
}
