/*
 * Sends every change through TriggerChanged(int), which reads the data once and then calls data
 * listeners, flag actions and chained views, in that order. The other triggers only work out the
 * mask.
 */
using KZRA.Core.CallbackLists;
using Varrow;

namespace KZRA.Core.MVC;

// Tells bindings, listeners and chained views what has changed: a bit for each filter, -1 for everything.
public abstract partial class View : IDataProvider, IFlagTrigger
{
    /// <summary>
    /// The order counts: a filter's place is its bit, and the methods below send fixed numbers, 2
    /// for "dynamic" at place 1 and 4 for "list" at place 2.
    /// </summary>
    private static readonly string[] Filters = ["default", "dynamic", "list", "time"];

    private CallbackList<IDataProvider, int, object?>? _dataChanged;
    private FlagTriggerActions? _flagActions;

    public event Action<IDataProvider, int, object?>? DataChanged
    {
        add => _dataChanged += value;
        remove => _dataChanged -= value;
    }

    public IReadOnlyList<string> BindingFilters => Filters;

    IReadOnlyList<string> IFlagTrigger.FlagLabels => Filters;

    public virtual Type GetDataType() => GetType();

    public virtual object? GetData() => this;

    public void TriggerChanged(int mask)
    {
        object? data = GetData();
        _dataChanged?.Invoke(this, mask, data);
        _flagActions?.Invoke(this, mask);
        // Chained views are left out during setup and teardown and until HasBeenSetup; both groups
        // of listeners above are told even then.
        if (!_isSettingUp && !_isTearingDown && HasBeenSetup) chains?.RefreshOnFlag(this, mask);
    }

    public void TriggerChanged(string filterName) => TriggerChanged(this.GetFilters(filterName));

    public void TriggerChanged_Dynamic() => TriggerChanged(2);

    public void TriggerChanged_List() => TriggerChanged(4);

    public void TriggerChangedAll() => TriggerChanged(-1);

    void IFlagTrigger.DoTriggerFlag(int i) => TriggerChanged(i);

    void IFlagTrigger.RegisterTriggerAction(FlagTriggerAction action, bool register)
    {
        if (register) _flagActions += action;
        else _flagActions -= action;
    }
}
