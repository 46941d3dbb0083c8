using Engine;
using KZRA.Core;

/// <summary>Has a figure play one state after another, any of those that it knows.</summary>
public sealed class AnimRandomizer : SceneComponent
{
    private const float FadeSeconds = 0.25f;

    /// <summary>In seconds.</summary>
    public float minDurationPerAnim = 2, maxDurationPerAnim = 5;

    private StateAnimator? _animator;

    protected override void OnEnabled() => PlayNext();

    protected override void OnDisabled() => StopRoutines();

    private void PlayNext()
    {
        if (this.AutoGetAndCache(ref _animator)?.States is not { States: { Count: > 0 } states }) return;
        StateSet.State next = states.GetRandom()!;
        _animator!.CrossFade(next.FullName, FadeSeconds, next.Layer);
        this.Delay(GameRandom.Range(minDurationPerAnim, maxDurationPerAnim), PlayNext);
    }
}
