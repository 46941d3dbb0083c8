using KZRA.Core.MVC;

namespace Varrow.Idle;

/// <summary>Whatever it shows itself, the view in it shows the world that the player sees at that moment.</summary>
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
