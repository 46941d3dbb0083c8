using Engine;
using GameFrameworkV1;

namespace Brackwen;

/// <summary>A resource that is a content.</summary>
[DeclaredOnly]
public abstract class AssetResource_Abstract : AssetContent, IResource
{
    public event Action<IResource, double>? OnAmountChanged { add { } remove { } }

    public INumber Amount => DoGetAmountNumber();

    public void AddAmount(double value) { }

    public void RemoveAmount(double value) { }

    protected abstract INumber DoGetAmountNumber();

    protected abstract void DoAddAmount(double value);

    protected abstract void DoRemoveAmount(double value);
}
