using Engine;
using KZRA.Core.MVC;

namespace Brackwen.ViewRegistryFeature;

/// <summary>Keeps a view in the nearest registry above it while it shows something.</summary>
public sealed class ViewAutoRegister : SceneComponent
{
    /// <summary>The one beside this, if left out.</summary>
    public View? view;

    private IViewRegistry? _registry, _registered;
    private bool _viewHasSetup;

    protected override void OnCreated()
    {
        view ??= Get<View>();
        ViewAutoRegisterStatics.OnManualViewRegistryCreated += OnManualViewRegistryCreated;
        if (view == null) return;
        _viewHasSetup = view.HasBeenSetup;
        view.OnViewSetup += OnViewSetup;
        view.OnViewTeardown += OnViewTeardown;
    }

    protected override void OnEnabled() => FindRegistry();

    protected override void OnDisabled() => Refresh();

    protected override void OnParentChanged() => FindRegistry();

    protected override void OnDestroyed()
    {
        ViewAutoRegisterStatics.OnManualViewRegistryCreated -= OnManualViewRegistryCreated;
        if (view == null) return;
        view.OnViewSetup -= OnViewSetup;
        view.OnViewTeardown -= OnViewTeardown;
    }

    private void OnViewSetup(IViewWithSetupCallbacks source)
    {
        _viewHasSetup = true;
        Refresh();
    }

    private void OnViewTeardown(IViewWithSetupCallbacks source)
    {
        _viewHasSetup = false;
        Refresh();
    }

    private void OnManualViewRegistryCreated(Transform place, IViewRegistry registry)
    {
        if (IsOn && _registry == null && Transform.IsBelow(place)) FindRegistry();
    }

    private void FindRegistry()
    {
        _registry = GetInParents<IViewRegistry>(includeInactive: true);
        Refresh();
    }

    private void Refresh()
    {
        IViewRegistry? wanted = IsOn && _viewHasSetup ? _registry : null;
        if (wanted == _registered) return;
        _registered?.RemoveView(view!);
        _registered = wanted;
        wanted?.AddView(view!);
    }
}
