using Engine;
using OstrelExtra.DataArchitecture;

namespace Varrow;

/// <summary>Lets bindings read any object or asset. They follow its changes if it is a data holder.</summary>
public sealed class ObjectDataProvider : ADataProvider
{
    [Authored] private EngineObject? _data;

    public EngineObject? Data
    {
        get => _data;
        set
        {
            Follow(false);
            _data = value;
            Follow(IsOn);
            TriggerChanged(DataBinder.FlagAll);
        }
    }

    public override IReadOnlyList<string> BindingFilters => (_data as IDataHolder)?.DataChannelLabels ?? base.BindingFilters;

    public override Type? GetDataType() => _data?.GetType();

    public override object? GetData() => _data;

    protected override void OnEnabled() => Follow(true);

    protected override void OnDisabled() => Follow(false);

    private void Follow(bool follow)
    {
        if (_data is not IDataHolder holder) return;
        holder.OnDataChanged -= TriggerChanged;
        if (follow) holder.OnDataChanged += TriggerChanged;
    }
}
