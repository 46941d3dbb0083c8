using KZRA.Core;
using KZRA.Core.MVC;
using Varrow;

namespace OstrelExtra.Composition;

/// <summary>Lets a popup know whether it lies on top.</summary>
public sealed class GamePopupCSOView : ComposedSOView<GamePopupCSO>
{
    private Popup? _popup;

    public Popup? Popup => this.AutoGetParentAndCache(ref _popup, includeInactive: true);

    public bool IsTopPopupLocally => Popup != null && Composable?.IsTopPopupLocally(Popup) == true;

    public bool IsTopPopupGlobally => Popup != null && Composable?.IsTopPopupGlobally(Popup) == true;

    protected override void DoOnSetup()
    {
        base.DoOnSetup();
        Listen(Composable?.OnGamePopupChanged, TriggerChangedAll);
    }
}

public sealed class GamePopupCSOViewInjector : SimpleInjector<GamePopupCSO, GamePopupCSOView>
{
    private GamePopupCSOViewInjector() => injectOnEnable = true;

    protected override GamePopupCSO? Data => GamePopupCSO.Instance;
}
