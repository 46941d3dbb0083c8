using Varrow;
using Varrow.Idle;

/// <summary>What owned products change for as long as they are owned.</summary>
public sealed class StoreParameters : Parameters
{
    /// <summary>Acts on parameters while its product is owned.</summary>
    public sealed class ProductParamActivator : Varrow.Idle.Activator
    {
        public string productId = "";
    }

    /// <summary>Takes a parameter's value from the catalogue.</summary>
    public sealed class BonusParameterAssigner
    {
        public string productId = "";
        public Inventory.BonusType bonusType;
        public ParameterSelector dst = new();
    }

    public List<BonusParameterAssigner> autoAssigns = [];
    public List<ProductParamActivator> purchaseActivators = [];

    public StoreParameters()
    {
        foreach (string key in Effects) Number(key);
        OfflinePlus = Sum("OfflinePlus");
        TpmAdFree = Sum("TpmAdFree");
        Sum("MembershipAdFree");
        GoldMultiplier = Product("GoldMultiplier");
        X2Gold = Number("x2Gold");
        OfflineMult = Add(new OneSumEvaluator("OfflineMult"));
        OrderValueMult = Add(new OneSumEvaluator("OrderValueMult"));
    }

    public IParameter TpmAdFree { get; }

    /// <summary>Seconds more that are paid for the time away.</summary>
    public IParameter OfflinePlus { get; }

    public IParameter OfflineMult { get; }

    public IParameter GoldMultiplier { get; }

    public IParameter X2Gold { get; }

    public IParameter OrderValueMult { get; }

    /// <summary>One for each effect of a product.</summary>
    private static IReadOnlyList<string> Effects =>
    [
        "ads_free_reg-offline-mult", "vip_member_2-ad-free", "VipInvester", "10hOfflinePlus", "starter_big_cheap-offline-plus",
        "starter_big_medium-offline-plus", "starter_big_large-offline-plus", "starter_big_cheap_reg-offline-plus",
        "starter_big_medium_reg-offline-plus", "ads_free-ad-free", "starter_big_large_reg-offline-plus", "vip_member_2-offline-mult",
        "ads_free-offline-mult", "vip_member_1-order-value-mult", "vip_member_2-order-value-mult", "ads_free-order-value-mult",
        "ads_free_reg-order-value-mult", "vip_member_1-ad-free", "vip_member_1-offline-mult", "ads_free_reg-ad-free",
    ];

    public void Activate(string productId) => Activate(productId, true);

    public void Deactivate(string productId) => Activate(productId, false);

    protected override void Setup()
    {
        base.Setup();
        foreach (BonusParameterAssigner assigner in autoAssigns) Assign(assigner);
    }

    private void Activate(string productId, bool active)
    {
        foreach (ProductParamActivator activator in purchaseActivators)
            if (activator.productId == productId) activator.Activate(active);
    }

    private static void Assign(BonusParameterAssigner assigner)
    {
        if (Inventory.Instance.Find(assigner.productId)?.BonusByType(assigner.bonusType) is not { } bonus)
            Logger.Error<StoreParameters>("No bonus {0} in {1}", assigner.bonusType, assigner.productId);
        else if (assigner.dst.Value is not { } parameter)
            Logger.Error<StoreParameters>("No parameter");
        else
            parameter.Value = bonus.amount;
    }
}
