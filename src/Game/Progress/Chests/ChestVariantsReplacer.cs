using Engine;
using KZRA.Core;
using Qxv.AssetManager;
using Varrow.Idle;

/// <summary>Fills holders with the chests of the world that the player sees.</summary>
public sealed class ChestVariantsReplacer : SceneComponent
{
    public Variant[] variants = [];
    public DesignerEvent? onReplaced;

    private bool _isFilled;
    private World? _filledFor;

    public void Replace()
    {
        foreach (Variant variant in variants)
        {
            if (AssetSelector.UseValue<SceneObject>(variant.selector) is not { } template)
            {
                Log.Error($"There is no chest \"{variant.selector.ID}\"", this);
                continue;
            }
            variant.target!.Transform.ClearChildren();
            Transform chest = template.Clone(variant.target).Transform;
            chest.ResetToIdentity();
            chest.Rotation = Quaternion.Identity;
        }
        onReplaced?.Invoke();
    }

    /// <summary>Exchanges the chests after the player has gone to another world.</summary>
    protected override void OnEnabled()
    {
        World? world = World.Shown;
        if (_isFilled && world == _filledFor) return;
        (_isFilled, _filledFor) = (true, world);
        Replace();
    }

    public sealed class Variant
    {
        /// <summary>The object in which the chest stands.</summary>
        public SceneObject? target;

        /// <summary>Names the chest in the library.</summary>
        public AssetSelector selector = new();
    }
}
