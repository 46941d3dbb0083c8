using GameFrameworkV1;
using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

/// <summary>Shows a value that is a content, and follows it.</summary>
public abstract class ValueCSOView<T> : ReactiveView<T> where T : ValueCSO;

/// <inheritdoc/>
public abstract class ValueCSOView2<T> : ValueCSOView<T> where T : ValueCSO;

public sealed class BoolCSOView : ValueCSOView<BoolCSO>
{
    /// <summary>Stands where there is nothing to show.</summary>
    public bool defaultValue;

    public bool Value => Data?.Value ?? defaultValue;
}

public sealed class DoubleCSOView : ValueCSOView<DoubleCSO>
{
    public double Value => Data?.Value ?? 0;
}

public sealed class BoolCSOView2 : ValueCSOView2<BoolCSO>
{
    public bool Value => Data?.Value ?? false;
}

/// <summary>Gives a view its flag for as long as both are on.</summary>
public sealed class BoolCSOView2Injector : SimpleInjectorView<BoolCSO, View<BoolCSO>>
{
    private BoolCSOView2Injector() => injectOnEnable = true;
}
