using KZRA.Core.MVC;
using KZRA.Core.Reflection;

namespace GameFrameworkV1;

/// <summary>Shows a value and follows it.</summary>
public abstract class ReactiveView<T> : View<T> where T : IReactive
{
    protected override void Follow(T data) => Listen(data, TriggerChanged_Dynamic);
}

public sealed class INumberView : ReactiveView<INumber>
{
    public double Value => Data?.Value ?? 0;
}

public sealed class IBoolView : ReactiveView<IBool>, IValueProvider<bool>
{
    public bool Value => Data?.Value ?? false;

    public bool GetValue() => Value;
}
