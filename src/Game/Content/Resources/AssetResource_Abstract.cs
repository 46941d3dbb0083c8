using Engine;
using GameFrameworkV1;
using KZRA.Core.CallbackLists;
using Varrow.Idle;

namespace Brackwen;

/// <summary>A resource that is a content.</summary>
public abstract class AssetResource_Abstract : AssetContent, IResource, IRewardTarget
{
    /// <summary>How it looks, and how its amounts are written.</summary>
    public ResourceVisualConfigSO? resourceVisualConfig;

    private ResourceVisual? _resourceVisual;

    public CallbackList<IResource, double> OnAmountChanged { get; set; } = new();

    public INumber Amount => DoGetAmountNumber();

    public IResourceVisual? ResourceVisual => _resourceVisual;

    string? IRewardTarget.DisplayName => _resourceVisual?.DisplayName.Value;

    Sprite? IRewardTarget.Icon => _resourceVisual?.LegacyVisualResolver.GetResourceIcon();

    void IRewardTarget.Give(World? world, in GivingRewardData giving, GivenRewardData given) => AddAmount(giving.Amount);

    /// <summary>No one can have more than a number can say: what nobody can count, nobody can spend.</summary>
    public void AddAmount(double value) => DoAddAmount(Math.Min(value, double.MaxValue - Amount.Value));

    public void RemoveAmount(double value) => DoRemoveAmount(value);

    protected abstract INumber DoGetAmountNumber();

    protected abstract void DoAddAmount(double value);

    protected abstract void DoRemoveAmount(double value);

    /// <summary>Tells those who ask how much came or went, and why: see <see cref="ResourceContextual"/>. Others follow the amount.</summary>
    protected void TriggerAmountChanged(double change)
    {
        OnAmountChanged.Invoke(this, change);
        GameServices.BroadcastService.Broadcast(new ResourceBroadcastData_Change(this, change));
    }

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        if (resourceVisualConfig != null) _resourceVisual = new(this, resourceVisualConfig);
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        _resourceVisual?.Dispose();
        _resourceVisual = null;
    }
}
