using KZRA.Core.MVC;

namespace Varrow.Idle;

/// <summary>Gives another view the world that the player sees at that moment, whatever this view shows.</summary>
public sealed class CurrentWorldInjectorView2 : View<object>
{
    public View? view;

    protected override void OnSetup()
    {
        base.OnSetup();
        view?.SetupGeneric(World.Shown);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        view?.TearDown();
    }
}
