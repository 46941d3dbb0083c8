using Engine;

namespace KZRA.Core.MVC;

/// <summary>Wires what happens to its data to something in the scene.</summary>
public sealed class ViewWithSetupTeardownAction : View<object>
{
    public DesignerEvent? onSetupEvent, onTeardownEvent;

    protected override void OnSetup()
    {
        base.OnSetup();
        onSetupEvent?.Invoke();
    }

    protected override void OnTeardown()
    {
        onTeardownEvent?.Invoke();
        base.OnTeardown();
    }
}

/// <summary>Only holds its data, for chains and bindings.</summary>
public sealed class EmptyView : View<object>;
