using Engine;

namespace OstrelExtra;

/// <summary>Tells in every frame what the animator beside it plays.</summary>
public sealed class AnimationStateUpdateListener : SceneComponent
{
    /// <summary>The states that count; all, if none is named.</summary>
    public List<string> states = [];
    public DesignerEvent<PlayingState> onEvent = new();

    private StateAnimator? _animator;

    protected override void OnEnabled() => _animator = Get<StateAnimator>();

    protected override void OnUpdate()
    {
        for (int layer = 0; layer < _animator?.LayerCount; layer++)
            if (_animator.Current(layer) is { } playing && Counts(playing.State)) onEvent.Invoke(playing);
    }

    private bool Counts(StateSet.State state) => states.Count == 0 || states.Contains(state.FullName);
}
