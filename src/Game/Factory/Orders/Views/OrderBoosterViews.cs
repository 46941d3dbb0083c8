using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.OrderFeature;

/// <summary>What makes new orders come sooner just now.</summary>
public sealed class IOrderBoosterModuleView : View<IOrderBoosterModule>
{
    public IBool? IsFlashSalesActivated => Data?.IsFlashSalesActivated;

    public INumber? InstantOrderingCount => Data?.InstantOrderingCount;

    public IReadOnlyList<IOrderBoosterDisplayItem>? BoosterDisplayItems => Data?.BoosterDisplayItems;
}

/// <summary>Names the templates of boosters for whoever shows them.</summary>
public sealed class IOrderBoosterDisplayItemListView_SpawnDatas : View<IReadOnlyList<IOrderBoosterDisplayItem>>
{
    public OrderBoosterItemViewType viewType;

    public IReadOnlyList<SuppliedViewData> SpawnDatas { get; private set; } = [];

    protected override void OnSetup()
    {
        base.OnSetup();
        SpawnDatas = [.. (Data ?? []).Where(item => item.GetItemView(viewType) != null)
            .Select(item => new SuppliedViewData(item.GetItemData(), item.GetItemView(viewType)!))];
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        SpawnDatas = [];
    }
}
