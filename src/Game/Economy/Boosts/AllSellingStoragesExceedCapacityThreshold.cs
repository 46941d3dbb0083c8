using Brackwen.StorageFeature;
using OstrelExtra.Composition;
using Varrow.Idle;

/// <summary>Met when the stores for customers are full enough for a rush hour to pay.</summary>
public sealed class AllSellingStoragesExceedCapacityThreshold : AGameStateCSO
{
    /// <summary>Knows what the storages hold together, if they share it.</summary>
    public Storage2CapacityController? capacityController;

    private IReadOnlyList<IStorage2> Storages => World.GetSellableStorages();

    protected override bool Calculate()
    {
        double filled = Storages.Sum(static storage => storage.FilledVolume);
        double capacity = capacityController?.MaxCapacityNumber.Value ?? Storages.Sum(static storage => storage.MaxVolume);
        return filled > 0 && filled >= capacity * (World.PowerUpManager?.VideoFlashSales?.Threshold ?? 0.5);
    }

    protected override void Follow()
    {
        foreach (IStorage2 storage in Storages)
        {
            Listen(storage.OnPackagesChanged, Refresh);
            Listen(storage.OnCapacityChanged, Refresh);
        }
        Listen(capacityController?.MaxCapacityNumber, Refresh);
    }
}
