namespace SmartSpawner;

/// <summary>Shows its data as a list of one.</summary>
public sealed class LifecycleViewToSmartSingleSpawner : LifecycleViewToSmartSpawner
{
    protected override void TryInit() { }

    protected override IEnumerable<object?> GetSpawnList() => [Data];
}
