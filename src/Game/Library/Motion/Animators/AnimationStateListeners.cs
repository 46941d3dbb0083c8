using Engine;

namespace OstrelExtra;

/// <summary>Passes on what the animator beside it tells of its states.</summary>
public abstract class AbstractAnimationStateListener : SceneComponent
{
    /// <summary>Those that count; all, if none is named.</summary>
    public List<string> states = [];
    public DesignerEvent<PlayingState> onEvent = new();

    protected StateAnimator? Animator { get; private set; }

    protected void Listen(PlayingState state)
    {
        if (states.Count == 0 || states.Contains(state.State.Name)) onEvent.Invoke(state);
    }

    protected override void OnEnabled() => Animator = Get<StateAnimator>();
}

/// <summary>Tells when a state begins.</summary>
public sealed class AnimationStateEnterListener : AbstractAnimationStateListener
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Animator?.StateEntered += Listen;
    }

    protected override void OnDisabled() => Animator?.StateEntered -= Listen;
}

/// <summary>Tells when nothing is left of a state.</summary>
public sealed class AnimationStateExitListener : AbstractAnimationStateListener
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        Animator?.StateLeft += Listen;
    }

    protected override void OnDisabled() => Animator?.StateLeft -= Listen;
}

/// <summary>Tells in every frame what plays.</summary>
public sealed class AnimationStateUpdateListener : AbstractAnimationStateListener
{
    protected override void OnUpdate()
    {
        for (int layer = 0; layer < Animator?.LayerCount; layer++)
            if (Animator.Current(layer) is { } playing) Listen(playing);
    }
}
