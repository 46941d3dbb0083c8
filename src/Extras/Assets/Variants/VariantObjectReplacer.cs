using Engine;
using Pellmark.Variant;
using Qxv.AssetManager;

/// <summary>Puts an object of the current look in the place of another.</summary>
public sealed class VariantObjectReplacer : SceneComponent
{
    /// <summary>What is replaced, each time anew.</summary>
    [Needed] public SceneObject target = null!;

    /// <summary>Names the template in the library.</summary>
    public AssetSelector? selector;

    /// <summary>Names the template in the current look, if the library has none.</summary>
    public string key = "";

    /// <summary>Once, when the object is created; otherwise whenever it is enabled.</summary>
    public bool onAwake;

    public DesignerEvent? onReplaced;

    public void Replace()
    {
        if ((AssetSelector.UseValue<SceneObject>(selector) ?? VariantManager.Get<SceneObject>(key)) is not { } template)
        {
            Log.Error($"Variant: Please provide variants for this asset {key}", this);
            return;
        }
        Transform old = target.Transform;
        SceneObject next = template.Clone(target.Parent);
        next.Transform.LocalPosition = old.LocalPosition;
        next.Transform.Rotation = old.Rotation;
        next.Transform.LocalScale = old.LocalScale;
        target.Destroy();
        target = next;
        onReplaced?.Invoke();
    }

    protected override void OnCreated()
    {
        if (onAwake) Replace();
    }

    protected override void OnEnabled()
    {
        if (!onAwake) Replace();
    }
}
