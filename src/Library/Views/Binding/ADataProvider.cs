/*
 * Lets a component act as the data of bindings: it hands out itself, and the TriggerChanged
 * overloads end in one DataChanged event whose mask tells binders which filters are concerned.
 */
using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>A component whose own properties bindings show.</summary>
public abstract class ADataProvider : SceneComponent, IDataProvider
{
    private static readonly string[] Filters = ["default"];

    private CallbackList<IDataProvider, int, object?>? _dataChanged;

    public event Action<IDataProvider, int, object?>? DataChanged
    {
        add => _dataChanged += value;
        remove => _dataChanged -= value;
    }

    public virtual IReadOnlyList<string> BindingFilters => Filters;

    public virtual Type? GetDataType() => GetType();

    public virtual object? GetData() => this;

    /// <param name="mask">A bit for each filter, -1 for all.</param>
    public virtual void TriggerChanged(int mask) => _dataChanged?.Invoke(this, mask, GetData());

    /// <summary>
    /// An unknown name gives mask 0; the event is still raised, but a DataBinder skips it.
    /// </summary>
    public void TriggerChanged(string filterName) => TriggerChanged(this.GetFilters(filterName));

    public void TriggerChangedAll() => TriggerChanged(-1);
}
