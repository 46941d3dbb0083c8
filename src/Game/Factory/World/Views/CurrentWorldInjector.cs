using KZRA.Core.MVC;
using Varrow;
using Varrow.Idle;

/// <summary>Gives a view the world in which the player is, and the next one when they go on.</summary>
public class CurrentWorldInjector : SimpleInjector<World, LifeCycleView<World>>
{
    protected override World? Data => World.Shown;

    protected override bool FollowsPlayer => true;
}

/// <inheritdoc cref="CurrentWorldInjector"/>
public class CurrentWorldInjectorView : SimpleInjectorView<World, View<World>>
{
    protected override World? Data => World.Shown;

    protected override bool FollowsPlayer => true;
}
