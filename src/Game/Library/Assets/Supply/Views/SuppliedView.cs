using Engine;
using KZRA.Core.MVC;

namespace KZRA.Supports.AssetSupply;

/// <summary>What is to be shown, and the template of the view that does.</summary>
public sealed record SuppliedViewData(object? Data, ISupplySelector<View> View);

/// <summary>A view whose template is supplied: from the request on, until it is disposed.</summary>
public sealed class SuppliedView : IDisposable
{
    private readonly Transform _parent;
    private readonly object? _data;
    private readonly SimpleSupplyHandler<View> _supply;
    private View? _view;

    /// <summary>Null until its template is there.</summary>
    public View? View => _view.OrNull();

    public SuppliedView(SuppliedViewData data, Transform parent, bool resetTransform)
    {
        (_parent, _data) = (parent, data.Data);
        _supply = SimpleSupplyHandler<View>.SupplyNow(data.View, template => Show(template, resetTransform));
    }

    public void Dispose()
    {
        _supply.Dispose();
        if (!_view.Exists()) return;
        _view.TearDown();
        _view.Object.Destroy();
        _view = null;
    }

    private void Show(View? template, bool resetTransform)
    {
        if (!template.Exists() || !_parent.Exists()) return;
        _view = SuppliedCopies.Spawn(template, _parent, usePooling: false, resetTransform);
        _view?.SetupGeneric(_data);
    }
}
