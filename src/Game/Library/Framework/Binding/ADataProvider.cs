using Engine;

namespace Varrow;

/// <summary>A component whose own properties bindings show.</summary>
public abstract class ADataProvider : SceneComponent, IDataProvider
{
    private static readonly string[] Filters = ["default"];

    public event Action<IDataProvider, int, object?>? DataChanged;

    public virtual IReadOnlyList<string> BindingFilters => Filters;

    public virtual Type? GetDataType() => GetType();

    public virtual object? GetData() => this;

    public void TriggerChanged(int mask) => DataChanged?.Invoke(this, mask, GetData());

    public void TriggerChanged(string filterName) => TriggerChanged(this.GetFilters(filterName));

    public void TriggerChangedAll() => TriggerChanged(-1);
}
