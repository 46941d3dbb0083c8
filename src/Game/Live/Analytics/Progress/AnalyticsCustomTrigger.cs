using Engine;
using GameFrameworkV1;

namespace Varrow;

/// <summary>Steps of the player that the makers want to hear of: each is a condition on something in the game.</summary>
public sealed class AnalyticsCustomTrigger : AssetContentSaveless
{
    /// <summary>The category of steps that every later report names, too.</summary>
    public const string Progress = "Progress";

    public List<Trigger> triggers = [];

    public sealed class Trigger
    {
        public string category = "";

        /// <summary>In reports.</summary>
        public string name = "";

        /// <summary>Reported at every change that meets it: compare with "Equal" what should count once.</summary>
        [Needed] public ValueCondition condition = null!;
    }

    protected override void DoResume()
    {
        base.DoResume();
        foreach (Trigger trigger in triggers)
        {
            trigger.condition.Setup();
            Listen(trigger.condition.Changed, Check);
        }
    }

    protected override void DoPause()
    {
        base.DoPause();
        foreach (Trigger trigger in triggers) trigger.condition.TearDown();
    }

    private void Check(ValueCondition condition)
    {
        if (!condition.Meets()) return;
        Trigger trigger = triggers.Find(trigger => trigger.condition == condition)!;
        Logger.Log<AnalyticsCustomTrigger>("OnTriggerChanged: {0}", trigger.name);
        if (trigger.category == Progress) Analytics.MainWorldProgress = trigger.name;
        Analytics.OnCustomTriggerChanged(trigger);
    }
}
