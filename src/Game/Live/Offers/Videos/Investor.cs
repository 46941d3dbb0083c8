using Brackwen.ExecutingFeature;
using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;
using Varrow;

namespace Brackwen.RVOfferFeature;

/// <summary>A visitor who waits in the yard and leaves money if the player wants it.</summary>
public sealed class RVOffer_VipInvestor : RVOffer
{
    /// <summary>How much money the visitor leaves.</summary>
    [Needed] public DoubleCSO rewardAmount = null!;

    /// <summary>Settles how much that is.</summary>
    [Needed] public AbstractAssetExecutable setRewardAmountExecutable = null!;

    /// <summary>He comes, and he leaves in a good or in a bad mood.</summary>
    [Needed] public AbstractAssetExecutable rewardAvailableExecutable = null!, giveRewardExecutable = null!, rejectRewardExecutable = null!;

    public DoubleCSO RewardAmount => rewardAmount;

    public AbstractAssetExecutable RewardAvailableExecutable => rewardAvailableExecutable;

    public AbstractAssetExecutable GiveRewardExecutable => giveRewardExecutable;

    public AbstractAssetExecutable RejectRewardExecutable => rejectRewardExecutable;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.OnPrestiged, Leave);
    }

    /// <summary>What he has promised was worth an hour in the old factory, and would buy half of the new one.</summary>
    private void Leave()
    {
        if (isActive.Value) rejectRewardExecutable.Execute();
    }
}

/// <summary>What the machines earn in a time.</summary>
public sealed class VipInvestorCashAmountCSO : VariableDoubleCSO
{
    /// <summary>In seconds. While there is none, the amount stays as it was.</summary>
    [Needed] public DoubleCSO timeDuration = null!;

    [Saved("CashAmountValue")] private double _cashAmountValue;

    public override double Value
    {
        get
        {
            if (timeDuration.Value > 0) _cashAmountValue = timeDuration.Value * World.Statistics.GetVIPInvestorBaseIncome();
            return _cashAmountValue;
        }
    }
}

/// <summary>Pays what the investor leaves.</summary>
public sealed class RVOfferExecutable_VipInvestorReward : AbstractAssetExecutable
{
    [Needed] public AssetResource_Abstract resource = null!;
    [Needed] public DoubleCSO amount = null!;

    protected override void DoExecute()
    {
        using ResourceContextual.AllScope scope = new("rv_offer", "vip_investor");
        resource.AddAmount(amount.Value);
    }
}

public sealed class RVOffer_VipInvestorView : RVOfferView<RVOffer_VipInvestor>
{
    private const int FlyingCoins = 20;

    public DoubleCSO? RewardAmount => Data?.RewardAmount;

    public AbstractAssetExecutable? GiveRewardExecutable => Data?.GiveRewardExecutable;

    public AbstractAssetExecutable? RejectRewardExecutable => Data?.RejectRewardExecutable;

    public AbstractAssetExecutable? RewardAvailableExecutable => Data?.RewardAvailableExecutable;

    public void SpawnCashFx() => CommonUI.Current?.SpawnFlyingCash(FlyingCoins, Transform.Position);

    protected override void Open(RVOffer_VipInvestor offer)
    {
        if (offer.RewardAmount.Value <= 0) offer.setRewardAmountExecutable.Execute();
        PopupController.Open<VipInvestor2025_Popup>(offer);
    }

    protected override void Follow(RVOffer_VipInvestor data)
    {
        base.Follow(data);
        // In the yard, coins come out of his case.
        if (UiRect != null) Listen(data.GiveRewardExecutable.OnExecuted, SpawnCashFx);
    }
}

public sealed class VipInvestor2025_Popup : RVOfferPopup<RVOffer_VipInvestor>;
