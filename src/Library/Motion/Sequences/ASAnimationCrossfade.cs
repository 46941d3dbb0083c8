using Engine;

namespace OstrelExtra.ActionSequence;

/// <summary>Has a figure or a machine play a state to its end.</summary>
public sealed class ASAnimationCrossfade : ActionSequencee
{
    private const double End = 0.9999;

    public StateAnimator? animator;

    /// <summary>In seconds.</summary>
    public float crossfadeDuration = 0.2f;
    public int layer;
    public string stateName = "";

    protected override void DoBegin()
    {
        if (!animator.Exists() || !animator.HasState(stateName, layer)) Finish();
        else animator.CrossFade(stateName, crossfadeDuration, layer, Plays(animator.Current(layer)) ? 0 : null);
    }

    protected override void OnUpdate()
    {
        if (IsRunning && animator.Exists() && animator.Next(layer) == null && animator.Current(layer) is { Time: >= End } state && Plays(state)) Finish();
    }

    private bool Plays(PlayingState? state) => state?.Name == (NameHash)stateName;
}
