/*
 * Serves a recycler with pooled views and holders. TemplateOf picks the template by the type of
 * the data, ProvideView spawns from it and injects the data, and the Withhold methods return
 * things to the pools.
 */
using Engine;
using Pools = OstrelExtra.Pooling.Pooling;

namespace OstrelExtra.UI;

/// <summary>Takes views and slots from the pools of their templates.</summary>
public sealed class TestRecyclerProvider : SceneComponent, IRecyclerProvider
{
    public RecyclerHolder? holder;
    public TestRecyclerView? view;
    public TestRecyclerView2? view2;

    public Recycler? Recycler { get; set; }

    public IRecyclerView? ProvideViewTemplate(object? data) => TemplateOf(data);

    public IRecyclerView? ProvideView(object? data)
    {
        TestRecyclerView? row = Pools.Spawn(TemplateOf(data));
        row?.InjectData(data);
        return row;
    }

    public void WithholdView(IRecyclerView view)
    {
        // The data goes first, so that a view waiting in the pool holds no old row.
        view.UnjectData();
        Pools.DespawnOrDestroy(view as SceneComponent);
    }

    public RecyclerHolder ProvideHolder() => Pools.Spawn(holder)!;

    public void WithholdHolder(RecyclerHolder holder) => Pools.DespawnOrDestroy(holder);

    /// <summary>
    /// Anything but a heading, null included, gets the plain view.
    /// </summary>
    private TestRecyclerView? TemplateOf(object? data) => data is TestRecyclerViewData2 ? view2 : view;
}
