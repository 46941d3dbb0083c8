using Engine;

namespace KZRA.Core.MVC;

/// <summary>
/// Takes its data from another view above it in the scene and follows that one's set-ups and tear-downs while it is enabled.
/// </summary>
public abstract class HookingView<TData, THookView> : View<TData>, IViewWithExternalBinding where THookView : View
{
    private bool _hooked;
    private THookView? _hookView;
    private Transform? _hookViewTransform;

    /// <summary>Searched once, and again when this view moves away from below it.</summary>
    public THookView? HookView
    {
        get
        {
            if (_hooked) return _hookView;
            _hooked = true;
            _hookView = FindHookView();
            _hookViewTransform = _hookView?.Transform;
            if (!_hookView.Exists()) Log.Error($"Can not find HookView of {this}", this);
            return _hookView;
        }
    }

    /// <summary>The view that was found last, without a new search.</summary>
    public THookView? GetHookedView() => _hookView;

    protected abstract THookView? FindHookView();

    protected abstract TData? HookDataFromView(THookView view);

    /// <summary>Whether the view is also set up where the other one has nothing for it.</summary>
    protected virtual bool AllowSetupWithNullData() => false;

    protected virtual void DoOnEnable() { }
    protected virtual void DoOnDisable() { }
    protected virtual void DoOnTransformParentChanged() { }

    protected override void OnEnabled()
    {
        TryListenAndSetup();
        DoOnEnable();
    }

    protected override void OnDisabled()
    {
        TearDownAndTryUnlisten();
        DoOnDisable();
    }

    protected override void OnParentChanged()
    {
        if (_hooked && !(_hookViewTransform.Exists() && Transform.IsBelow(_hookViewTransform)))
        {
            TearDownAndTryUnlisten();
            (_hooked, _hookView, _hookViewTransform) = (false, null, null);
            if (IsOn) TryListenAndSetup();
        }
        DoOnTransformParentChanged();
    }

    private void TryListenAndSetup()
    {
        if (!HookView.Exists()) return;
        _hookView!.OnViewTeardown += FollowTeardown;
        _hookView.OnViewSetup += FollowSetup;
        TrySetup();
    }

    private void TearDownAndTryUnlisten()
    {
        TearDown();
        if (_hookView == null) return;
        _hookView.OnViewTeardown -= FollowTeardown;
        _hookView.OnViewSetup -= FollowSetup;
    }

    private void TrySetup()
    {
        if (_hookView.OrNull() is not { HasBeenSetup: true } source) return;
        TData? data = HookDataFromView(source);
        if (data != null || AllowSetupWithNullData()) Setup(data);
    }

    private void FollowSetup(IViewWithSetupCallbacks _) => TrySetup();

    private void FollowTeardown(IViewWithSetupCallbacks _) => TearDown();
}
