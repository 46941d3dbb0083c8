using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.UnitMappingFeature;

/// <summary>Fills the places of a scene: gives each view there its content, and brings the views that the map adds.</summary>
/// <param name="source">Whose places they are, for whoever looks for a mistake.</param>
public sealed class UnitContentViewMapper(SceneObject source, IUnitTargetingSet targetingSet, IUnitContentMap contentMap)
{
    private readonly List<IView> _views = [];
    private readonly List<SupplyEntry> _supplyEntries = [];

    public void SetupMap()
    {
        IReadOnlyList<UnitLocator> locators = targetingSet.GetTargetings();
        for (int i = 0; i < locators.Count; i++)
        {
            if (locators[i].unitId is { } id) Fill(locators[i], id, i);
            else Log.Error($"Found null unitId (index {i})", source);
        }
    }

    public void TeardownMap()
    {
        foreach (SupplyEntry entry in _supplyEntries) entry.Dispose();
        _supplyEntries.Clear();
        foreach (IView view in _views) view.TearDown();
        _views.Clear();
    }

    private void Fill(UnitLocator locator, UnitIdSO id, int index)
    {
        if (!contentMap.GetContent(id, out AssetContent? content))
            Log.Error($"Found UnitLocator {locator} but UnitId {id} is not mapped in {contentMap} (index {index})", source);
        if (FindView(locator) is { } view)
        {
            view.SetupGeneric(content);
            _views.Add(view);
        }
        if (!contentMap.GetViewSupplies(id, out IReadOnlyList<ISupplySelector<View>>? supplies)) return;
        foreach (ISupplySelector<View> supply in supplies) _supplyEntries.Add(new(locator, content, supply));
    }

    private static IView? FindView(UnitLocator locator) =>
        locator.Get<IView>() ?? (locator.Transform.Children.Count > 0 ? locator.Transform.Children[0].Object.Get<IView>() : null);

    /// <summary>A view that the map adds, from the request for its template on.</summary>
    private sealed class SupplyEntry : IDisposable
    {
        private readonly UnitLocator _locator;
        private readonly AssetContent? _content;
        private readonly SimpleSupplyHandler<View> _supply;
        private View? _view;

        public SupplyEntry(UnitLocator locator, AssetContent? content, ISupplySelector<View> supply)
        {
            (_locator, _content) = (locator, content);
            _supply = SimpleSupplyHandler<View>.SupplyNow(supply, OnTemplate);
        }

        public void Dispose()
        {
            _supply.Dispose();
            if (!_view.Exists()) return;
            _view.TearDown();
            _view.Object.Destroy();
            _view = null;
        }

        private void OnTemplate(View? template)
        {
            if (!template.Exists() || !_locator.Exists()) return;
            _view = SuppliedCopies.Spawn(template, _locator.Transform, usePooling: false, resetTransform: true);
            _view?.SetupGeneric(_content);
        }
    }
}
