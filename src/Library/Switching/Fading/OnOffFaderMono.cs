using Engine;
using OstrelExtra;
using Varrow;

namespace KZRA.Core;

/// <summary>
/// A number between off and on, 0 to 1, that fades to whichever is wanted. Events and bindings follow it.
/// </summary>
public sealed class OnOffFaderMono : ADataProvider, IUpdatee
{
    private static readonly string[] Filters = ["default", "dynami"];

    public float startFactor = 1;

    /// <summary>The first change after it is switched on comes at once.</summary>
    public bool allowSnapAfterEnable;

    /// <summary>How much it fades in a second, where 1 is all the way.</summary>
    public float fadeSpeed = 1;

    public DesignerEvent<float> onFactor = new();

    private bool _hasInit, _shouldSnapNext;
    private float _targetFactor;

    public override IReadOnlyList<string> BindingFilters => Filters;

    public float Factor { get; private set; }

    public float TargetFactor { get => _targetFactor; set => SetTargetFactor(value); }

    public bool TargetOn { get => _targetFactor >= 1; set => SetTargetFactor(value ? 1 : 0); }

    public bool IsFullyOn => Factor >= 1;
    public bool IsFullyOff => Factor <= 0;
    public bool IsNotFullyOn => !IsFullyOn;
    public bool IsNotFullyOff => !IsFullyOff;

    public void SetTargetFactor(float factor)
    {
        TryInit();
        if (_shouldSnapNext)
        {
            _shouldSnapNext = false;
            SnapTo(factor);
            return;
        }
        if (factor == _targetFactor) return;
        _targetFactor = factor;
        TryRegisterUpdate();
        TriggerFactor();
    }

    /// <summary>Changes at once.</summary>
    public void SnapTo(float f)
    {
        TryInit();
        if (f == _targetFactor && f == Factor) return;
        Factor = _targetFactor = f;
        TriggerFactor();
    }

    void IUpdatee.DoUpdate(float dt, UpdateType updateType, bool realtime)
    {
        if (Factor == _targetFactor)
        {
            Updater.Unregister(this);
            return;
        }
        if (_shouldSnapNext)
        {
            _shouldSnapNext = false;
            SnapTo(_targetFactor);
            return;
        }
        float way = _targetFactor - Factor, step = fadeSpeed * dt;
        if (step == 0) return;
        Factor = MathF.Abs(way) <= step ? _targetFactor : Factor + MathF.CopySign(step, way);
        TriggerFactor();
    }

    protected override void OnCreated() => TryInit();

    protected override void OnEnabled()
    {
        _shouldSnapNext |= allowSnapAfterEnable;
        TryRegisterUpdate();
    }

    protected override void OnDisabled() => Updater.Unregister(this);

    private void TryInit()
    {
        if (_hasInit) return;
        _hasInit = true;
        Factor = _targetFactor = startFactor;
        TriggerFactor();
    }

    private void TryRegisterUpdate()
    {
        if (IsOn && Factor != _targetFactor) Updater.Register(this);
    }

    private void TriggerFactor()
    {
        onFactor.Invoke(Factor);
        TriggerChanged("dynami");
    }
}
