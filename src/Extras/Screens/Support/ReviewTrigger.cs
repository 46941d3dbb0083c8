/*
 * Watches the conditions that have not asked yet and raises the trigger when one is met and the
 * prerequisites allow it. If they do not, the condition is held in Current until they change.
 * Firing stores a mark under the condition's key, which keeps it from being watched at later
 * enablings.
 */
using Engine;
using KZRA.Core.CallbackLists;

namespace Varrow;

/// <summary>Asks once for each of its conditions what the player thinks of the game, until they have rated it.</summary>
public sealed class ReviewTrigger : SceneComponent, MasterTool.IToolable
{
    /// <summary>A condition that is met earlier waits for these.</summary>
    public CompoundConditions prerequisites = new();

    public List<ReviewCondition> conditions = [];

    /// <summary>Raised to open the popup that asks for an opinion.</summary>
    public DesignerEvent? trigger;

    /// <summary>
    /// Those that OnEnabled has set up, so that OnDisabled tears down just these and not the ones
    /// it skipped.
    /// </summary>
    private readonly List<ReviewCondition> _watched = [];

    /// <summary>The condition that was met and waits for the popup.</summary>
    public ReviewCondition? Current { get; private set; }

    int MasterTool.IToolable.Order => 10;

    string MasterTool.IToolable.Label => "Review Trigger";

    private static bool MayAsk => !Settings.Rated && !GameplayStatics.IsSwitchingAccount;

    /// <summary>
    /// The mark hangs on the key alone: conditions with the same key share it, and a renamed one
    /// can ask again.
    /// </summary>
    public static bool Triggered(string condition) => Settings.UniversalSettings.Get("review-" + condition, false);

    public static void SetTriggered(string condition) => Settings.UniversalSettings.Set("review-" + condition, true);

    /// <summary>
    /// Skips conditions and prerequisites and stores no mark, so it can be repeated.
    /// </summary>
    [MasterTool.Method("Show Popup")]
    public void TriggerNow() => trigger?.Invoke();

    protected override void OnEnabled()
    {
        if (Settings.Rated) return;
        foreach (ReviewCondition condition in conditions)
        {
            if (Triggered(condition.key)) continue;
            _watched.Add(condition);
            condition.Setup();
            this.Listen(condition.Changed, OnConditionChanged);
        }
        prerequisites.Setup();
        this.Listen(prerequisites.Changed, OnPrerequisitesChanged);
    }

    protected override void OnDisabled()
    {
        prerequisites.TearDown();
        foreach (ReviewCondition condition in _watched) condition.TearDown();
        _watched.Clear();
    }

    private void OnConditionChanged(ReviewCondition condition)
    {
        // Only one condition waits at a time. One turned away here is looked at again only when it
        // next changes.
        if (Current != null || !condition.Meets || !MayAsk) return;
        Current = condition;
        if (prerequisites.MeetsOrEmpty) Fire(condition);
        else Logger.Log<ReviewTrigger>("{0} meets. Wait to show Popup", condition.key);
    }

    private void OnPrerequisitesChanged()
    {
        // Checks everything again, since the condition may have lapsed or the player may have
        // rated during the wait.
        if (Current is { Meets: true } waiting && prerequisites.Meets && MayAsk) Fire(waiting);
    }

    private void Fire(ReviewCondition condition)
    {
        Logger.Log<ReviewTrigger>("Trigger {0}", condition.key);
        // Mark and Current are settled before the trigger is raised, so its listeners find the
        // asking already recorded.
        SetTriggered(condition.key);
        condition.Changed -= OnConditionChanged;
        Current = null;
        trigger?.Invoke();
    }

    public sealed class ReviewCondition
    {
        /// <summary>Names it in save files.</summary>
        public string key = "";

        public ValueCondition? condition;

        public CallbackList<ReviewCondition> Changed { get; set; } = new();

        /// <summary>
        /// Without a condition the comparison is null == true, so it is not met.
        /// </summary>
        public bool Meets => condition?.Meets() == true;

        public void Setup()
        {
            condition?.Setup();
            condition?.Changed += OnChanged;
        }

        public void TearDown()
        {
            condition?.TearDown();
            condition?.Changed -= OnChanged;
        }

        /// <summary>
        /// Passes itself on, so one handler can serve all conditions and know which changed.
        /// </summary>
        private void OnChanged(ValueCondition changed) => Changed.Invoke(this);
    }
}
