using Brackwen.StorageFeature;
using Brackwen.TransportFeature;
using Engine;
using KZRA.Core;
using Varrow;
using Varrow.Idle;

/// <summary>Does to the present world at once what would take a player long.</summary>
public sealed class QuickWorldwideActions : SceneComponent
{
    private readonly List<Storage2> _storages = [];
    private HashSet<IStorage2> _loads = [];

    /// <summary>Empties the storages, but not the vehicles.</summary>
    public void ClearStorages() => Clear(aboard: false);

    /// <summary>What trucks and forklifts have loaded.</summary>
    public void ClearTransporterStorages() => Clear(aboard: true);

    /// <summary>Opens a popup and closes it, over and over.</summary>
    public void TestPopup()
    {
        bool isOpen = false;
        this.KZRARepeatCall((_, _) =>
        {
            isOpen = !isOpen;
            if (isOpen) PopupController.Open<PrestigePopup>();
            else if (PopupController.Top is PrestigePopup popup) popup.Dismiss(true);
        }, interval: 1);
    }

    protected override void OnStarted()
    {
        Assets.FindAll("game", _storages);
        List<Transporter2> transporters = [];
        Assets.FindAll("game", transporters);
        _loads = [.. from transporter in transporters select transporter.Storage];
    }

    private void Clear(bool aboard)
    {
        World? world = World.Shown;
        foreach (Storage2 storage in _storages)
            if (storage.World == world && _loads.Contains(storage) == aboard) storage.ClearAndDestroyPackages();
    }
}
