/*
 * Feeds the forests of the shown world to a list and keeps each row up to date. ForestListView
 * builds a ForestListData when it is enabled, which wraps each forest in a ForestViewData; the
 * interceptor then drops rows the player may not see. ForestView reads its row's forest live and
 * signals a change when the forest's trees or selected kind change.
 */
using Brackwen.ForestFeature;
using BrackwenTreeSystem;
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using SmartSpawner;
using Varrow;
using Varrow.Idle;

/// <summary>The forests of a world, for a list.</summary>
public sealed class ForestListData(World world) : ISubViewListData
{
    public World World => world;

    /// <summary>
    /// Read once, at construction: a world without an outdoor manager or forest group gives an
    /// empty list, and stays so for this object.
    /// </summary>
    public IReadOnlyList<Forest2> ForestDatas { get; } = world.OutdoorManager?.ForestGroupData?.ForestDatas ?? [];

    /// <summary>
    /// Built on first use and then kept, so Count and Get work on the same row objects.
    /// </summary>
    public IReadOnlyList<ForestViewData> ForestViewDatas => field ??= [.. ForestDatas.Select(static forest => new ForestViewData(forest))];

    public ForestListData ViewListDataReference => this;

    public Type ElementType => typeof(ForestViewData);

    public int Count => ForestViewDatas.Count;

    public object Get(int i) => ForestViewDatas[i];
}

public sealed record ForestViewData(Forest2 Forest);

public sealed class ForestListView : LifeCycleView<ForestListData>
{
    protected override void OnEnabled()
    {
        // With no world shown, nothing is set up and the list stays without data.
        if (World.Shown is { } world) Setup(new(world));
    }

    protected override void OnDisabled() => TearDown();
}

/// <summary>Leaves the forests of which the player may know.</summary>
public sealed class VisibleForestsInterceptor : SceneComponent, ISpawnerListInterceptor
{
    /// <summary>
    /// Filters lazily, so visibility is read when the spawner enumerates the rows; a null list
    /// stays null.
    /// </summary>
    public IEnumerable<object?>? Intercept(ISmartSpawner spawner, IEnumerable<object?>? list) =>
        list?.Where(static row => row is ForestViewData { Forest.Unlockable.IsVisible.Value: true });
}

namespace Varrow
{
    /// <summary>A forest in a list: what grows there, or what it costs to open it.</summary>
    public sealed class ForestView : View<ForestViewData>
    {
        public Forest2? ForestData => Data?.Forest;

        /// <summary>
        /// Constant false stands in while no row is bound, so callers need no null check.
        /// </summary>
        public IBool IsForestUnlock => ForestData?.Unlockable.IsUnlocked ?? ConstantBool.False;

        public IBool IsForestAvailable => ForestData?.Unlockable.IsAvailable ?? ConstantBool.False;

        /// <summary>In seconds.</summary>
        public double GrowDuration => SelectedTreeKind?.Props.GrowTimeProp?.Value ?? 0;

        public TreeKind? SelectedTreeKind => ForestData?.SelectedTreeKind;

        public ISpendablesConsumer? UnlockSpendablesConsumer => ForestData?.UnlockSpendablesConsumer;

        /// <summary>Such as "12 trees · 3 growing · 2 stumps".</summary>
        public string Summary => ForestData is not { } forest ? "" : string.Format(
            T._("Forest/X trees, Y growing, Z stumps"), forest.TotalMatured, forest.TotalSapling,
            forest.TotalTrees - forest.TotalMatured - forest.TotalSapling);

        public void TrySpend() => UnlockSpendablesConsumer?.TrySpend();

        protected override void Follow(ForestViewData data)
        {
            // Trees come and go with their kind; the forest knows all of them.
            Listen(data.Forest.OnTreeListChanged, TriggerChanged_Dynamic);
            // A tree that is cut or grows up shifts the counts in Summary though the list stays
            // the same.
            Listen(data.Forest.OnATreeChanged, TriggerChanged_Dynamic);
            // GrowDuration depends on the selected kind.
            Listen(data.Forest.OnTreeKindSelected, TriggerChanged_Dynamic);
        }
    }
}
