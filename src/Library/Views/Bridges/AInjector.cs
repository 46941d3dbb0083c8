using Engine;

namespace KZRA.Core.MVC;

/// <summary>Gives a view its data, and takes it back.</summary>
public abstract class AInjector : SceneComponent
{
    /// <summary>While the component is enabled; otherwise for as long as its object exists.</summary>
    protected abstract bool InjectsOnEnable { get; }

    public abstract void Inject();

    public abstract void Unject();

    protected override void OnCreated()
    {
        if (!InjectsOnEnable) Inject();
    }

    protected override void OnEnabled()
    {
        if (InjectsOnEnable) Inject();
    }

    protected override void OnDisabled()
    {
        if (InjectsOnEnable) Unject();
    }

    protected override void OnDestroyed()
    {
        if (!InjectsOnEnable) Unject();
    }
}
