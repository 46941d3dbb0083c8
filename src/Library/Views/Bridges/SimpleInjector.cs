using Engine;
using Varrow;

namespace KZRA.Core.MVC;

/// <summary>Sets a view up with one thing, which an author names or a derived class knows.</summary>
public abstract class ASimpleInjector<TData, TView> : AInjector where TView : SceneComponent
{
    public TData? data;
    [Needed] public TView view = null!;

    /// <summary>The view has its data while this component is enabled; otherwise for as long as the object exists.</summary>
    public bool injectOnEnable;

    private TData? _given;

    protected override bool InjectsOnEnable => injectOnEnable;

    protected virtual TData? Data => data;

    /// <summary>The data belongs to the world where the player is: with another one it comes anew, or when the component is next on.</summary>
    protected virtual bool FollowsPlayer => false;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!FollowsPlayer) return;
        Surroundings.Instance.FollowPlayer(Inject, true);
        if (!Equals(_given, Data)) Inject();
    }

    protected override void OnDisabled()
    {
        if (FollowsPlayer) Surroundings.Instance.FollowPlayer(Inject, false);
        base.OnDisabled();
    }

    protected TData? TakeData() => _given = Data;
}

public abstract class SimpleInjector<TData, TView> : ASimpleInjector<TData, TView> where TView : LifeCycleView<TData>
{
    public override void Inject()
    {
        Unject();
        if (TakeData() is { } given) view.OrNull()?.Setup(given);
    }

    public override void Unject() => view.OrNull()?.TearDown();
}

public abstract class SimpleInjectorView<TData, TView> : ASimpleInjector<TData, TView> where TView : View<TData>
{
    public override void Inject() => view.OrNull()?.Setup(TakeData());

    public override void Unject() => view.OrNull()?.TearDown();
}
