using GameFrameworkV1;
using KZRA.Core.MVC;

namespace Interactable;

public sealed class IDynamicNumberView : ReactiveView<IDynamicNumber>
{
    public double Value => Data?.Value ?? 0;

    public float Value_Float => (float)Value;

    /// <summary>The value without what stands after the point.</summary>
    public int Value_Int => (int)Value;

    public double Value_Secured => Value;
}

public sealed class IDynamicBoolView : View<IDynamicBool>
{
    public bool IsTrue => Data?.IsTrue ?? false;

    protected override void Follow(IDynamicBool data) => Listen(data, TriggerChangedAll);
}

/// <inheritdoc/>
public sealed class IDynamicBoolView_ActivateGameObjects : AObjectActivator<IDynamicBool>;
