using Engine;

/// <summary>Takes the time of every step of the start.</summary>
[DeclaredOnly]
public sealed class InitiationTracker
{
    private InitiationTracker() { }

    public static InitiationTracker Instance { get; } = new();

    public void StartStep(InitiationStep step) { }

    public void CompleteStep(InitiationStep step, InitiationStepResult result) { }
}
