using KZRA.Core.MVC;
using Varrow;
using Varrow.Idle;

/// <summary>The button beside the reputation that leads to where more of it comes from: the workshop.</summary>
public sealed class CurrencyHeaderReputation : View<World>
{
    /// <summary>The factory level from which on the button is there. The workshop itself can be there sooner.</summary>
    private const int FirstLevel = 2;

    public bool ShowAdd => Data is { IsMainWorld: true, PrestigeIndex: >= FirstLevel }
        && GameplayVariables.Instance.GetCurrentCameraMode() == CameraMode.World;

    /// <summary>The reputation that the next factory level takes; 0 if there is none.</summary>
    public double NextLevelCost => Data?.NextPrestigeInfo?.GetCost(Currency.Reputation) ?? 0;

    /// <summary>Stands behind the amount: " / 900".</summary>
    public string NextLevelText => NextLevelCost > 0 ? string.Format(" / {0:0.#}", new NumberDisplay(NextLevelCost)) : "";

    public void OnPressed()
    {
        if (!ShowAdd || Data!.ConstructionManager is not { } workshop) return;
        if (workshop.SiteModule is { IsSiteBuilt: false, Site: { } site }) ShowOnce<ConstructionSitePopup>(site);
        else ShowOnce<ConstructionMainPopup>(workshop);
    }

    protected override void Follow(World data)
    {
        Listen(data.OnPrestiged, TriggerChanged_Dynamic);
        Listen(GameplayVariables.Instance.CameraModeRef.OnTargetObjectChanged, TriggerChanged_Dynamic);
    }

    private static void ShowOnce<T>(object data) where T : Popup
    {
        if (PopupController.Instance is { } popups && popups.Container.Current is not T) popups.Show<T>(data: data);
    }
}
