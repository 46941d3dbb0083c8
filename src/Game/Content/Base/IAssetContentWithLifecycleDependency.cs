namespace GameFrameworkV1;

public interface IAssetContentWithLifecycleDependency
{
    /// <summary>Those that take every step before this one.</summary>
    IEnumerable<IAssetContent> GetDependencies();
}
