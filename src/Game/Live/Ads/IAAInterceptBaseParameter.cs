using Engine;
using IAAConfig;
using Varrow.Idle;

/// <summary>Takes one value, which an interceptor may replace.</summary>
[DeclaredOnly]
public sealed class IAAInterceptBaseParameter(string name, double value) : AbstractParameter(name, value)
{
    public override double Value { get => value; set { } }

    public void SetIAAInterceptor(IAAConfigInterceptorSO interceptor) { }
}
