using Varrow.Idle;

public sealed class GameplayWorldSwitchRequest(World? targetWorld, Action? onSwitchComplete) : GameplayTransitionRequest
{
    public World? TargetWorld => targetWorld;

    internal override string Description => "switching world";

    private protected override void OnCompleted() => onSwitchComplete?.Invoke();
}
