using Engine;
using OstrelExtra.Composition;

/// <summary>Brings actions to all who registered for their class.</summary>
[DeclaredOnly]
public sealed class UniversalActionManager : ComposedSO
{
    /// <summary>Null while there is no universe.</summary>
    public static UniversalActionManager? Instance => null;

    protected override bool DoHasPersistentData => false;

    public static void BroadcastUniversal(IAction action) { }

    public void Broadcast(IAction action) { }

    public void RegisterReceiver(Type type, IActionReceiver receiver) { }

    public void RegisterReceiver<T>(IActionReceiver receiver) { }

    public void UnregisterReceiver(Type type, IActionReceiver receiver) { }

    public void UnregisterReceiver<T>(IActionReceiver receiver) { }
}
