using Varrow.Idle;

/// <summary>The player has what was in it.</summary>
public sealed class OpenChestAction(ChestType type, World? world) : IAction, IContextAction
{
    public ChestType Type => type;

    public IReadOnlyList<object> Context { get; } = ActionCommons.GetContext_World(world);
}
