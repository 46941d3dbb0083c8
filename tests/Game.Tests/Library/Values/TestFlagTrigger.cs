using Engine;
using KZRA.Core;

namespace Game.Tests.Library;

/// <summary>Announces whatever a test wants.</summary>
public sealed class TestFlagTrigger : SceneComponent, IFlagTrigger
{
    private FlagTriggerActions? _actions;

    public IReadOnlyList<string> FlagLabels { get; } = ["static", "dynamic", "lists"];

    public void DoTriggerFlag(int i) => _actions?.Invoke(this, i);

    public void RegisterTriggerAction(FlagTriggerAction action, bool register) =>
        _actions = register ? _actions + action : _actions - action;
}
