using GameFrameworkV1;

namespace Brackwen;

public interface IGameDomain : IDomain
{
    /// <summary>Whoever depends on others comes after them.</summary>
    IReadOnlyList<IAssetContent> GetAllAssetContents();

    /// <summary>Null if there is none of that type.</summary>
    T? GetAssetContent<T>(string globalContentId) where T : class;
}
