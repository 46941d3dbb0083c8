using Varrow;

namespace Brackwen.OrderFeature;

// An order in the save file. The keys stay as they are.
public sealed partial class Order : IDataPersistent2
{
    private const string ProductKey = "product", CustomerKey = "customerID", TargetKey = "OrderTarget", CustomTypeKey = "CustomType",
        PiecesKey = "BlueprintPieceCount", AcceptedAtKey = "AcceptedTimestamp", ResourcesKey = "ResourceRewards";

    public void SavePersistentData(PersistentData data)
    {
        data.Set(nameof(guid), guid);
        data.Set(ProductKey, product?.accessKey);
        data.Set(CustomerKey, _customer?.guid);
        data.Set(nameof(difficulty), (int)difficulty);
        data.Set(nameof(quantity), (int)quantity);
        data.Set(nameof(quality), (int)quality);
        data.Set(nameof(amount), amount);
        data.Set(nameof(fulfilledAmount), fulfilledAmount);
        data.Set(nameof(baseValue), baseValue);
        data.Set(nameof(valueMult), valueMult);
        data.SetOrOmit(nameof(isGoodDeal), isGoodDeal, false);
        data.SetOrOmit(nameof(isSpecial), isSpecial, false);
        data.SetOrOmit(nameof(isAccepted), isAccepted, false);
        data.SetOrOmit(nameof(isRejected), isRejected, false);
        data.SetOrOmit(nameof(isVIPAccepted), isVIPAccepted, false);
        data.SetOrOmit(nameof(isClaimed), isClaimed, false);
        data.SetOrOmit(nameof(isCanceled), isCanceled, false);
        data.SetOrOmit(nameof(isAuto), isAuto, false);
        data.SetOrOmit(nameof(isForNewGoods), isForNewGoods, false);
        data.Set(TargetKey, (int)orderTarget);
        data.Set(CustomTypeKey, (int)customType);
        data.Set(PiecesKey, blueprintPieceCount);
        data.Set(AcceptedAtKey, acceptedTimestamp);
        data.SetOrOmit(nameof(OverrideBizPoints), OverrideBizPoints ?? -1, -1);
        PersistentDataHelper.SaveResourceList(data, ResourcesKey, resourceRewards);
        data.Store(nameof(CustomRewardsHandler), CustomRewardsHandler);
    }

    /// <summary>The manager must be known: the product is one of its world's.</summary>
    public void LoadPersistentData(PersistentData data)
    {
        guid = data.Get<string?>(nameof(guid)) ?? "";
        product = data.Get<string?>(ProductKey) is { } key ? Manager?.World?.PackageMappingResources?.FindMapping(key) : null;
        Customer = CustomerConfig.Instance.FindCustomer(data.Get<string?>(CustomerKey), fallback: true);
        quantity = data.Get<QuantityType>(nameof(quantity));
        difficulty = data.Get<OrderDifficulty>(nameof(difficulty));
        quality = data.Get<QualityType>(nameof(quality));
        amount = data.Get<int>(nameof(amount));
        fulfilledAmount = data.Get<int>(nameof(fulfilledAmount));
        baseValue = data.Get<double>(nameof(baseValue));
        valueMult = data.Get<double>(nameof(valueMult));
        isGoodDeal = data.Get<bool>(nameof(isGoodDeal));
        isSpecial = data.Get<bool>(nameof(isSpecial));
        isAccepted = data.Get<bool>(nameof(isAccepted));
        isRejected = data.Get<bool>(nameof(isRejected));
        isVIPAccepted = data.Get<bool>(nameof(isVIPAccepted));
        isClaimed = data.Get<bool>(nameof(isClaimed));
        isCanceled = data.Get<bool>(nameof(isCanceled));
        isAuto = data.Get<bool>(nameof(isAuto));
        isForNewGoods = data.Get<bool>(nameof(isForNewGoods));
        orderTarget = data.Get<OrderTarget>(TargetKey);
        customType = data.Get<CustomOrderType>(CustomTypeKey);
        blueprintPieceCount = data.Get<int>(PiecesKey);
        acceptedTimestamp = data.GetMoment(AcceptedAtKey);
        OverrideBizPoints = data.Get(nameof(OverrideBizPoints), -1) is >= 0 and int points ? points : null;
        PersistentDataHelper.LoadResourceList(data, ResourcesKey, out resourceRewards);
        data.Load(nameof(CustomRewardsHandler), CustomRewardsHandler);
    }
}
