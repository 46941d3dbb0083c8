using Engine;
using OstrelExtra;

/// <summary>Explains something when its button is pressed.</summary>
public sealed class InfoPanelCSOCaller : SceneComponent
{
    public AInfoPanelCSO? infoPanel;
    public RectPivot pivot = RectPivot.Center;

    public void Call() => Call(infoPanel, null);

    public void Call(AInfoPanelCSO? infoPanelCso, object? data)
    {
        if (infoPanelCso != null) InfoPanelUI.Instance?.ShowInfoPanel(UiRect!, infoPanelCso, data, pivot);
    }
}
