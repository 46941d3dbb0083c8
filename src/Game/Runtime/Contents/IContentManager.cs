using GameFrameworkV1;

namespace Brackwen;

/// <summary>Runs the contents of a scene.</summary>
public interface IContentManager
{
    IReadOnlyList<IAssetContent> GetAllAssetContents();
    Task InitializeAsync(IGameDomain domain, IServices services);

    /// <summary>Loads everything anew, because the save files hold another player's data.</summary>
    void Redata();

    void Terminate();
}
