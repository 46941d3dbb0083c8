using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

public sealed class BoolCSOView : ValueCSOView<BoolCSO>
{
    /// <summary>Stands where there is nothing to show.</summary>
    public bool defaultValue;

    public bool Value => Data?.Value ?? defaultValue;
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
