using GameFrameworkV1;
using KZRA.Core.CallbackLists;

namespace Brackwen;

/// <summary>A resource that a feature makes while the game runs. It never falls below 0.</summary>
public sealed class RuntimeResource(IContentFunctioningContext context, IResourceVisual? resourceVisual)
    : RuntimeContent(context), IResource
{
    private readonly BasicNumber _amount = new();

    public CallbackList<IResource, double> OnAmountChanged { get; set; } = new();

    public INumber Amount => _amount;

    public IResourceVisual? ResourceVisual => resourceVisual;

    public void AddAmount(double value) => Change(_amount.Value + value);

    public void RemoveAmount(double value) => Change(Math.Max(0, _amount.Value - value));

    /// <summary>Sets the amount and tells only those who follow the number.</summary>
    public void SilentSetAmount(double newAmount) => _amount.SetValue(newAmount);

    private void Change(double newAmount)
    {
        double change = newAmount - _amount.Value;
        _amount.SetValue(newAmount);
        OnAmountChanged.Invoke(this, change);
    }
}
