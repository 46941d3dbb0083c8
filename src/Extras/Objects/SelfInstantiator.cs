using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Puts a copy of a template below its object.</summary>
public sealed class SelfInstantiator : SceneComponent
{
    [Needed] public SceneObject prefab = null!;

    /// <summary>Takes away what stands there before.</summary>
    public bool clearAll = true;

    /// <summary>Puts the copy exactly where its object is.</summary>
    public bool resetTransform = true;
    public bool onAwake = true;
    public bool onlyOnce = true;

    private bool _instanced;

    public void DoInstantiate()
    {
        if (onlyOnce && _instanced) return;
        _instanced = true;
        if (clearAll) Transform.ClearChildren(immediate: true);
        SceneObject copy = prefab.Clone(Object);
        if (resetTransform) copy.Transform.ResetToIdentity();
    }

    protected override void OnCreated()
    {
        if (onAwake) DoInstantiate();
    }
}

/// <summary>Takes away all that stands below its object.</summary>
public sealed class SelfClearer : SceneComponent
{
    public bool clearOnAwake;

    public void Clear() => Transform.ClearChildren(immediate: true);

    protected override void OnCreated()
    {
        if (clearOnAwake) Clear();
    }
}

/// <summary>Lets events destroy its object.</summary>
public sealed class SelfDestroyer : SceneComponent
{
    public bool destroyOnStart;

    /// <summary>The whole object, not the component alone.</summary>
    public new void Destroy() => Object.Destroy();

    protected override void OnStarted()
    {
        if (destroyOnStart) Destroy();
    }
}

/// <summary>Destroys its object when nothing is left below it.</summary>
public sealed class DestroyWhenEmpty : SceneComponent
{
    protected override void OnStarted() => Look();

    protected override void OnChildrenChanged() => Look();

    private void Look()
    {
        if (Transform.Children.Count == 0) Object.Destroy();
    }
}
