using Brackwen.OrderFeature;
using Engine;
using Varrow;

// An order of the workshop in the save file.
public sealed partial class ConstructionOrder : IDataPersistent
{
    internal const string BlueprintKey = "BlueprintID";

    private double _acceptTime, _flashPendingEndTime, _diamondRewardRaw, _baseEarning = 1, _cashMult = 1;
    private float _resourceOfferDraw = GameRandom.Value;

    string IDataPersistent.Key => $"ConstructionOrder_{GUID}";

    /// <summary>What a new order pays depends on the factory of today.</summary>
    internal void Draw()
    {
        _baseEarning = manager.World?.GetTimeTravelEarning() ?? 0;
        _cashMult = manager.orders.orderCashMultRange.Rnd;
        DrawDiamonds();
    }

    public void SavePersistentData(PersistentData data)
    {
        data.Set(BlueprintKey, Blueprint.ID);
        data.Set(nameof(GUID), GUID);
        data.Set(nameof(IsAccepted), IsAccepted);
        data.Set(nameof(IsRejected), IsRejected);
        data.Set(nameof(IsCanceled), IsCanceled);
        data.Set(nameof(IsCompleted), IsCompleted);
        data.Set(nameof(IsClaimed), IsClaimed);
        data.Set("AcceptTime", _acceptTime);
        data.Set(nameof(InitialDurationMult), InitialDurationMult);
        data.Set("CustomerID", Customer?.guid);
        data.Set("CashMult", _cashMult);
        data.Set("BaseEarning", _baseEarning);
        data.Set("DiamondRewardRaw", _diamondRewardRaw);
        data.Set(nameof(IsFlash), IsFlash);
        data.Set(nameof(IsFlashTimeUp), IsFlashTimeUp);
        data.Set(nameof(HasSeenFlash), HasSeenFlash);
        data.Set("FlashPendingEndTime", _flashPendingEndTime);
        data.Set(nameof(OverrideFlashTimeLimit), OverrideFlashTimeLimit ?? 0);
        data.Set("NonFlashResourceOfferChance", _resourceOfferDraw);
        data.Store(nameof(CustomRewardHandler), CustomRewardHandler);
    }

    public void LoadPersistentData(PersistentData data)
    {
        GUID = data.Get<string?>(nameof(GUID)) ?? GUID;
        IsAccepted = data.Get<bool>(nameof(IsAccepted));
        IsRejected = data.Get<bool>(nameof(IsRejected));
        IsCanceled = data.Get<bool>(nameof(IsCanceled));
        IsCompleted = data.Get<bool>(nameof(IsCompleted));
        IsClaimed = data.Get<bool>(nameof(IsClaimed));
        _acceptTime = WorkshopTimes.Read(data, "AcceptTime");
        InitialDurationMult = data.Get<double>(nameof(InitialDurationMult)) is > 0 and double multiplier ? multiplier : 1;
        Customer = CustomerConfig.Instance.FindCustomer(data.Get<string?>("CustomerID"), fallback: true);
        _cashMult = data.Get("CashMult", 1d);
        _baseEarning = data.Get("BaseEarning", 1d);
        _diamondRewardRaw = data.Get<double>("DiamondRewardRaw");
        IsFlash = data.Get<bool>(nameof(IsFlash));
        IsFlashTimeUp = data.Get<bool>(nameof(IsFlashTimeUp));
        HasSeenFlash = data.Get<bool>(nameof(HasSeenFlash));
        _flashPendingEndTime = WorkshopTimes.Read(data, "FlashPendingEndTime");
        OverrideFlashTimeLimit = data.Get<double>(nameof(OverrideFlashTimeLimit)) is > 0 and double limit ? limit : null;
        _resourceOfferDraw = data.Get("NonFlashResourceOfferChance", _resourceOfferDraw);
        data.Load(nameof(CustomRewardHandler), CustomRewardHandler);
    }
}
