using Engine;

namespace KZRA.Core;

/// <summary>Hears a flag trigger that designers choose, whenever it announces one of the chosen bits.</summary>
public sealed class FlagListener : IListener
{
    public EngineObject? source;
    public int flags;

    private FlagTriggerAction? _onFlagTrigger;

    public event Action<IListener>? OnHeard;

    public void Listen() => Register(true);

    public void UnListen() => Register(false);

    private void Register(bool register) => (source as IFlagTrigger)?.RegisterTriggerAction(_onFlagTrigger ??= OnFlagTrigger, register);

    private void OnFlagTrigger(IFlagTrigger trigger, int flag)
    {
        if ((flag & flags) != 0) OnHeard?.Invoke(this);
    }
}
