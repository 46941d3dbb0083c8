using Engine;
using SmartSpawner;

namespace GameEvent_2024;

/// <summary>Gives some prizes of a list a look of their own: by their number, or those that are left over for the last row.</summary>
public sealed class MilestoneInstanceDetailSpawnTargetProvider : SceneComponent, ISpawnerTargetProvider
{
    [Needed] public EngineObject defaultViewPrefab = null!;

    public List<IndexConfig> indexConfigs = [];

    /// <summary>Looks at rows instead of numbers: the prizes of a last row that is not full get the <see cref="alternateViewPrefab"/>.</summary>
    public bool highlightLastRowInstead;

    /// <summary>How many stand in a row.</summary>
    public int rowElementCount = 1;

    public EngineObject? alternateViewPrefab;

    public bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => data is MilestoneDisplayData;

    public EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) =>
        CommonSpawnerModule.ViewOn(
            highlightLastRowInstead ? ByRow(((ASmartListSpawner)spawner).FinalDatas.Count, index) : ByNumber((MilestoneDisplayData)data!));

    private EngineObject? ByRow(int count, int index) => count - index <= count % rowElementCount ? alternateViewPrefab : defaultViewPrefab;

    private EngineObject? ByNumber(MilestoneDisplayData prize) =>
        indexConfigs.Find(config => config.index == (config.fromTop ? prize.IndexFromTop : prize.Index))?.viewPrefab ?? defaultViewPrefab;

    public sealed class IndexConfig
    {
        /// <summary>Counted from 0.</summary>
        public int index;

        /// <summary>Counts from the last prize instead of the first.</summary>
        public bool fromTop;

        public EngineObject? viewPrefab;
    }
}
