using Brackwen.MachineFeatureV2;
using DynamicBonuses;
using Engine;
using GameFrameworkV1;

namespace OstrelExtra.Composition;

/// <summary>Makes a machine earn more by a value that has levels.</summary>
public sealed class MachineIncomeParam : ComposedSO
{
    [Needed] public LeveledDoubleCSO value = null!;
    [Needed] public MachineDataCSO machine = null!;

    /// <summary>Where the player learns that it comes from.</summary>
    public AuthoredAsset? bonusSourceObject;

    private readonly BasicNumber _value = new(), _nextValue = new();
    private readonly BasicBool _hasNextValue = new();
    private BonusByNumber? _bonus;

    public IMachineData_2025 Machine => machine;

    protected override void DoResume()
    {
        base.DoResume();
        if (_bonus == null && machine.BonusesModule.BonusEndpoint_Income is { } income)
            _bonus = new(income, new SimpleBonusSource(bonusSourceObject?.Name ?? "", bonusSourceObject), _value,
                new BonusExtra_NextBonusValueProvider(_nextValue, _hasNextValue));
        Listen(value, Refresh);
        Refresh();
        _bonus?.Give(true);
        EndWith(() => _bonus?.Give(false));
    }

    protected override void DoShutdown()
    {
        base.DoShutdown();
        _bonus?.Dispose();
        _bonus = null;
    }

    private void Refresh()
    {
        // It may be asked before the value itself has begun.
        _value.SetValue(value.GetOffsetLevelValue(0));
        _hasNextValue.SetValue(!value.GetIsMaxedLevel());
        _nextValue.SetValue(value.GetOffsetLevelValue(_hasNextValue.Value ? 1 : 0));
    }
}
