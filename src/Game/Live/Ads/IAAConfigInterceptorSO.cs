using Engine;

namespace IAAConfig;

/// <summary>Lets the makers change a number of the economy from afar.</summary>
[DeclaredOnly]
public class IAAConfigInterceptorSO : AuthoredAsset
{
    public event Action<IAAConfigInterceptorSO>? InterceptConditionChangedEvent { add { } remove { } }

    public virtual double InterceptValue(double value) => value;
}
