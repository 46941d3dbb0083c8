using KZRA.Core.MVC;

namespace Varrow.Idle;

/// <summary>Gives the view in it the world that the player sees at that moment, whatever it shows itself.</summary>
public sealed class CurrentWorldInjectorView2 : View<object>
{
    public View? view;

    protected override void OnSetup()
    {
        base.OnSetup();
        view?.SetupGeneric(GameplayVariables.Instance.GetActiveWorld());
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        view?.TearDown();
    }
}
