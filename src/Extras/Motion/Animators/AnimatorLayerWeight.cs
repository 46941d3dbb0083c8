/*
 * Exposes the weights of the first five layers as properties that events can set, at once, over
 * time or as an on/off switch. They all pass through GetWeight, SetWeight and TweenWeight, which
 * take any layer number, and Has guards each read and write.
 */
using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Lets events change how much the layers of an animator on its object or below cover those before them.</summary>
public sealed class AnimatorLayerWeight : SceneComponent
{
    public float defaultWeightTweenDuration = 0.25f;

    private StateAnimator? _animator;

    // At once

    public float Weight_0 { get => GetWeight(0); set => SetWeight(0, value); }
    public float Weight_1 { get => GetWeight(1); set => SetWeight(1, value); }
    public float Weight_2 { get => GetWeight(2); set => SetWeight(2, value); }
    public float Weight_3 { get => GetWeight(3); set => SetWeight(3, value); }
    public float Weight_4 { get => GetWeight(4); set => SetWeight(4, value); }

    // Over the usual time

    public float Weight_0_Tween { get => GetWeight(0); set => TweenWeight(0, value); }
    public float Weight_1_Tween { get => GetWeight(1); set => TweenWeight(1, value); }
    public float Weight_2_Tween { get => GetWeight(2); set => TweenWeight(2, value); }
    public float Weight_3_Tween { get => GetWeight(3); set => TweenWeight(3, value); }
    public float Weight_4_Tween { get => GetWeight(4); set => TweenWeight(4, value); }

    // All or nothing, over the usual time

    public bool Weight_0_Tween_Switch { get => GetWeight(0) > 0; set => TweenWeight(0, value ? 1 : 0); }
    /// <summary>
    /// Reads true for any weight above 0, so during a fade-out it stays true until the weight
    /// reaches 0.
    /// </summary>
    public bool Weight_1_Tween_Switch { get => GetWeight(1) > 0; set => TweenWeight(1, value ? 1 : 0); }
    public bool Weight_2_Tween_Switch { get => GetWeight(2) > 0; set => TweenWeight(2, value ? 1 : 0); }
    public bool Weight_3_Tween_Switch { get => GetWeight(3) > 0; set => TweenWeight(3, value ? 1 : 0); }
    public bool Weight_4_Tween_Switch { get => GetWeight(4) > 0; set => TweenWeight(4, value ? 1 : 0); }

    private StateAnimator? Animator => this.AutoGetAndCache(ref _animator, includeInactive: true);

    public float GetWeight(int layer) => Has(layer) ? _animator!.GetLayerWeight(layer) : 0;

    public void SetWeight(int layer, float weight)
    {
        if (Has(layer)) _animator!.SetLayerWeight(layer, weight);
    }

    /// <summary>Goes on from the weight that an earlier one has reached.</summary>
    public void TweenWeight(int layer, float weight, float? duration = null)
    {
        // Ends the layer's running tween, or two would write the same weight in turn.
        Tweens.Kill(this, layer);
        // The time does not depend on the distance: from 0.8 to 1 takes as long as from 0 to 1.
        Tween.Value(() => GetWeight(layer), value => SetWeight(layer, value), weight, duration ?? defaultWeightTweenDuration)
            .Ease(Ease.Linear).Id((this, layer)).Link(this);
    }

    /// <summary>
    /// Reading Animator also fills _animator, which is why callers may use the field once this
    /// returns true. With three layers, 0 to 2 pass; for layer 4 reads give 0 and writes do
    /// nothing.
    /// </summary>
    private bool Has(int layer) => Animator is { } animator && layer < animator.LayerCount;
}
