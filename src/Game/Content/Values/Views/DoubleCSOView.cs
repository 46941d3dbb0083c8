using KZRA.Core.MVC;

namespace OstrelExtra.Composition;

public sealed class DoubleCSOView : ValueCSOView<DoubleCSO>
{
    public double Value => Data?.Value ?? 0;
}

public sealed class DoubleCSOView2 : ValueCSOView2<DoubleCSO>
{
    public double Value => Data?.Value ?? 0;

    /// <summary>For those who divide by it or multiply with it.</summary>
    public double SecureValue => Data?.Value ?? 1;
}

/// <summary>Gives a view its number.</summary>
public sealed class DoubleCSOView2Injector : SimpleInjectorView<DoubleCSO, DoubleCSOView2>;
