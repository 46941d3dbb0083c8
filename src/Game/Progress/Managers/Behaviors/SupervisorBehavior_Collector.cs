using Brackwen.Updating;
using Engine;
using GameFrameworkV1;
using KZRA.Core;
using Varrow.Idle;

namespace SupervisorV2;

/// <summary>Brings something again and again: more, or sooner, the better the manager is. The player has to take it.</summary>
public sealed class SupervisorBehavior_Collector : SupervisorBehavior, ISupervisorBehavior_Main, ISupervisorBehavior_WithEffectUnits,
    ISupervisorBehavior_WithNotification, ISupervisorBehavior_DisplayOnWorldSpace
{
    [Needed] public RewardCollector collector = null!;

    /// <summary>What the manager adds to the amount, and to the seconds from one time to the next.</summary>
    public CalculatorConfig_Common valueCalculator = new(), durationCalculator = new();
    public SupervisorEffectDetailUnitConfig valueEffectDisplayConfig = new(), durationEffectDisplayConfig = new();

    private readonly BasicBool _collectable = new();
    private SupervisorEffectDetailUnit _valueEffect = null!, _durationEffect = null!;
    private IParameter _valueParam = null!, _durationParam = null!;

    public RewardCollector Collector => collector;

    /// <summary>True when there is something to take.</summary>
    public IBool IsCollectable => _collectable;

    public IBool Notification => _collectable;

    public IEnumerable<SupervisorEffectDetailUnit> EffectDetailUnits => [_valueEffect, _durationEffect];

    private bool IsHired => Growth.Unlockable.IsUnlocked.Value;

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        _valueEffect = MakeUnit(valueCalculator, valueEffectDisplayConfig);
        _valueParam = Param("", _valueEffect.CurrentValue);
        _durationEffect = MakeUnit(durationCalculator, durationEffectDisplayConfig);
        _durationParam = Param("", _durationEffect.CurrentValue);
    }

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Growth.Unlockable.IsUnlocked, OnHired);
        Listen(collector.OnCollected, Check);
        Listen(GameServices.UpdateService.Every(UpdatePhase.Normal_1s), Check);
        Connect(IsHired);
        Check();
    }

    protected override void DoPause()
    {
        base.DoPause();
        Connect(false);
    }

    private void Connect(bool isHired)
    {
        if (collector.Parameters is not { } pace) return;
        Give(pace.AddAmount, _valueParam);
        Give(pace.AddDuration, _durationParam);

        void Give(AbstractEvaluator sum, IParameter part)
        {
            if (sum.Parameters.Contains(part) == isHired) return;
            if (isHired) sum.Add(part);
            else sum.Remove(part);
        }
    }

    private void OnHired()
    {
        Connect(IsHired);
        Check();
    }

    private void Check() => _collectable.SetValue(IsHired && collector.IsCollectable);
}
