using Engine;

namespace OstrelExtra.Composition;

/// <summary>Shows nodes of a type that authors name, for what only hands them on.</summary>
public sealed class DynamicComposableView : ComposableView<IComposable>
{
    /// <summary>The full name of a class; any node fits if it is left out.</summary>
    public string dynamicType = "";

    public override void Setup(IComposable? data)
    {
        if (data.Exists() && !DoGetComposableDataType().IsInstanceOfType(data))
            Log.Error($"Mismatch dynamic composable view type. Need ${DoGetComposableDataType()}. Receiving ${data}", this);
        base.Setup(data!);
    }

    protected override Type DoGetComposableDataType() => IComposableUtils.FindTypeByName(dynamicType) ?? base.DoGetComposableDataType();
}
