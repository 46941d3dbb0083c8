using Engine;
using Varrow;

namespace KZRA.Core.MVC;

/// <summary>Sets a view up with one thing, which an author names or a derived class knows.</summary>
public abstract class ASimpleInjector<TData, TView> : AInjector where TView : SceneComponent
{
    public TData? data;
    [Needed] public TView? view;

    /// <summary>The view has its data while this component is enabled; otherwise for as long as the object exists.</summary>
    public bool injectOnEnable;

    protected override bool InjectsOnEnable => injectOnEnable;

    protected virtual TData? Data => data;

    /// <summary>While it is on, the data comes anew whenever the player goes to another world.</summary>
    protected virtual bool FollowsPlayer => false;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (FollowsPlayer) Surroundings.Instance.FollowPlayer(Inject, true);
    }

    protected override void OnDisabled()
    {
        if (FollowsPlayer) Surroundings.Instance.FollowPlayer(Inject, false);
        base.OnDisabled();
    }
}

public abstract class SimpleInjector<TData, TView> : ASimpleInjector<TData, TView> where TView : LifeCycleView<TData>
{
    public override void Inject()
    {
        Unject();
        if (Data is { } given) view.OrNull()?.Setup(given);
    }

    public override void Unject() => view.OrNull()?.TearDown();
}

public abstract class SimpleInjectorView<TData, TView> : ASimpleInjector<TData, TView> where TView : View<TData>
{
    public override void Inject() => view.OrNull()?.Setup(Data);

    public override void Unject() => view.OrNull()?.TearDown();
}
