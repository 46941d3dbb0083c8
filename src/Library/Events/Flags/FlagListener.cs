namespace KZRA.Core;

/// <summary>Hears a flag trigger that designers choose, whenever it announces one of the chosen bits.</summary>
public sealed class FlagListener : IListener
{
    public IFlagTrigger? source;
    public int flags;

    public event Action<IListener>? OnHeard;

    public void Listen() => Register(true);

    public void UnListen() => Register(false);

    private void Register(bool register) => source?.RegisterTriggerAction(OnFlagTrigger, register);

    private void OnFlagTrigger(IFlagTrigger trigger, int flag)
    {
        if ((flag & flags) != 0) OnHeard?.Invoke(this);
    }
}
