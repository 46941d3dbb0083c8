using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace DynamicBonuses;

/// <summary>A bonus that needs nobody who gives it. It is there while a condition holds.</summary>
public sealed class BonusActivatorSO : AssetContentSaveless
{
    [Needed] public BonusEndpoint bonusEndpoint = null!;

    /// <summary>Always, without one.</summary>
    public BoolCSO? condition;

    public SimpleBonusSourceConfig? bonusSource;
    public List<BonusExtraSO> bonusExtraSOs = [];

    /// <summary>The bonus itself, in place of one made of the values below.</summary>
    public IBonus? bonusSO;

    public DoubleCSO? bonusValueCSO;

    /// <summary>Used if no other value is named.</summary>
    public double bonusValue;

    private INumber? _bonusValue;
    private IBonus _bonus = null!;

    protected override void DoReset()
    {
        base.DoReset();
        LetGo();
        IBonusSource source = bonusSource ?? (IBonusSource)new SimpleBonusSource($"BonusActivator#{Name}", this);
        _bonusValue = bonusValueCSO.Exists() ? new NumberByValueCSO(GameDomain, bonusValueCSO) : ConstantNumber.Get(bonusValue);
        _bonus = bonusSO ?? new BonusByNumber(bonusEndpoint, source, _bonusValue, [.. bonusExtraSOs]);
    }

    protected override void DoResume()
    {
        base.DoResume();
        condition.Follow(OnConditionChanged);
        Activate(condition.OrNull()?.Value ?? true);
    }

    protected override void DoPause()
    {
        base.DoPause();
        condition.Follow(OnConditionChanged, false);
        Activate(false);
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        LetGo();
    }

    private void OnConditionChanged(ValueCSO changed) => Activate(condition!.Value);

    private void Activate(bool isActive)
    {
        if (isActive == _bonus.BonusEndpoint.BonusValueCombiner.Holds(_bonus)) return;
        if (isActive) _bonus.BonusEndpoint.AddBonusEffect(_bonus);
        else _bonus.BonusEndpoint.RemoveBonusEffect(_bonus);
    }

    private void LetGo()
    {
        if (bonusSO == null) (_bonus as IDisposable)?.Dispose();
        _bonusValue?.Dispose();
        _bonusValue = null;
    }
}
