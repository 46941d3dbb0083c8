using Engine;

/// <summary>Sets one view up with one piece of data, for as long as it exists or while it is on.</summary>
public abstract class SimpleInjectorBase : SceneComponent
{
    /// <summary>The view has its data only while this is on. Otherwise it keeps the data it was given at first.</summary>
    public bool injectOnEnable;

    /// <summary>While it is on, the data comes anew whenever the player goes to another world.</summary>
    protected virtual bool FollowsPlayer => false;

    protected abstract void Inject();

    protected abstract void Unject();

    protected override void OnCreated()
    {
        if (!injectOnEnable) Inject();
    }

    protected override void OnEnabled()
    {
        if (injectOnEnable) Inject();
        if (FollowsPlayer) GameplayVariables.Instance.OnActiveWorldChanged += Inject;
    }

    protected override void OnDisabled()
    {
        if (FollowsPlayer) GameplayVariables.Instance.OnActiveWorldChanged -= Inject;
        if (injectOnEnable) Unject();
    }

    protected override void OnDestroyed()
    {
        if (!injectOnEnable) Unject();
    }
}
