using Engine;
using OstrelExtra.Composition;
using Varrow;
using Varrow.Idle;

namespace Brackwen.OrderFeature;

/// <summary>Seconds between two offers in the world where the player is; none during a flash sale.</summary>
public sealed class SawmillOrderCooldownCSO : DoubleCSO
{
    [Needed] public BoolCSO isFlashSalePlaying = null!;

    private double _currentValue;
    private OrderParameters? _followed;

    public override double Value => _currentValue;

    protected override bool DoHasPersistentData => false;

    protected override void DoReset()
    {
        base.DoReset();
        _currentValue = 0;
    }

    protected override void DoResume()
    {
        base.DoResume();
        _followed = GameplayVariables.Instance.GetActiveWorld()?.OrderManager?.OrderParameters;
        UpdateCooldown();
        isFlashSalePlaying.OnValueChanged += OnFlashSale;
        foreach (IParameter parameter in Parameters) parameter.Changed += OnParameter;
    }

    protected override void DoPause()
    {
        base.DoPause();
        isFlashSalePlaying.OnValueChanged -= OnFlashSale;
        foreach (IParameter parameter in Parameters) parameter.Changed -= OnParameter;
    }

    private IEnumerable<IParameter> Parameters => _followed == null ? []
        : [_followed.WaitReduction, _followed.VillageBuildingWaitReduction, _followed.WaitReductionNew, _followed.WaitTimeMult];

    private void OnFlashSale(ValueCSO changed) => UpdateCooldown();

    private void OnParameter(IParameter changed) => UpdateCooldown();

    private void UpdateCooldown()
    {
        double seconds = isFlashSalePlaying.Value ? 0 : OrderManager.GetWaitTimeFinal(_followed);
        if (_currentValue == seconds) return;
        _currentValue = seconds;
        InvokeValueChanged();
    }
}
