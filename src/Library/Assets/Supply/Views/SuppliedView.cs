using Engine;
using KZRA.Core.MVC;

namespace KZRA.Supports.AssetSupply;

/// <summary>What is to be shown, and the template of the view that does.</summary>
public sealed record SuppliedViewData(object? Data, ISupplySelector<IView> View);

/// <summary>A view whose template is supplied: from the request on, until it is disposed.</summary>
public sealed class SuppliedView : IDisposable
{
    private readonly Transform _parent;
    private readonly object? _data;
    private readonly SimpleSupplyHandler<IView> _supply;
    private readonly Action<View>? _onShown;
    private View? _view;

    /// <summary>Null until its template is there.</summary>
    public View? View => _view.OrNull();

    /// <param name="onShown">Can be called before this returns.</param>
    public SuppliedView(SuppliedViewData data, Transform parent, bool resetTransform, bool usePooling = false, Action<View>? onShown = null)
    {
        (_parent, _data, _onShown) = (parent, data.Data, onShown);
        _supply = SimpleSupplyHandler<IView>.SupplyNow(data.View, template => Show(template as View, resetTransform, usePooling));
    }

    public void Dispose()
    {
        _supply.Dispose();
        if (!_view.Exists()) return;
        _view.TearDown();
        SuppliedCopies.Despawn(_view);
        _view = null;
    }

    private void Show(View? template, bool resetTransform, bool usePooling)
    {
        if (!template.Exists() || !_parent.Exists()) return;
        _view = SuppliedCopies.Spawn(template, _parent, usePooling, resetTransform);
        if (_view == null) return;
        _view.SetupGeneric(_data);
        _onShown?.Invoke(_view);
    }
}
