using GameFrameworkV1;

namespace Brackwen;

/// <summary>For those who run the domain, not for the contents in it.</summary>
public interface IGameDomainControl
{
    void SetAssetContentList(IReadOnlyList<IAssetContent> assetContentList);
    void Refresh();
    void AdvanceRuntimePhase(IGameDomainRuntimeContentPhase phase);
    void PrepareForRedata();
    void AddRuntimeContent(IRuntimeContent content);
    void RemoveRuntimeContent(IRuntimeContent content);
}
