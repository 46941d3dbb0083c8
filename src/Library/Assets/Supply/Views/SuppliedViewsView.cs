using Engine;
using KZRA.Core.MVC;

namespace KZRA.Supports.AssetSupply;

/// <summary>Shows each item of a list with the template that comes with it. The templates say where they stand.</summary>
public sealed class SuppliedViewsView : View<IReadOnlyList<SuppliedViewData>>
{
    private readonly List<SuppliedView> _views = [];

    protected override void OnSetup()
    {
        base.OnSetup();
        foreach (SuppliedViewData item in Data ?? []) Piecework.Then(() => _views.Add(new(item, Transform, resetTransform: false)));
    }

    protected override void OnTeardown()
    {
        base.OnTeardown();
        foreach (SuppliedView view in _views) view.Dispose();
        _views.Clear();
    }
}
