using Brackwen.MachineFeatureV2;
using Engine;
using GameFrameworkV1;
using OstrelExtra;

namespace Brackwen.StatisticsFeature;

/// <summary>
/// What work brings in a minute: machines, people in the forest and customers pay. It rises with every purchase, and follows what really
/// comes. What is won, found or bought does not count.
/// </summary>
public sealed class WorkIncomeCSO : OstrelExtra.Composition.DoubleCSO
{
    private const float Interval = 1;

    /// <summary>In seconds. Customers pay for a whole load at once, so a shorter time says little.</summary>
    private const double Span = 300;

    /// <summary>In seconds. Weighs as much as what is taken for true before anything was measured.</summary>
    private const double Trial = 20;

    /// <summary>In seconds. Until vehicles and machines are in step again after a start, what was true last time says more.</summary>
    private const double Settling = 60;

    /// <summary>Smaller changes are not worth a restless number.</summary>
    private const double Noticeable = 0.1;

    /// <summary>What work has really paid, divided by what the machines could pay if they never waited.</summary>
    [Saved("times")] private double _times = 1;

    [Saved("measured")] private double _measured;
    [Reset] private double _came, _due, _paid;
    private double _shownTimes, _measuresFrom;

    public override double Value => Best * _shownTimes;

    protected override IEnumerable<IReactive?> LiveSources => Machines.AllMachines.Select(static machine => machine.ParametersModule.ProcessEarning);

    private IMachineSystem Machines => World.ContentReferencing.MachineSystem;

    private double Best => Machines.GetBestIncomePerMinute();

    protected override void DoResume()
    {
        base.DoResume();
        _shownTimes = _times;
        if (_measured > 0) _measuresFrom = FrameTime.Seconds + Settling;
        Listen(World.ContentReferencing.CurrencyCash!.OnAmountChanged, Count);
        Listen(Updater.Every(Interval), Measure);
        // Customers pay a new factory nothing before its first goods are made, and what the old one has just earned says nothing about it.
        Listen(World.OnPrestiged, () => (_shownTimes, _times, _measured, _due, _came) = (1, 1, 0, 0, 0));
        InvokeValueChanged();
    }

    private void Count(IResource cash, double change)
    {
        if (change > 0 && ResourceContextual.Context == ResourceContextual.Work) _came += change;
    }

    private void Measure()
    {
        double due = Best * Interval / 60;
        if (due <= 0 || FrameTime.Seconds < _measuresFrom)
        {
            _came = 0;
            return;
        }
        if (_due <= 0) (_due, _paid) = (due * Math.Max(_measured, Trial), _times * due * Math.Max(_measured, Trial));
        // Sums, no mean of many quotients: what came while the machines were young says little about them now.
        _due += due - _due * Interval / Span;
        _paid += _came - _paid * Interval / Span;
        _came = 0;
        _measured = Math.Min(_measured + Interval, Span);
        _times = _paid / _due;
        if (_measured < Trial || Math.Abs(_times - _shownTimes) < Noticeable * _shownTimes) return;
        _shownTimes = _times;
        InvokeValueChanged();
    }
}
