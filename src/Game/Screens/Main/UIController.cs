using Engine;
using OstrelExtra;
using Qxv.AssetManager;
using Varrow;

/// <summary>Shows the parts of the interface that belong to where the player looks from.</summary>
public sealed partial class UIController : SingletonMono<UIController>
{
    // A part can stand in several of these lists.
    public List<UiGroup> normalUIs = [];
    public List<UiGroup> firstPersonUIs = [];
    public List<UiGroup> villageUIs = [];
    public List<UiGroup> minigameUIs = [];

    /// <summary>Switched off and on when another player's data has come.</summary>
    public List<SceneObject> reloadReactivateUIs = [];

    /// <summary>Below these, pictures and the like are looked up again then.</summary>
    public List<SceneObject> reloadReprovideAssets = [];

    public CameraMode CameraMode => GameplayVariables.Instance.GetCurrentCameraMode();

    public void RefreshCanvases()
    {
        Dictionary<UiGroup, bool> shown = [];
        Gather(normalUIs, CameraMode.World);
        Gather(firstPersonUIs, CameraMode.FirstPerson);
        Gather(villageUIs, CameraMode.Village);
        Gather(minigameUIs, CameraMode.Minigame);
        foreach ((UiGroup canvas, bool on) in shown) ToggleCanvas(canvas, on);

        void Gather(List<UiGroup> canvases, CameraMode mode)
        {
            foreach (UiGroup canvas in canvases) shown[canvas] = shown.GetValueOrDefault(canvas) || mode == CameraMode;
        }
    }

    /// <summary>What is shown already begins anew.</summary>
    public void ToggleCanvas(UiGroup canvas, bool on)
    {
        canvas.Object.Active = false;
        canvas.Object.Active = on;
        canvas.Interactable = canvas.BlocksHits = on;
        canvas.Opacity = on ? 1 : 0;
    }

    protected override void OnEnabled()
    {
        this.Listen(GameplayVariables.Instance.CameraModeRef.OnTargetObjectTChanged, RefreshCanvases);
        this.Listen(GameplayStatics.OnDataAndAssetReloaded, OnReloaded);
        this.Listen(Store.Instance.Purchased, OnPurchased);
        RefreshCanvases();
    }

    private void OnReloaded()
    {
        foreach (SceneObject part in reloadReactivateUIs)
        {
            part.Active = false;
            part.Active = true;
        }
        foreach (SceneObject part in reloadReprovideAssets)
        {
            if (!part.Exists()) continue;
            foreach (AssetProvider provider in part.GetAllInChildren<AssetProvider>()) provider.ProvideAsset();
        }
    }
}
