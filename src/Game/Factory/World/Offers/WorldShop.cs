using Engine;
using OstrelExtra.Composition;

namespace Varrow.Idle;

/// <summary>What a world's shop shows, and which of its time travels are free.</summary>
public sealed class WorldShop : ComposedSO
{
    /// <summary>The sections, from top to bottom.</summary>
    public List<SectionEntry> sectionEntries = [];

    /// <summary>Names the time travels.</summary>
    public ShopConfig? shopConfig;

    /// <summary>What reports call the shop.</summary>
    public string analyticsContext = "";

    public string AnalyticsContext => analyticsContext;

    /// <summary>The time travels of the configuration, one for each.</summary>
    public List<TimeTravelData> TimeTravels { get; } = [];

    public IEnumerable<SceneObject> GetShopSections() => sectionEntries.Where(entry => entry.china != true).Select(entry => entry.section);

    protected override void DoWakeUp()
    {
        base.DoWakeUp();
        TimeTravels.Clear();
        TimeTravels.AddRange(TimeTravelData.AllOf(shopConfig));
    }

    protected override void DoSave(PersistentData data) => PersistentDataHelper.SaveList2(data, nameof(TimeTravels), TimeTravels);

    protected override void DoLoad(PersistentData data) => PersistentDataHelper.LoadList2(data, nameof(TimeTravels), TimeTravels);

    public sealed class SectionEntry
    {
        [Needed] public SceneObject section = null!;

        /// <summary>True: only players in China see it, and there are none.</summary>
        public bool? china;
    }
}
