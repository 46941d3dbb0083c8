/*
 * Keeps a running count of cards gained and resources spent for each configured supervisor, and
 * logs both at every change. The trackers are built from the configs on first use, and resetting,
 * resuming, saving and loading all go through that same set. On resuming, each tracker first evens
 * out its count and then listens to its supervisor's cards and to the spending on unlocking and
 * upgrading.
 */
using Engine;
using GameFrameworkV1;
using Varrow;

namespace SupervisorV2;

/// <summary>Writes to the log how many cards the player has won for some managers, and what they have cost so far.</summary>
public sealed class SupervisorProgressTracker : AssetContent
{
    public List<TrackerConfig> trackers = [];

    private Tracker[]? _trackers;

    /// <summary>
    /// Built once and kept, because the trackers hold the counts; entries added to the config list
    /// afterwards are not picked up.
    /// </summary>
    private Tracker[] Trackers => _trackers ??= [.. trackers.Select(static config => new Tracker(config))];

    protected override void DoReset()
    {
        base.DoReset();
        foreach (Tracker tracker in Trackers) tracker.Reset();
    }

    protected override void DoResume()
    {
        base.DoResume();
        foreach (Tracker tracker in Trackers)
        {
            tracker.Begin();
            Listen(tracker.Growth.CardResource.OnAmountChanged, tracker.OnCardsChanged);
            Listen(tracker.Growth.UnlockConsumer.OnBeforeSpendSuccess, tracker.OnSpent);
            Listen(tracker.Growth.UpgradeConsumer.OnBeforeSpendSuccess, tracker.OnSpent);
        }
    }

    protected override void DoSave(PersistentData data)
    {
        // Each tracker is stored under its own save id, so the ids have to differ from one another
        // and stay the same between versions.
        foreach (Tracker tracker in Trackers) data.Store(tracker.SaveId, tracker);
    }

    protected override void DoLoad(PersistentData data)
    {
        foreach (Tracker tracker in Trackers) data.Load(tracker.SaveId, tracker);
    }

    public sealed class TrackerConfig
    {
        public string debugLabel = "", logTag = "", saveId = "";
        [Needed] public Supervisor supervisor = null!;
    }

    private sealed class Tracker(TrackerConfig config) : IDataPersistent2
    {
        /// <summary>
        /// These keys are part of the saved data; with another name, values saved earlier would not
        /// be found.
        /// </summary>
        private const string CountKey = "acquiredCardCount", SpentKey = "growthResourcesSpent";

        /// <summary>What was spent, by the content id of the resource.</summary>
        private readonly Dictionary<string, double> _growthResourcesSpent = [];
        private double _acquiredCardCount;

        public string SaveId => config.saveId;

        public SupervisorGrowthModule Growth => config.supervisor.GrowthModule;

        public void Reset()
        {
            _acquiredCardCount = 0;
            _growthResourcesSpent.Clear();
        }

        public void Begin()
        {
            // Cards from before this was counted.
            _acquiredCardCount = Math.Max(_acquiredCardCount, Growth.CardResource.Amount.Value);
            Tell();
        }

        public void SavePersistentData(PersistentData data)
        {
            data.Set(CountKey, _acquiredCardCount);
            PersistenDataPrimitiveHelper.SaveDictStr(data, SpentKey, _growthResourcesSpent);
        }

        public void LoadPersistentData(PersistentData data)
        {
            // Loading adds to the dictionary, so entries left from before have to go first.
            Reset();
            _acquiredCardCount = data.Get<double>(CountKey);
            PersistenDataPrimitiveHelper.LoadAppendDictStr(data, SpentKey, _growthResourcesSpent);
        }

        public void OnCardsChanged(IResource cards, double change)
        {
            // Cards being spent arrive as a negative change and are passed over: gaining 8 and
            // then spending 5 leaves the count at 8.
            if (change <= 0) return;
            _acquiredCardCount += change;
            Tell();
        }

        public void OnSpent(ISpendablesConsumer consumer)
        {
            // Counts only resources that are asset contents with an id and skips other costs.
            // Amounts add up by id, so 100 and later 50 of one resource make 150.
            foreach (GameFrameworkV1.ISpendable spendable in consumer.Spendables)
                if (spendable is IResourceSpendable { Resource: AssetContent { GlobalContentId: { } id } } spent)
                    _growthResourcesSpent[id] = _growthResourcesSpent.GetValueOrDefault(id) + spent.SpendAmount.Value;
            Tell();
        }

        /// <summary>
        /// Spending is written as pairs joined by an ampersand, such as (a=150)&amp;(b=2.5), with
        /// at most two decimals.
        /// </summary>
        private void Tell() => Logger.Log<SupervisorProgressTracker>("[{0}] Tracked {1}: acquiredCardCount = {2} ; growthResourcesSpent = {3}",
            config.logTag, config.debugLabel, _acquiredCardCount,
            string.Join('&', _growthResourcesSpent.Select(static spent => $"({spent.Key}={spent.Value:0.##})")));
    }
}
