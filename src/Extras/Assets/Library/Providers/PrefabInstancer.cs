using Engine;
using KZRA.Core;

namespace Qxv.AssetManager;

/// <summary>Puts a copy of a template of the library in its place.</summary>
public sealed class PrefabInstancer : SceneComponent
{
    /// <summary>The template's id in the library.</summary>
    public AssetSelector selector = new();

    /// <summary>The copy comes and goes with the object; otherwise it is made once and stays.</summary>
    public bool instanceOnEnable;

    public SceneObject? Instanced { get; private set; }

    /// <summary>Makes a new copy in place of the one that is there.</summary>
    public void ForceInstantiate()
    {
        Clear();
        selector.Invalidate();
        if (selector.Entry?.GetRuntimeAsset<SceneObject>() is { } template)
        {
            Instanced = template.Clone(Object);
            Instanced.Transform.ResetToIdentity(withScale: false);
        }
        else
        {
            Log.Error($"No prefab for selector {Name} - {selector.Entry?.Address}", this);
        }
    }

    protected override void OnEnabled()
    {
        if (instanceOnEnable) ForceInstantiate();
    }

    protected override void OnStarted()
    {
        if (!instanceOnEnable) ForceInstantiate();
    }

    protected override void OnDisabled()
    {
        if (instanceOnEnable) Clear();
    }

    private void Clear()
    {
        Instanced.OrNull()?.DestroyNow();
        Instanced = null;
    }
}
