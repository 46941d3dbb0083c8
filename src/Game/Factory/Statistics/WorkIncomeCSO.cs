using Brackwen.ForestWorkerFeature;
using Brackwen.MachineFeatureV2;
using GameFrameworkV1;
using OstrelExtra;
using Varrow.Idle;

namespace Brackwen.StatisticsFeature;

/// <summary>
/// What work brings in a minute: machines, people in the forest and customers pay. A purchase shows at once; how much of that really comes, it
/// learns from every payment. What is won, found or bought does not count.
/// </summary>
public sealed class WorkIncomeCSO : OstrelExtra.Composition.DoubleCSO
{
    private const float Interval = 1;

    /// <summary>After so many seconds without any coin, everything stands still.</summary>
    private const float Standstill = 60;

    /// <summary>A smaller change is not worth a new number.</summary>
    private const double Noticeable = 0.02;

    /// <summary>How much of the value of their goods most new players get.</summary>
    [Saved("customers")] private readonly BasicNumber _ofCustomers = new(0.7);

    /// <summary>Trees that each of the people sees to in a minute.</summary>
    [Saved("people")] private readonly BasicNumber _ofPeople = new(4);

    private readonly Payer _customers, _people;
    [Reset] private float _idle;
    [Reset] private double _told;

    public WorkIncomeCSO() => (_customers, _people) = (new(_ofCustomers), new(_ofPeople));

    public override double Value => FromMachines + FromForest + FromCustomers;

    public double FromForest => StandsStill ? 0 : _people.Reckon(PayOfPeople);

    public double FromCustomers => StandsStill ? 0 : _customers.Reckon(WorthOfGoods);

    /// <summary>What it was up to a second ago, so before a purchase that has just been made.</summary>
    public double Lately { get; private set; }

    protected override IEnumerable<IReactive?> LiveSources => Machines.AllMachines.SelectMany(static IEnumerable<IReactive?> (machine) =>
        [machine.ParametersModule.ProcessEarning, machine.ParametersModule.ProcessDuration]);

    private IMachineSystem Machines => World.ContentReferencing.MachineSystem;

    private bool IsAnybodyServed =>
        World.OrderManager.ListModule.ActiveOrders.Any(static order => order is { IsForSelling: true, IsActiveAndUnfulfilled: true });

    private bool StandsStill => _idle >= Standstill;

    private double FromMachines => StandsStill ? 0 : Machines.GetIncomePerMinute();

    /// <summary>For the goods of a minute, if customers bought them for their own value.</summary>
    private double WorthOfGoods => Machines.GetGoodsPerMinute() * World.GetBaseLogValue();

    /// <summary>If each of them saw to one tree in a minute.</summary>
    private double PayOfPeople => World.OutdoorManager is { } outdoors ? PayOf(outdoors.ChopperGroupData) + PayOf(outdoors.PlanterGroupData) : 0;

    protected override void DoResume()
    {
        base.DoResume();
        Listen(World.ContentReferencing.CurrencyCash!.OnAmountChanged, Count);
        Listen(Updater.Every(Interval), Measure);
        Listen(World.OnAfterPrestige, Forget);
        Forget();
        Tell();
    }

    private static double PayOf(ForestWorker2Group? crew) => crew == null ? 0 : crew.HiredCount * crew.TreePay;

    private void Forget()
    {
        _idle = 0;
        _customers.Forget();
        _people.Forget();
    }

    private void Count(IResource cash, double change)
    {
        if (change <= 0 || ResourceContextual.Context != ResourceContextual.Work) return;
        _idle = 0;
        if (ResourceContextual.Item == ResourceContextual.Forest) _people.Pay(change);
        else if (ResourceContextual.Item != ResourceContextual.Machines) _customers.Pay(change);
    }

    private void Measure()
    {
        _idle += Interval;
        _customers.Advance(WorthOfGoods, Interval, isOnTheWay: IsAnybodyServed);
        _people.Advance(PayOfPeople, Interval, isOnTheWay: false);
        if (Math.Abs(Value - _told) > Noticeable * _told) Tell();
        Lately = Value;
    }

    private void Tell()
    {
        _told = Lately = Value;
        InvokeValueChanged();
    }

    /// <summary>Somebody who pays now and then, and for several minutes of work at once.</summary>
    /// <param name="share">What they pay, divided by what they could.</param>
    private sealed class Payer(BasicNumber share)
    {
        /// <summary>How long a payment counts, in seconds: for some orders, also of players who take their time.</summary>
        private const double Memory = 180;

        /// <summary>Who has paid nothing for that long will perhaps not come again, and does not count at the end.</summary>
        private const double Late = 150, Gone = 240;

        /// <summary>Minutes of work. Who pays for more brings an old load after a move: the new machines could never make it.</summary>
        private const double MostAtOnce = 10;

        /// <summary>Even if a payment is on its way: what takes longer is stuck.</summary>
        private const double Stuck = 300;

        private double _came, _due, _seconds, _idle;

        public void Pay(double coins) => _came += coins;

        /// <param name="possible">What they could pay in a minute.</param>
        /// <param name="isOnTheWay">A payment is sure to come.</param>
        public void Advance(double possible, double seconds, bool isOnTheWay)
        {
            _seconds += seconds;
            if (!isOnTheWay || _seconds > Stuck) _idle += seconds;
            // What would have come during a long pause says nothing of the next payment.
            if (_idle < Late) _due += possible * seconds / 60;
            if (_came > MostAtOnce * possible) _came = 0;
            if (_came <= 0 || _due <= 0) return;
            share.SetValue(share.Value + (_came / _due - share.Value) * (1 - Math.Exp(-Math.Min(_seconds, Late) / Memory)));
            Forget();
        }

        public void Forget() => (_came, _due, _seconds, _idle) = (0, 0, 0, 0);

        /// <inheritdoc cref="Advance"/>
        public double Reckon(double possible) => possible * share.Value * Math.Clamp((Gone - _idle) / (Gone - Late), 0, 1);
    }
}
