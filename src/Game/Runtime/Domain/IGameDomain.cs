using GameFrameworkV1;

namespace Brackwen;

public interface IGameDomain : IDomain
{
    /// <summary>All contents, each behind those that it depends on.</summary>
    IReadOnlyList<IAssetContent> GetAllAssetContents();

    /// <summary>Null if there is none of that type.</summary>
    T? GetAssetContent<T>(string globalContentId) where T : class;
}

/// <summary>Runs the domain. The contents in it don't see this.</summary>
public interface IGameDomainControl
{
    void SetAssetContentList(IReadOnlyList<IAssetContent> assetContentList);
    void Refresh();
    void AdvanceRuntimePhase(IGameDomainRuntimeContentPhase phase);
    void PrepareForRedata();
    void AddRuntimeContent(IRuntimeContent content);
    void RemoveRuntimeContent(IRuntimeContent content);
}

/// <summary>How far the contents of the game have come.</summary>
public enum IGameDomainRuntimeContentPhase
{
    None = 0,
    WakeUp = 10,
    Begin = 20,
    AboutToBeforeRedata = 119,
    BeforeRedata = 120,
    RedataReset = 130,
    AfterRedata = 140,
    Stop = 700,
    Shutdown = 800,
    Idling = 999,
}

public static class IGameDomainRuntimeContentPhaseUtils
{
    /// <summary>All phases, in the order in which they pass.</summary>
    public static readonly IReadOnlyList<IGameDomainRuntimeContentPhase> AllPhases = Enum.GetValues<IGameDomainRuntimeContentPhase>();

    /// <summary>Fails for a phase that nothing follows.</summary>
    public static IGameDomainRuntimeContentPhase GetNextPhaseForActivity(this IGameDomainRuntimeContentPhase phase) => phase switch
    {
        IGameDomainRuntimeContentPhase.None => IGameDomainRuntimeContentPhase.WakeUp,
        IGameDomainRuntimeContentPhase.WakeUp => IGameDomainRuntimeContentPhase.Begin,
        IGameDomainRuntimeContentPhase.Begin => IGameDomainRuntimeContentPhase.Idling,
        IGameDomainRuntimeContentPhase.AboutToBeforeRedata => IGameDomainRuntimeContentPhase.BeforeRedata,
        IGameDomainRuntimeContentPhase.BeforeRedata => IGameDomainRuntimeContentPhase.RedataReset,
        IGameDomainRuntimeContentPhase.RedataReset => IGameDomainRuntimeContentPhase.AfterRedata,
        IGameDomainRuntimeContentPhase.AfterRedata => IGameDomainRuntimeContentPhase.Idling,
        IGameDomainRuntimeContentPhase.Stop => IGameDomainRuntimeContentPhase.Shutdown,
        _ => throw new InvalidOperationException($"Invalid {nameof(GetNextPhaseForActivity)} for {phase}"),
    };
}
