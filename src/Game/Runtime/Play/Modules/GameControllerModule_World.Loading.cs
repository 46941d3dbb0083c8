using Engine;
using KZRA.Core.Poolings;
using KZRA.Supports.AssetSupply;
using OstrelExtra.Pooling;
using Varrow;
using Varrow.Idle;

namespace Brackwen;

// Between two worlds nothing of the first may stay.
public sealed partial class GameControllerModule_World
{
    /// <summary>Real seconds that a transition waits for what is still being loaded.</summary>
    private const double SupplyTimeout = 5;

    private static Task LoadAssets(World world) => world.AssetManager is not { } assets ? Task.CompletedTask : Task.WhenAll(
        CallbackTask.Start(done => assets.Load(null, done)), CallbackTask.Start(assets.WarmUpSupplies));

    private static void ClearAllUI()
    {
        PopupController.CloseAll();
        OfflinePopupController.Instance?.Container.DismissAllPopups();
        OfferPopupController.Instance?.Container.DismissAllPopups();
        SheetController.Instance?.Dismiss(false);
        PopupQueuer.Instance.ClearAll();
        GlobalPrioritizedActionQueue.OfferPopupTrigger.RejectAll();
    }

    private static void ClearGameplayResources()
    {
        FXController.Current?.ClearAll();
        PlaySoundLimiter.Instance.ClearAll();
        ObjectPool[] pools = [.. ObjectPooling.Pools, .. Pooling.Pools];
        foreach (ObjectPool pool in pools.Where(static pool => pool.Exists() && !pool.Prefab.Exists()))
        {
            Logger.Log<GameControllerModule_World>("Removed pool {0} for its missing template", pool.Name);
            pool.Object.DestroyNow();
        }
        foreach (SupplyBundle bundle in AssetSupplyProjectSettings.Instance.System.AllBundles)
            foreach (SupplyEntry entry in bundle.GetAllEntries())
                if (!entry.LoadOnActivate) entry.Unload();
    }

    /// <summary>Waits for all assets. What was just made asks for its own in this frame, so the wait begins with the next one.</summary>
    private async Task SuppliesAreThere()
    {
        await MainThread.NextFrame(_end.Token);
        await MainThread.Until(static () => AssetSupplySystemStatics.LoadingCounter_Fast == 0, _end.Token);
    }

    private async Task SuppliesHaveSettled()
    {
        if (!await MainThread.Until(static () => AssetSupplySystemStatics.LoadingCounter_Fast == 0, SupplyTimeout, _end.Token))
            Logger.Error<GameControllerModule_World>("Supply timeout too long.");
    }
}
