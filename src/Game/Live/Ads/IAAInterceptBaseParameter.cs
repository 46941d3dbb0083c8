using IAAConfig;
using Varrow.Idle;

/// <summary>A parameter whose value an interceptor may replace.</summary>
public sealed class IAAInterceptBaseParameter(string name, double value) : AbstractParameter(name, value)
{
    private IAAConfigInterceptorSO? _interceptor;

    public override double Value
    {
        get => _interceptor?.InterceptValue(value) ?? value;
        set
        {
            this.value = value;
            InvokeValueChanged();
        }
    }

    public void SetIAAInterceptor(IAAConfigInterceptorSO interceptor)
    {
        _interceptor?.InterceptConditionChangedEvent -= InvokeValueChanged;
        _interceptor = interceptor;
        _interceptor.InterceptConditionChangedEvent += InvokeValueChanged;
        InvokeValueChanged();
    }
}
