using Engine;
using GameFrameworkV1;
using OstrelExtra.Composition;

namespace DynamicBonuses;

/// <summary>A bonus that needs nobody who gives it. It is there while a condition holds.</summary>
public sealed class BonusActivatorSO : AssetContentSaveless
{
    [Needed] public BonusEndpoint bonusEndpoint = null!;

    /// <summary>The bonus counts while this is true; always, if left out.</summary>
    public BoolCSO? condition;

    public SimpleBonusSourceConfig? bonusSource;
    public List<BonusExtraSO> bonusExtraSOs = [];

    /// <summary>The bonus itself, in place of one made of the values below.</summary>
    public IBonus? bonusSO;

    public DoubleCSO? bonusValueCSO;

    /// <summary>Used if no other value is named.</summary>
    public double bonusValue;

    private INumber _bonusValue = null!;
    private IBonus _bonus = null!;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        IBonusSource source = bonusSource ?? (IBonusSource)new SimpleBonusSource($"BonusActivator#{Name}", this);
        _bonusValue = (INumber?)bonusValueCSO ?? ConstantNumber.Get(bonusValue);
        _bonus = bonusSO ?? new BonusByNumber(bonusEndpoint, source, _bonusValue, [.. bonusExtraSOs]);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(condition, OnConditionChanged);
        _bonus.Give(condition?.Value ?? true);
    }

    protected override void DoPause()
    {
        base.DoPause();
        _bonus.Give(false);
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        if (bonusSO == null) (_bonus as IDisposable)?.Dispose();
        _bonusValue.Dispose();
    }

    private void OnConditionChanged() => _bonus.Give(condition!.Value);
}
