/*
 * Spreads a change mask in three steps: to the bindings through the base class, to registered flag
 * actions, then to chained views whose refreshFlag shares a bit with it.
 */
namespace KZRA.Core.MVC;

// Tells not only bindings, but also listeners and chained views what has changed.
public abstract partial class View : IFlagTrigger
{
    private static readonly string[] Filters = ["default", "dynamic", "list", "time"];

    private FlagTriggerActions? _flagActions;

    public sealed override IReadOnlyList<string> BindingFilters => Filters;

    IReadOnlyList<string> IFlagTrigger.FlagLabels => Filters;

    public sealed override void TriggerChanged(int mask)
    {
        base.TriggerChanged(mask);
        _flagActions?.Invoke(this, mask);
        // Set-up runs the chains itself and then triggers all changes with HasBeenSetup already
        // true; without the _isSettingUp test, chains would be handed their data twice.
        if (!_isSettingUp && !_isTearingDown && HasBeenSetup) chains?.RefreshOnFlag(this, mask);
    }

    public void TriggerChanged_Dynamic() => TriggerChanged(2);

    public void TriggerChanged_List() => TriggerChanged(4);

    void IFlagTrigger.DoTriggerFlag(int i) => TriggerChanged(i);

    void IFlagTrigger.RegisterTriggerAction(FlagTriggerAction action, bool register)
    {
        if (register) _flagActions += action;
        else _flagActions -= action;
    }
}
