/*
 * Joins the locators of a targeting set with the contents of a map. SetupMap hands Piecework one
 * Fill per locator, which sets up the view found there and creates the added ones. Both kinds are
 * remembered, so that TeardownMap can undo them.
 */
using Engine;
using GameFrameworkV1;
using KZRA.Core.MVC;
using KZRA.Supports.AssetSupply;

namespace Brackwen.UnitMappingFeature;

/// <summary>Fills the places of a scene: gives each view there its content, and brings the views that the map adds.</summary>
/// <param name="source">The object whose places are filled, for log lines.</param>
public sealed class UnitContentViewMapper(SceneObject source, IUnitTargetingSet targetingSet, IUnitContentMap contentMap)
{
    private readonly List<IView> _views = [];
    private readonly List<SuppliedView> _addedViews = [];

    public void SetupMap()
    {
        IReadOnlyList<UnitLocator> locators = targetingSet.GetTargetings();
        for (int i = 0; i < locators.Count; i++)
        {
            // A copy for each turn: the lambdas would share i, and one that ran after the loop
            // would find it equal to locators.Count, which is out of range.
            int index = i;
            Piecework.Then(() => Fill(locators[index], index));
        }
    }

    public void TeardownMap()
    {
        // Added views were created here and are disposed of; those of the scene are only torn down
        // and can be set up again.
        foreach (SuppliedView view in _addedViews) view.Dispose();
        _addedViews.Clear();
        foreach (IView view in _views) view.TearDown();
        _views.Clear();
    }

    private void Fill(UnitLocator locator, int index)
    {
        UnitIdSO id = locator.unitId;
        if (!contentMap.GetContent(id, out AssetContent? content))
            Log.Error($"Found UnitLocator {locator} but UnitId {id} is not mapped in {contentMap} (index {index})", source);
        if (FindView(locator) is { } view)
        {
            view.SetupGeneric(content);
            _views.Add(view);
        }
        if (!contentMap.GetViewSupplies(id, out IReadOnlyList<ISupplySelector<View>>? supplies)) return;
        foreach (ISupplySelector<View> supply in supplies)
            _addedViews.Add(new(new(content, supply), locator.Transform, resetTransform: true));
    }

    /// <summary>
    /// The locator's own view wins. Otherwise just the first child is asked, so a view on the
    /// second child isn't found.
    /// </summary>
    private static IView? FindView(UnitLocator locator) =>
        locator.Get<IView>() ?? (locator.Transform.Children.Count > 0 ? locator.Transform.Children[0].Object.Get<IView>() : null);
}
