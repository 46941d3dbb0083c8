using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

public sealed class OrderBoosterModule : AssetContent, IOrderBoosterModule
{
    public List<BoosterDisplayItem> boosterDisplayItems = [];

    [Saved("InstantOrderingCount")] private readonly BasicNumber _instantOrderingCount = new();
    private readonly BasicBool _isFlashSaleActivated = new();

    public IBool IsFlashSalesActivated => _isFlashSaleActivated;

    public INumber InstantOrderingCount => _instantOrderingCount;

    public IReadOnlyList<IOrderBoosterDisplayItem> BoosterDisplayItems => boosterDisplayItems;

    private PowerUp? FlashSale => World.PowerUpManager?.VideoFlashSales;

    public void AddInstantOrdering(int count) => _instantOrderingCount.SetValue(Math.Max(0, _instantOrderingCount.Value + count));

    public void ConsumeInstantOrdering() => AddInstantOrdering(-1);

    protected override void DoResume()
    {
        base.DoResume();
        if (FlashSale is not { } flashSale) return;
        Listen(flashSale.OnActivatedChanged, OnFlashSale);
        OnFlashSale(flashSale);
    }

    private void OnFlashSale(PowerUp flashSale) => _isFlashSaleActivated.SetValue(flashSale.Activated);

    public sealed class BoosterDisplayItem : IOrderBoosterDisplayItem
    {
        /// <summary>What is shown, and by which view.</summary>
        public AssetContent? itemData;

        public SupplySelector<View> itemViewDefault = new();

        public object? GetItemData() => itemData;

        public ISupplySelector<View> GetItemView(OrderBoosterItemViewType viewType) => itemViewDefault;
    }
}
