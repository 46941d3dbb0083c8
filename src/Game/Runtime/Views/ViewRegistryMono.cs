using Engine;
using KZRA.Core.CallbackLists;
using KZRA.Core.MVC;

namespace Brackwen.ViewRegistryFeature;

/// <summary>The registry of all views below this object that have a <see cref="ViewAutoRegister"/> and no nearer registry.</summary>
public sealed class ViewRegistryMono : SceneComponent, IViewRegistry
{
    private readonly List<IView> _views = [];

    public CallbackList<IViewRegistry> OnViewListChanged { get; set; } = new();

    public IReadOnlyList<IView> Views => _views;

    public void AddView(IView view)
    {
        if (_views.Contains(view)) return;
        _views.Add(view);
        OnViewListChanged.Invoke(this);
    }

    public void RemoveView(IView view)
    {
        if (_views.Remove(view)) OnViewListChanged.Invoke(this);
    }
}
