/*
 * Builds rows from a prefab for the items of an ISubViewListData and reuses them. Setup takes each
 * row from TakeRow, places it, switches it on and gives it its item; TearDown switches the rows
 * off and moves them to the queue that TakeRow draws from. A row is thus either shown or waiting,
 * not both.
 */
using Engine;
using Varrow;

/// <summary>Shows a row for each item. Rows that are not needed wait for the next time.</summary>
public sealed class SubViewList : LifeCycleView<ISubViewListData>
{
    /// <summary>A row: an object with a view.</summary>
    public SceneObject? prefab;

    private readonly List<LifeCycleViewDynamic> _dynamicViews = [];
    private readonly Queue<LifeCycleViewDynamic> _cachedDynamicViews = [];

    /// <summary>The rows that are shown, in order.</summary>
    public IReadOnlyList<LifeCycleViewDynamic> DynamicViews => _dynamicViews;

    public override void Setup(ISubViewListData data)
    {
        // Frees the rows of an earlier set-up, which would otherwise stay among the new ones.
        if (_dynamicViews.Count > 0) TearDown();
        base.Setup(data);
        if (LifeCycleViewDynamic.Of(prefab) is not { } template)
        {
            Logger.Error<SubViewList>(Object, "Prefab is not a LifCycleView");
            return;
        }
        // Checked against the declared element type before any row is made, so a mismatch shows no
        // rows at all.
        if (!template.DataType.IsAssignableFrom(data.ElementType))
        {
            Logger.Error<SubViewList>(Object, "DataType {0} is not compatible with {1}", template.DataType, data.ElementType);
            return;
        }
        for (int i = 0; i < data.Count; i++)
        {
            LifeCycleViewDynamic row = TakeRow();
            // Rows that have waited stand anywhere.
            row.Target.Transform.SetAsLastSibling();
            row.Target.Object.Active = true;
            row.Target.Object.Name = $"{prefab!.Name} ({i + 1})";
            row.Setup(data.Get(i));
            _dynamicViews.Add(row);
        }
        UiRect?.RebuildLayout();
    }

    public override void TearDown()
    {
        base.TearDown();
        foreach (LifeCycleViewDynamic row in _dynamicViews)
        {
            // A row whose object is gone is dropped here and does not reach the queue.
            if (!row.Target.Exists()) continue;
            row.TearDown();
            row.Target.Object.Active = false;
            _cachedDynamicViews.Enqueue(row);
        }
        _dynamicViews.Clear();
    }

    private LifeCycleViewDynamic TakeRow()
    {
        // Waiting rows may have been destroyed meanwhile; those are skipped, and a new clone is
        // made once the queue runs out.
        while (_cachedDynamicViews.TryDequeue(out LifeCycleViewDynamic? row))
            if (row.Target.Exists()) return row;
        return LifeCycleViewDynamic.Of(prefab!.Clone(Object))!;
    }
}
