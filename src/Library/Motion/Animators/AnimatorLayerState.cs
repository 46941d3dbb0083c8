using Engine;
using KZRA.Core;

namespace OstrelExtra;

/// <summary>Lets events change the states of an animator on its object or below, each layer by properties of its own.</summary>
public sealed class AnimatorLayerState : SceneComponent
{
    public float defaultCrossfadeDuration = 0.25f;

    private StateAnimator? _animator;

    // At once

    public string State_0 { set => SetState(0, value); }
    public string State_1 { set => SetState(1, value); }
    public string State_2 { set => SetState(2, value); }
    public string State_3 { set => SetState(3, value); }

    // Blending over the usual time

    public string State_0_Crossfade { set => Crossfade(0, value); }
    public string State_1_Crossfade { set => Crossfade(1, value); }
    public string State_2_Crossfade { set => Crossfade(2, value); }
    public string State_3_Crossfade { set => Crossfade(3, value); }

    private StateAnimator? Animator => this.AutoGetAndCache(ref _animator, includeInactive: true);

    public void SetState(int layer, NameHash state) => Animator?.Play(state, layer);

    public void Crossfade(int layer, NameHash state, float? duration = null) =>
        Animator?.CrossFade(state, duration ?? defaultCrossfadeDuration, layer);

    /// <summary>Null while nothing plays there.</summary>
    public NameHash? GetState(int layer) => Animator?.Current(layer)?.Name;
}
