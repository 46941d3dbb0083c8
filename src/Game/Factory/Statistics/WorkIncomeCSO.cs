using Brackwen.MachineFeatureV2;
using GameFrameworkV1;
using OstrelExtra;
using Varrow.Idle;

namespace Brackwen.StatisticsFeature;

/// <summary>
/// What work brings in a minute: machines, people in the forest and customers pay. It rises with every purchase, and slowly follows what
/// really comes. What is won, found or bought does not count.
/// </summary>
public sealed class WorkIncomeCSO : OstrelExtra.Composition.DoubleCSO
{
    private const float Interval = 1;

    /// <summary>In seconds. Customers pay for a whole load at once, so a shorter time says little.</summary>
    private const int Span = 120;

    /// <summary>How much the last such time counts, beside those before it.</summary>
    private const double Weight = 0.3;

    /// <summary>Players who look elsewhere let customers wait. Their factory could earn no less for that.</summary>
    private const double Least = 0.5;

    /// <summary>What work has really paid, divided by what it could. Most new players come to this.</summary>
    [Saved("share")] private double _share = 0.7;

    [Reset] private double _came, _due;
    [Reset] private int _seconds;

    public override double Value => Possible * _share;

    /// <summary>What it was up to a second ago, so before a purchase that has just been made.</summary>
    public double Lately { get; private set; }

    protected override IEnumerable<IReactive?> LiveSources => Machines.AllMachines.SelectMany(static IEnumerable<IReactive?> (machine) =>
        [machine.ParametersModule.ProcessEarning, machine.ParametersModule.ProcessDuration]);

    private IMachineSystem Machines => World.ContentReferencing.MachineSystem;

    /// <summary>What would come if no machine ever waited, and customers bought all that is made.</summary>
    private double Possible => Machines.GetBestIncomePerMinute() + Machines.GetGoodsPerMinute() * World.GetBaseLogValue();

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.ContentReferencing.CurrencyCash!.OnAmountChanged, Count);
        Listen(Updater.Every(Interval), Measure);
        Listen(World.OnPrestiged, BeginSpan);
        BeginSpan();
        Lately = Value;
        InvokeValueChanged();
    }

    private void BeginSpan() => (_came, _due, _seconds) = (0, 0, 0);

    private void Count(IResource cash, double change)
    {
        if (change > 0 && ResourceContextual.Context == ResourceContextual.Work) _came += change;
    }

    private void Measure()
    {
        // A frame after a purchase it is known what the machines give each other.
        if (Lately != Value) InvokeValueChanged();
        Lately = Value;
        _due += Possible * Interval / 60;
        if (++_seconds < Span || _due <= 0) return;
        _share += (Math.Max(_came / _due, Least) - _share) * Weight;
        BeginSpan();
        InvokeValueChanged();
    }
}
