using Varrow;

namespace Brackwen.OrderFeature;

// An order in the save file. The keys stay as they are.
public sealed partial class Order : IDataPersistent2
{
    private const string ProductKey = "product", CustomerKey = "customerID", ResourcesKey = "ResourceRewards";

    public void SavePersistentData(PersistentData data)
    {
        _state.Save(this, data);
        data.Set(ProductKey, product?.AccessKey);
        data.Set(CustomerKey, _customer?.guid);
        data.SetOrOmit(nameof(OverrideBizPoints), OverrideBizPoints ?? -1, -1);
        PersistentDataHelper.SaveResourceList(data, ResourcesKey, resourceRewards);
        data.Store(nameof(CustomRewardsHandler), CustomRewardsHandler);
    }

    /// <summary>The manager must be known: the product is one of its world's.</summary>
    public void LoadPersistentData(PersistentData data)
    {
        _state.Load(this, data);
        product = data.Get<string?>(ProductKey) is { } key ? Manager.World.PackageMappingResources.FindMapping(key) : null;
        Customer = CustomerConfig.Instance.FindCustomer(data.Get<string?>(CustomerKey), fallback: true);
        OverrideBizPoints = data.Get(nameof(OverrideBizPoints), -1) is >= 0 and int points ? points : null;
        PersistentDataHelper.LoadResourceList(data, ResourcesKey, out resourceRewards);
        data.Load(nameof(CustomRewardsHandler), CustomRewardsHandler);
    }
}
