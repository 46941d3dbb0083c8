namespace Brackwen;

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
