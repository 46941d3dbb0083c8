using Brackwen.MachineFeatureV2;
using Brackwen.SellingFeature;
using Brackwen.TransportFeature;
using GameFrameworkV1;
using OstrelExtra;
using OstrelExtra.Composition;

namespace Varrow.Idle;

/// <summary>
/// What comes in in a minute, from machines and from customers: what the machines could pay, times what really came of late for each coin of
/// that. So it rises with every purchase, but neither falls between two orders nor after the player was away.
/// </summary>
public sealed class FactoryIncomeCSO : DoubleCSO
{
    private const float Interval = 1;

    /// <summary>In seconds. After so long without a customer, none counts.</summary>
    private const double Remembered = 300;

    [Reset] private double _came, _possible, _seconds;
    [Saved("factor")] private double _factor = 1;

    public override double Value => Machines.GetBestIncomePerMinute() * _factor;

    protected override IEnumerable<IReactive?> LiveSources => Machines.AllMachines.Select(static machine => machine.ParametersModule.ProcessEarning);

    private IMachineSystem Machines => World!.ContentReferencing!.MachineSystem!;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(Updater.Every(Interval), Measure);
        if (World!.ContentReferencing!.SellingOrderHandler is { } seller) Listen(seller.OnOrderCashReceived, OnSold);
        InvokeValueChanged();
    }

    private void Measure()
    {
        if (!World!.Activated) return;
        _came += Machines.GetIncomePerMinute() / 60 * Interval;
        _possible += Machines.GetBestIncomePerMinute() / 60 * Interval;
        _seconds += Interval;
        if (_seconds >= Remembered) Settle();
    }

    private void OnSold(ISellingOrderHandler seller, ITransporter2 truck, IReceivable cash)
    {
        _came += ((ResourceReceivable)cash).Amount.Value;
        Settle();
    }

    private void Settle()
    {
        if (_possible > 0) _factor += (_came / _possible - _factor) * Math.Min(1, _seconds / Remembered);
        (_came, _possible, _seconds) = (0, 0, 0);
        InvokeValueChanged();
    }
}
