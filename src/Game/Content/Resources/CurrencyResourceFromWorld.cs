using GameFrameworkV1;
using Varrow;
using Varrow.Idle;

namespace Brackwen;

/// <summary>A currency that a world holds. Diamonds belong to the main world, wherever they are won.</summary>
public sealed partial class CurrencyResourceFromWorld : AssetResource_CurrencyAbstract
{
    public Currency currency = Currency.Gold;

    /// <summary>What a new player has.</summary>
    public double startAmount;

    private readonly BasicNumber _amount = new();
    private bool _migrated;

    public World TargetWorld => currency == Currency.Diamond ? Universe.MainWorld : World;

    protected override CurrencyType_2025 DoGetCurrencyType() => currency.ToCurrency2025();

    protected override INumber DoGetAmountNumber() => _amount;

    protected override void DoAddAmount(double value)
    {
        _amount.SetValue(_amount.Value + value);
        Tell(value);
        TriggerAmountChanged(value);
    }

    /// <summary>Can go below 0: callers ask first whether there is enough.</summary>
    protected override void DoRemoveAmount(double value)
    {
        _amount.SetValue(_amount.Value - value);
        if (!WorldStatics.SilentCurrencies) Tell(-value);
        TriggerAmountChanged(-value);
    }

    protected override void DoResume()
    {
        base.DoResume();
        TriggerAmountChanged(0);
    }

    protected override void DoReset()
    {
        base.DoReset();
        _migrated = false;
        _amount.SetValue(startAmount);
    }

    protected override void DoSave(PersistentData data)
    {
        data.Set("amount", _amount.Value);
        data.Set("migrated", _migrated);
    }

    protected override void DoLoad(PersistentData data)
    {
        double amount = data.Get("amount", startAmount);
        if (!data.Get<bool>("migrated") && !World.IsEventWorld)
        {
            double old = GetOldAmount();
            amount = Math.Max(amount, old);
            Logger.Log<CurrencyResourceFromWorld>("Migrating {0} amount from world/universe: {1}", currency, old);
        }
        _amount.SetValue(amount);
        _migrated = true;
    }

    /// <summary>What older versions left in the world's own save file.</summary>
    private double GetOldAmount()
    {
        BinaryDataStorage? storage = TargetWorld.DataStorage;
        return currency switch
        {
            Currency.Gold => storage?.Gold,
            Currency.Diamond => Math.Max(storage?.Diamond ?? 0, Settings.UniversalSettings.Diamond),
            Currency.BizPoint => storage?.BizPoint,
            Currency.Reputation => storage?.Reputation,
            Currency.VillageCoin => storage?.VillageCoin,
            _ => null,
        } ?? 0;
    }
}
