using Engine;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;
using SmartSpawner;

namespace KZRA.Supports.MVCxSpawner;

/// <summary>
/// Shows a list whose items come with the templates of their views, once all of these are there. It also is a target provider of
/// the spawner that it uses.
/// </summary>
public sealed class DataAndViewSupplyListToSpawner : View<IEnumerable<(object Item, ISupplySelector<IView> View)>>, ISpawnerTargetProvider
{
    [Needed] public ISmartSpawner spawner = null!;

    private readonly Dictionary<object, SimpleSupplyHandler<IView>> _views = [];
    private int _missing;
    private bool _isSpawned;

    public bool ShouldProvidePrefabFor(ISmartSpawner spawner, object? data, int index) => data != null && _views.ContainsKey(data);

    public EngineObject? ProvidePrefab(ISmartSpawner spawner, object? data, int index) => _views[data!].SuppliedObject as EngineObject;

    protected override void OnSetup()
    {
        base.OnSetup();
        // Counts as one more, so that the first answers do not begin a list of their own.
        _missing = 1;
        foreach ((object item, ISupplySelector<IView> view) in Data ?? [])
        {
            if (_views.ContainsKey(item))
            {
                Log.Error($"{item} stands twice in the list of {this}", this);
                continue;
            }
            _missing++;
            _views[item] = SimpleSupplyHandler<IView>.SupplyNow(view, OnSupplied);
        }
        OnSupplied(null);
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        if (_isSpawned) spawner.SmartDespawn();
        _isSpawned = false;
        foreach (SimpleSupplyHandler<IView> view in _views.Values) view.Dispose();
        _views.Clear();
    }

    private void OnSupplied(IView? view)
    {
        if (--_missing > 0) return;
        _isSpawned = true;
        // What could not be loaded is in the log already; the rest still shows.
        spawner.SmartSpawn([.. _views.Keys.Where(item => _views[item].SuppliedObject.Exists())]);
    }
}
