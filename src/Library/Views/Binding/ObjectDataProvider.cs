/*
 * Offers whatever object is in Data to bindings and, while enabled, passes on the changes that a
 * data holder announces.
 */
using Engine;
using OstrelExtra.DataArchitecture;

namespace Varrow;

/// <summary>Lets bindings read any object or asset. They follow its changes if it is a data holder.</summary>
public sealed class ObjectDataProvider : ADataProvider
{
    [field: Authored] public EngineObject? Data
    {
        get;
        set
        {
            // Must come before the assignment: Follow works on the current Data, so afterwards the
            // old holder would stay subscribed.
            Follow(false);
            field = value;
            Follow(IsOn);
            TriggerChanged(DataBinder.FlagAll);
        }
    }

    public override IReadOnlyList<string> BindingFilters => (Data as IDataHolder)?.DataChannelLabels ?? base.BindingFilters;

    public override Type? GetDataType() => Data?.GetType();

    public override object? GetData() => Data;

    protected override void OnEnabled() => Follow(true);

    protected override void OnDisabled() => Follow(false);

    private void Follow(bool follow)
    {
        if (Data is not IDataHolder holder) return;
        // Removed first, so following twice still leaves one subscription.
        holder.OnDataChanged -= TriggerChanged;
        if (follow) holder.OnDataChanged += TriggerChanged;
    }
}
