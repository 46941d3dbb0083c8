/*
 * Lists the phases and tells which follows which: a start runs from None to Idling, an exchange of
 * data from AboutToBeforeRedata to Idling, and an end from Stop to Shutdown.
 */
namespace Brackwen;

/// <summary>
/// Enum.GetValues sorts by number, so the enum's values decide the order of the list. Idling and
/// Shutdown have no successor and throw. RuntimeContents enters the other two chains without asking
/// here: it accepts Stop at any time and sets AboutToBeforeRedata itself.
/// </summary>
public static class IGameDomainRuntimeContentPhaseUtils
{
    /// <summary>In their order.</summary>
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
